/*
 * Collects requests for messages and shows them as children of its object, the newest first.
 * ShowMessage only queues; MessageRoutine empties the queue once per interval and hands each
 * request to ShowAsync, which ForceShowMessageImmediately calls directly. ShowAsync repeats a
 * message that is already up or creates a new one. Creation takes time, so ids drawn beforehand
 * decide the order. The placing methods share _drop, the distance by which the strip is currently
 * lowered, and must change it through SetDrop only.
 */
#include "ui/messages/UIMessageGenerator.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"
#include "framework/entities/EntityManager.h"
#include "ui/messages/UIMessage.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"
#include "ui/widgets/UIExtension.h"

#include <algorithm>
#include <utility>

static bool IsPopupOpen() { return UIManager::HasPopupOpener() && UIManager::GetPopupOpener().GetTopOpenPopup(); }

void UIMessageGenerator::Fields(FieldVisitor& fields) { fields("defaultMessage", _defaultMessage)("interval", _interval)("maxQueue", _maxQueue)("mostShown", _mostShown); }

void UIMessageGenerator::OnCreate() { UIManager::MessageGenerator() = this; }

void UIMessageGenerator::OnEnable() {
    _messageRoutine = StartRoutine(MessageRoutine());
    if (!UIManager::HasPopupOpener()) return;
    _whileEnabled += UIManager::GetPopupOpener().OnPopupOpenEvent.Add([this](UIPopup&) { MakeWay(); });
    _whileEnabled += UIManager::GetPopupOpener().OnPopupDestroyedEvent.Add([this](UIPopup&) { MakeWay(); });
    // A popup may be open already, and its opening event won't come again.
    MakeWay();
}

void UIMessageGenerator::OnDisable() {
    _messageRoutine.Stop();
    _whileEnabled.Reset();
}

// ---- where they lie

void UIMessageGenerator::MoveTo(float top, float height) {
    // The drop is taken back first, so that the usual offsets are saved without it and _drop still
    // matches the real position.
    SetDrop(0.0f);
    RectTransform& place = RectTransform::Of(GetObject());
    // Saved on the first move only; a second MoveTo before MoveBack would otherwise store the
    // moved place as the usual one.
    if (!_usualOffsets) _usualOffsets = {place.GetOffsetMin(), place.GetOffsetMax()};
    // With top 100 and height 50, y runs from -150 to -100; x stays as it was.
    place.SetOffsets({_usualOffsets->first.x, -top - height}, {_usualOffsets->second.x, -top});
}

void UIMessageGenerator::MoveBack() {
    SetDrop(0.0f);
    if (_usualOffsets) RectTransform::Of(GetObject()).SetOffsets(_usualOffsets->first, _usualOffsets->second);
    _usualOffsets.reset();
}

void UIMessageGenerator::SetDrop(float drop) {
    if (drop == _drop) return;
    RectTransform& place = RectTransform::Of(GetObject());
    // Moves by the difference only, so that repeated calls don't add up: from a drop of 20 to one
    // of 50, y falls by 30.
    place.SetAnchoredPosition(place.GetAnchoredPosition() - Vec2(0.0f, drop - _drop));
    _drop = drop;
}

void UIMessageGenerator::KeepOff(const std::optional<Rect>& pixels) {
    if (!pixels) return SetDrop(0.0f);
    const std::vector<UIMessage*> messages = GetObject().GetComponentsOfChildren<UIMessage>();
    if (messages.empty()) return SetDrop(0.0f);
    // Where they would lie otherwise.
    const Rect strip = Interface::Get().GetPixels(RectTransform::Of(GetObject()));
    // Rectangles are measured in pixels, while the drop is kept in the units of the layout.
    const float pixelsPerUnit = strip.size.y / RectTransform::Of(GetObject()).GetSize().y;
    Rect newest = Interface::Get().GetPixels(RectTransform::Of(messages.front()->GetObject()));
    // The strip is measured where it lies now, so the present drop is taken off. Otherwise the
    // next call would find no overlap at the lowered place and send it back.
    newest.position.y = strip.position.y - _drop * pixelsPerUnit;
    // Takes all messages to be as high as the newest: three of them at 40 pixels make 120.
    newest.size.y *= float(messages.size());
    // Lowers the strip to the far edge of the given area. With its usual place at 100, the area
    // ending at 160 and 2 pixels per unit, the drop is 30. Without an overlap it is 0, which
    // brings the strip back.
    SetDrop(newest.Intersect(*pixels).IsEmpty() ? 0.0f : (pixels->GetMax().y - newest.position.y) / pixelsPerUnit);
}

