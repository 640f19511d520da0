#pragma once

#include "engine/core/Event.h"
#include "engine/scene/SceneObject.h"

class UIView;

/// What a view takes from its prefab by its place there. Its file may name another one under this name.
class BaseUIPart {
public:
    /// None when it is as it has to be.
    virtual std::string FindProblem() const = 0;

protected:
    BaseUIPart(UIView* view, std::string_view path);
    ~BaseUIPart() = default;

    virtual void Fields(FieldVisitor& fields, SceneObject& view) = 0;

    const std::string_view _path;

private:
    friend class UIView;
};

/// Base of what screens are made of: pages, rows, the inside of popups. It names its widgets by their places in the
/// prefab, and says what it hears of; the rest happens by itself:
///
///     class UIMailPanel final : public UIPanel {
///         void Listen(Subscriptions& on) override { on += _takeBtn->GetButton().OnClickedEvent.Add([this] { Take(); }); }
///         void UpdateUI() override { _countTxt->SetText(..); }
///
///         UIPart<UITextController> _countTxt{this, "Count/Text"};
///         UIPart<UIButtonController> _takeBtn{this, "Take"};
///     };
///
/// It listens only while it can be seen, and is brought up to date whenever it comes back. Its routines end with that,
/// too: what waits for an answer is one, so that nothing reaches a popup that has gone or shows something else.
class UIView : public Component {
public:
    /// Fills the widgets.
    virtual void UpdateUI() {}

    /// For the content check, which finds every prefab that lacks one.
    const std::vector<BaseUIPart*>& GetParts() const { return _parts; }

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override { Refresh(); }
    void OnDisable() override { _on.Reset(); }

protected:
    /// The one that it lies in, such as the page of a row.
    template <class View>
    View& GetOuter() const {
        return *Ref<View>(GetObject().GetComponentAbove<View>());
    }

    /// What happens while it can be seen. `on` ends when that does, and with each Refresh.
    virtual void Listen(Subscriptions& on) {}
    /// Nothing to show yet: until then neither of these two is called. A popup can be seen before it has its arguments.
    virtual bool IsEmpty() const { return false; }
    /// It shows something else from now on. Does nothing while it can't be seen.
    void Refresh();
    /// Until the next Refresh.
    void StopListening() { _on.Reset(); }
    /// Ends what was begun with the thing that it has shown so far: its routines, and presses of its buttons.
    void EndBegun();

private:
    friend class BaseUIPart;

    std::vector<BaseUIPart*> _parts;
    Subscriptions _on;
};

/// A widget of a view, or any other component or object in its prefab.
template <class T>
class UIPart final : public BaseUIPart {
public:
    UIPart(UIView* view, std::string_view path) : BaseUIPart(view, path) {}

    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* part = _part.Get()) return *part;
        throw std::logic_error(FindProblem());
    }

    std::string FindProblem() const override {
        return _part ? "" : "there is no " + std::string(FieldsDetail::TypeName<T>()) + " at \"" + std::string(_path) + "\"";
    }

private:
    void Fields(FieldVisitor& fields, SceneObject& view) override {
        if (fields.IsReading() && !_part) MakeRefField(_part).setFromObject(&_part, view.FindPath(_path));
        fields(_path, _part);
    }

    Ref<T> _part;
};
