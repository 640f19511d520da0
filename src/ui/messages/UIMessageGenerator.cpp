#include "ui/messages/UIMessageGenerator.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "framework/entities/EntityManager.h"
#include "ui/messages/UIMessage.h"
#include "ui/screens/UIManager.h"

#include <algorithm>
#include <utility>

void UIMessageGenerator::Fields(FieldVisitor& fields) { fields("defaultMessage", _defaultMessage)("interval", _interval)("maxQueue", _maxQueue)("mostShown", _mostShown); }

void UIMessageGenerator::OnCreate() { UIManager::MessageGenerator() = this; }

void UIMessageGenerator::OnEnable() { _messageRoutine = StartRoutine(MessageRoutine()); }

void UIMessageGenerator::OnDisable() { _messageRoutine.Stop(); }

void UIMessageGenerator::MoveTo(float top, float height) {
    RectTransform& place = RectTransform::Of(GetObject());
    if (!_usualOffsets) _usualOffsets = {place.GetOffsetMin(), place.GetOffsetMax()};
    place.SetOffsets({_usualOffsets->first.x, -top - height}, {_usualOffsets->second.x, -top});
}

void UIMessageGenerator::MoveBack() {
    if (_usualOffsets) RectTransform::Of(GetObject()).SetOffsets(_usualOffsets->first, _usualOffsets->second);
    _usualOffsets.reset();
}

bool UIMessageGenerator::Complete(MessageRequest& request) const {
    if (request.messageSpawn.IsValid()) return true;
    request.messageSpawn = _defaultMessage;
    return !request.textArgs.Text.empty();
}

void UIMessageGenerator::ShowMessage(UITextArgs textArgs, EntitySpawn messageSpawn) {
    MessageRequest request{messageSpawn, std::move(textArgs)};
    if (!Complete(request)) return;
    const auto same = std::ranges::find_if(_msgQueue, [&](const MessageRequest& other) {
        return other.textArgs == request.textArgs && other.messageSpawn.GetReferenceGo() == request.messageSpawn.GetReferenceGo();
    });
    if (same != _msgQueue.end()) ++same->count;
    else if (_msgQueue.size() < size_t(_maxQueue)) _msgQueue.push_back(std::move(request));
}

bool UIMessageGenerator::TryRepeat(const MessageRequest& request) const {
    for (UIMessage* message : GetObject().GetComponentsOfChildren<UIMessage>()) {
        if (message->GetTextArgs() != request.textArgs || request.textArgs.Text.empty()) continue;
        message->Repeat(request.count);
        return true;
    }
    return false;
}

void UIMessageGenerator::ForceShowMessageImmediately(UITextArgs textArgs, EntitySpawn messageSpawn) {
    MessageRequest request{messageSpawn, std::move(textArgs)};
    if (Complete(request)) ShowAsync(std::move(request));
}

void UIMessageGenerator::ClearAll(bool destroyMessage) {
    _msgQueue.clear();
    if (!destroyMessage) return;
    for (UIMessage* message : GetObject().GetComponentsOfChildren<UIMessage>()) message->Destroy();
}

Routine UIMessageGenerator::MessageRoutine() {
    while (true) {
        // Those that would go at once don't come at all.
        while (_msgQueue.size() > size_t(_mostShown)) _msgQueue.pop_front();
        for (MessageRequest& request : std::exchange(_msgQueue, {})) ShowAsync(std::move(request));
        co_await Seconds(_interval);
    }
}

Task<> UIMessageGenerator::ShowAsync(MessageRequest request) {
    if (TryRepeat(request)) co_return;
    const int32_t instanceId = EntityManager::GetNewInstanceId();
    const Ref<WorldEntity> entity = co_await EntityManager::NewEntityAsync(request.messageSpawn, &GetObject());
    auto* message = dynamic_cast<UIMessage*>(entity.Get());
    if (!message) {
        if (entity) entity->Destroy();
        co_return;
    }
    // Those that were asked for later may be here already.
    const std::vector<UIMessage*> shown = GetObject().GetComponentsOfChildren<UIMessage>();
    const auto isNewer = [&](const UIMessage* other) { return other != message && other->GetInstanceId() > instanceId; };
    message->GetObject().SetSiblingIndex(size_t(std::ranges::count_if(shown, isNewer)));
    message->Initialize(instanceId, request.textArgs, request.count);
    message->Activate();
    MakeRoom();
}

void UIMessageGenerator::MakeRoom() {
    const std::vector<UIMessage*> messages = GetObject().GetComponentsOfChildren<UIMessage>();
    for (size_t i = size_t(_mostShown); i < messages.size(); ++i) messages[i]->Destroy();
}
