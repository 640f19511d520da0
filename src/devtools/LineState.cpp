/*
 * Picks the label's text key by the state of the connection, at enabling and again after each
 * welcome or disconnect.
 */
#include "devtools/LineState.h"

#include "engine/scene/SceneObject.h"
#include "net/NetworkManagerClient.h"

void LineState::OnEnable() {
    _whileEnabled += NetworkManagerClient::OnWelcomeEvent->Add([this](auto&&...) { Refresh(); });
    _whileEnabled += NetworkManagerClient::OnDisconnectedEvent->Add([this] { Refresh(); });
    // The connection may have changed while nothing was subscribed.
    Refresh();
}

void LineState::Refresh() {
    // A manager that does not exist counts as disconnected, and GetInstance is not called then.
    const bool isConnected = NetworkManagerClient::HasInstance() && NetworkManagerClient::GetInstance().IsConnected();
    GetObject().GetComponent<LocalizedText>()->SetKey(isConnected ? "Gallery_Connected" : "Gallery_Disconnected");
}
