/*
 * Opens popups and keeps the list of those that are open. OpenPopup gives an open popup of the
 * same prefab its new arguments, or queues the request for OpenQueuedAsync, which loads one at a
 * time; OpenPopupAsync goes past the queue. Both end in Open, which hands over the arguments,
 * enters the popup in _openPopups and arranges the veils. HandleDestroyed takes it out again and
 * makes sure that its listener has heard of the end.
 */
#include "ui/popups/UIPopupOpener.h"

#include "engine/assets/Assets.h"
#include "engine/core/Async.h"
#include "engine/core/Log.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "framework/entities/EntityManager.h"
#include "ui/popups/UIPopup.h"
#include "ui/screens/UICanvasController.h"
#include "ui/screens/UIManager.h"

#include <algorithm>
#include <stdexcept>

static SceneObject* GetAlertContainer() { return UIManager::HasInstance() ? UIManager::GetInstance().GetAlertContainer() : nullptr; }

SceneObject* UIPopupOpener::GetPopupContainer() const {
    if (_popupContainer) return _popupContainer.Get();
    const SceneObject* alerts = GetAlertContainer();
    for (const auto& level : Scene::Get().GetLevels()) {
        for (const auto& root : level->GetRoots()) {
            for (const UICanvasController* canvas : root->GetComponentsBelow<UICanvasController>()) {
                // The container of the alerts is passed over, so that other popups don't land
                // among them, where ClosePopupAll would spare them.
                if (canvas->GetSafeArea() && canvas->GetSafeArea() != alerts) return canvas->GetSafeArea();
            }
        }
    }
    return nullptr;
}

Ref<SceneObject> UIPopupOpener::ChooseContainer(const Ref<SceneObject>& wanted) const {
    SceneObject* container = wanted ? wanted.Get() : GetPopupContainer();
    if (!container) throw std::runtime_error("there is no canvas for popups");
    return container;
}

// ---- opening

static UIPopup& GetPopup(SceneObject* object) {
    if (!object) throw std::runtime_error("the popup can't be loaded");
    if (UIPopup* popup = object->GetComponent<UIPopup>()) return *popup;
    // Nobody else holds what was just made, so it would stay in the scene after the throw.
    object->Destroy();
    throw std::runtime_error(object->GetName() + " is no popup");
}

static bool IsWithdrawn(const std::unique_ptr<UIPopupArgs>& args) { return args && args->Withdrawal.IsCancelled(); }

void UIPopupOpener::OpenPopup(EntitySpawn popupSpawn, std::unique_ptr<UIPopupArgs> args, Ref<SceneObject> container) {
    if (!popupSpawn.IsValid()) return;
    if (UIPopup* open = FindOpenPopupById(popupSpawn.GetReferenceGo().guid)) return open->Open(std::move(args));
    _openPopupArgsQueue.push_back({popupSpawn, std::move(args), container});
    // One run works off the whole queue. If A is loading while B and A again are requested, B
    // comes next, and the second A only gives its arguments to the first if that is still open.
    if (!_isPopupOpening) OpenQueuedAsync(this);
}

// This and the next are no members: when another opener takes over meanwhile, what was being made has to be cleared away.
Task<> UIPopupOpener::OpenQueuedAsync(Ref<UIPopupOpener> opener) {
    opener->_isPopupOpening = true;
    // The opener can go while a popup loads, so the Ref is tested again after each one.
    while (opener && !opener->_openPopupArgsQueue.empty()) {
        OpenPopupArgs request = std::move(opener->_openPopupArgsQueue.front());
        opener->_openPopupArgsQueue.pop_front();
        if (IsWithdrawn(request.args)) continue;
        try {
            // Looked up once more, since the same popup may have opened while this request waited.
            if (UIPopup* open = opener->FindOpenPopupById(request.popupSpawn.GetReferenceGo().guid)) open->Open(std::move(request.args));
            else co_await OpenNewAsync(opener, std::move(request));
        } catch (const TaskCancelled&) {
            Log::Error("UIPopupOpener :: a popup was given up while it was loaded");
        } catch (...) {
            // Caught inside the loop, so that a popup that fails neither holds up those behind it
            // nor leaves _isPopupOpening set.
            Log::CaughtError("UIPopupOpener");
        }
    }
    if (opener) opener->_isPopupOpening = false;
}

Task<> UIPopupOpener::OpenNewAsync(Ref<UIPopupOpener> opener, OpenPopupArgs request) {
    const Ref<WorldEntity> entity = co_await EntityManager::NewEntityAsync(request.popupSpawn, opener->ChooseContainer(request.container));
    // The load ran to its end although nobody wants the popup any more, and only this routine
    // knows the entity.
    if ((!opener || IsWithdrawn(request.args)) && entity) entity->Destroy();
    if (!opener || IsWithdrawn(request.args)) co_return;
    UIPopup& popup = GetPopup(entity ? &entity->GetObject() : nullptr);
    popup.Initialize(EntityManager::GetNewInstanceId(), request.popupSpawn.GetReferenceGo().guid);
    opener->Open(popup, std::move(request.args));
}

