#include "devtools/LineState.h"

#include "engine/scene/SceneObject.h"
#include "net/NetworkManagerClient.h"

void LineState::OnEnable() {
    _onWelcome = NetworkManagerClient::OnWelcomeEvent->Add([this](auto&&...) { Refresh(); });
    _onDisconnected = NetworkManagerClient::OnDisconnectedEvent->Add([this] { Refresh(); });
    Refresh();
}

void LineState::OnDisable() {
    _onWelcome.Reset();
    _onDisconnected.Reset();
}

void LineState::Refresh() {
    const bool isConnected = NetworkManagerClient::HasInstance() && NetworkManagerClient::GetInstance().IsConnected();
    GetObject().GetComponent<Label>()->SetText(isConnected ? "Connected" : "Disconnected");
}