void UIMessageGenerator::MakeWay() {
    UIExtension::GetCanvasGroup(GetObject()).SetSolid(!IsPopupOpen());
    if (!IsPopupOpen()) return;
    for (UIMessage* message : GetObject().GetComponentsOfChildren<UIMessage>()) {
        if (message->IsAboutBattle()) message->Destroy();
    }
}

// ---- what they say

bool UIMessageGenerator::Complete(MessageRequest& request) const {
    // A request with a spawn of its own passes even without a text; one that falls back on the
    // default needs a text.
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
    // Raising the count of a waiting request takes no new place, so repeats still count while the
    // queue is full. A new request is dropped then.
    if (same != _msgQueue.end()) ++same->count;
    else if (_msgQueue.size() < size_t(_maxQueue)) _msgQueue.push_back(std::move(request));
}

bool UIMessageGenerator::TryRepeat(const MessageRequest& request) const {
    for (UIMessage* message : GetObject().GetComponentsOfChildren<UIMessage>()) {
        if (!message->IsSame(request.textArgs)) continue;
        message->Repeat(request.textArgs, request.count);
        return true;
    }
    return false;
}

void UIMessageGenerator::ForceShowMessageImmediately(UITextArgs textArgs, EntitySpawn messageSpawn) {
    MessageRequest request{messageSpawn, std::move(textArgs)};
    // Goes round the queue, so neither _maxQueue nor the interval holds it up.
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
        // The exchange leaves an empty queue behind before the loop starts, so a request that
        // arrives meanwhile waits for the next beat and doesn't disturb the iteration. ShowAsync
        // isn't awaited, so several creations can be under way at once.
        for (MessageRequest& request : std::exchange(_msgQueue, {})) ShowAsync(std::move(request));
        // Counts real seconds, so messages keep coming while the game's time stands still.
        co_await RealSeconds(_interval);
    }
}

Task<> UIMessageGenerator::ShowAsync(MessageRequest request) {
    if (TryRepeat(request)) co_return;
    // Drawn before the wait, so that the id tells the order of asking, not that of finishing.
    const int32_t instanceId = EntityManager::GetNewInstanceId();
    const Ref<WorldEntity> entity = co_await EntityManager::NewEntityAsync(request.messageSpawn, &GetObject());
    auto* message = dynamic_cast<UIMessage*>(entity.Get());
    // Has to be checked after the wait: if a popup opened meanwhile, MakeWay couldn't find this
    // message yet.
    if (!message || (message->IsAboutBattle() && IsPopupOpen())) {
        if (entity) entity->Destroy();
        co_return;
    }
    // Those that were asked for later may be here already.
    const std::vector<UIMessage*> shown = GetObject().GetComponentsOfChildren<UIMessage>();
    const auto isNewer = [&](const UIMessage* other) { return other != message && other->GetInstanceId() > instanceId; };
    // Its place is the number of newer messages: if two of those shown have a higher id, it goes
    // to index 2, behind them.
    message->GetObject().SetSiblingIndex(size_t(std::ranges::count_if(shown, isNewer)));
    message->Initialize(instanceId, request.textArgs, request.count);
    message->Activate();
    MakeRoom();
}

// Relies on the order that ShowAsync keeps, the newest in front. A message goes if a newer one
// says the same, or if it lies beyond the limit: with _mostShown at 3, index 3 and later are
// destroyed. The search for equals is needed because two requests can both pass TryRepeat before
// either has its message.
void UIMessageGenerator::MakeRoom() {
    const std::vector<UIMessage*> messages = GetObject().GetComponentsOfChildren<UIMessage>();
    for (size_t i = 0; i < messages.size(); ++i) {
        // Those that came in one beat.
        const bool isReplaced = std::any_of(messages.begin(), messages.begin() + i, [&](const UIMessage* newer) { return newer->IsSame(messages[i]->GetTextArgs()); });
        if (isReplaced || i >= size_t(_mostShown)) messages[i]->Destroy();
    }
}