Task<> UIPopupOpener::OpenPopupAsync(EntitySpawn popupSpawn, bool direct, std::unique_ptr<UIPopupArgs> args, Ref<SceneObject> container) {
    if (!direct) {
        // Errors aren't caught here as they are for the queue, but reach whoever awaits this. An
        // open popup of the same prefab isn't looked for, so a second one is made.
        co_await OpenNewAsync(this, {popupSpawn, std::move(args), container});
        co_return;
    }
    UIPopup& popup = GetPopup(&Instantiate(Assets::Get().Require(popupSpawn.GetReferenceGo()), ChooseContainer(container).Get()));
    // With an empty id FindOpenPopupById passes it over, so a later OpenPopup of the same prefab
    // makes another one.
    popup.Initialize(EntityManager::GetNewInstanceId(), nullptr);
    Open(popup, std::move(args));
}

void UIPopupOpener::Open(UIPopup& popup, std::unique_ptr<UIPopupArgs> args) {
    // Copied first, because the arguments are moved away with the next call.
    const UIPopupAction callback = args ? args->Callback : nullptr;
    popup.Open(std::move(args));
    // It may have found nothing to show.
    if (popup.IsClosed()) return;
    // Whoever else follows the popup hears of its end later, when it is no longer among the open ones.
    _openPopups.push_back({&popup, popup.OnDestroyedEvent.Add([this](WorldEntity& entity) { HandleDestroyed(static_cast<UIPopup&>(entity)); })});
    ArrangeVeils();
    if (callback) callback(popup);
    // The callback may have closed it already.
    if (!popup.IsClosed()) OnPopupOpenEvent(popup);
}

void UIPopupOpener::ArrangeVeils() {
    // Popups without a dimmed screen don't count, so one that lies in front leaves the veil to the
    // one behind it.
    const UIPopup* front = FindFrontPopup([](const UIPopup& popup) { return popup.GetScreenDimmedBtn() != nullptr; });
    for (const Opened& opened : _openPopups) {
        if (opened.popup) opened.popup->SetVeiled(opened.popup == front);
    }
}

// ---- closing

bool UIPopupOpener::ClosePopupByEscape() {
    UIPopup* front = FindFrontPopup([](const UIPopup&) { return true; });
    if (front) front->CloseByEscape();
    // True even if the popup only went back a page or doesn't let the key close it.
    return front != nullptr;
}

void UIPopupOpener::ClosePopupAll() {
    // A list of its own, because each Close can change _openPopups through HandleDestroyed.
    std::vector<Ref<UIPopup>> popups;
    const SceneObject* alerts = GetAlertContainer();
    for (const Opened& opened : _openPopups) {
        // Put in at the front, so that the last opened closes first: A, B, C are closed as C, B,
        // A.
        if (opened.popup && !(alerts && opened.popup->GetObject().IsBelow(*alerts))) popups.insert(popups.begin(), opened.popup);
    }
    for (const Ref<UIPopup>& popup : popups) {
        if (popup) popup->Close();
    }
}

Task<> UIPopupOpener::ReleasePicturesAsync(Ref<UIPopupOpener> opener) {
    // From one menu he often goes to the next.
    co_await Delay(1.0);
    // Within that second another popup may have opened or begun to load, or the opener may be
    // gone.
    if (opener && opener->_openPopups.empty() && !opener->_isPopupOpening) Pictures::ReleaseUnseen();
}

void UIPopupOpener::HandleDestroyed(UIPopup& popup) {
    // Taken out first, so that the veil goes to one that remains, and a listener told by EndOpen
    // no longer finds this popup among the open ones.
    std::erase_if(_openPopups, [&](const Opened& opened) { return opened.popup == &popup; });
    ArrangeVeils();
    // Does nothing after Close, which has told the listener already; it matters where the popup
    // was destroyed without it.
    popup.EndOpen();
    OnPopupDestroyedEvent(popup);
    if (_openPopups.empty()) ReleasePicturesAsync(this);
}

// ---- finding

UIPopup* UIPopupOpener::FindOpenPopup(const std::function<bool(UIPopup&)>& predicate) const {
    const auto found = std::find_if(_openPopups.begin(), _openPopups.end(), [&](const Opened& opened) { return opened.popup && predicate(*opened.popup); });
    return found == _openPopups.end() ? nullptr : found->popup.Get();
}

UIPopup* UIPopupOpener::FindOpenPopupById(const Guid& id) const {
    // Popups opened directly share the empty id, so a search for it must find none of them.
    return FindOpenPopup([&](const UIPopup& popup) { return !id.IsEmpty() && popup.GetPopupId() == id; });
}

// The one opened last, which needn't be the one in front: FindFrontPopup goes by the order of the
// canvases.
UIPopup* UIPopupOpener::GetTopOpenPopup() const { return _openPopups.empty() ? nullptr : _openPopups.back().popup.Get(); }

UIPopup* UIPopupOpener::FindFrontPopup(const std::function<bool(const UIPopup&)>& predicate) const {
    const auto getOrder = [](const UIPopup& popup) {
        Canvas* canvas = popup.GetObject().GetComponentAbove<Canvas>();
        return canvas ? canvas->GetTop().GetOrder() : 0;
    };
    UIPopup* front = nullptr;
    for (const Opened& opened : _openPopups) {
        // With equal orders the later one wins: of 0, 5 and 5 it is the third.
        if (opened.popup && predicate(*opened.popup) && (!front || getOrder(*opened.popup) >= getOrder(*front))) front = opened.popup.Get();
    }
    return front;
}
