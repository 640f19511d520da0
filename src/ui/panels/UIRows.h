#pragma once

#include "engine/assets/Prefab.h"
#include "ui/panels/UIView.h"

#include <algorithm>

/// A view of one thing at a time, such as the row of a list.
template <class T>
class UIRow : public UIView {
public:
    /// None hides it.
    void Setup(T* thing) {
        if (_thing.GetLife().IsSet() && _thing != thing) EndBegun();
        const bool wasRunning = IsRunning();
        _thing = thing;
        GetObject().SetActive(thing != nullptr);
        // Otherwise it begins as soon as it can be seen.
        if (wasRunning) Refresh();
    }
    /// It stays as it is, but hears and does nothing more until it gets another one.
    void Forget() {
        StopListening();
        EndBegun();
        _thing = nullptr;
    }
    T& GetThing() const { return *_thing; }
    T* FindThing() const { return _thing.Get(); }

protected:
    bool IsEmpty() const override { return !_thing; }

private:
    Ref<T> _thing;
};

/// The rows of a list or the cells of a grid, which lie directly below one object of a view: as many as there are things
/// to show. Those left over are hidden, and kept for the next time.
///
///     UIRows<UIMailRow> _rows{this, "List/Content"};      "UIMailPanel": { "row": "ui/mail/row" }
///     _rows.Show(mailbox.GetLetters());
template <class Row>
class UIRows final : public BaseUIPart {
public:
    /// `field` is where its file names the prefab of a row.
    UIRows(UIView* view, std::string_view container, std::string_view field = "row") : BaseUIPart(view, container), _field(field) {}

    /// Pointers of any kind; each row is set up with one.
    template <class Things>
    void Show(const Things& things) {
        ShowEach(things, [](Row& row, const auto& thing) { row.Setup(&*thing); });
    }
    template <class Things, class Fill>
    void Show(const Things& things, const Fill& fill) {
        ShowEach(things, [&](Row& row, const auto& thing) {
            row.GetObject().SetActive(true);
            fill(row, thing);
        });
    }

    /// None where there aren't so many.
    Row* GetRow(size_t index) const {
        SceneObject* row = _container->GetChild(index);
        return row && row->IsActive() ? row->template GetComponent<Row>() : nullptr;
    }
    /// The one that shows this; none where there is none.
    template <class Thing>
    Row* Find(const Thing& thing) const {
        const std::vector<Row*> rows = _container->GetComponentsOfChildren<Row>();
        const auto found = std::ranges::find_if(rows, [&](const Row* row) { return row->GetObject().IsActive() && row->FindThing() == &thing; });
        return found == rows.end() ? nullptr : *found;
    }

    std::string FindProblem() const override {
        if (!_container) return "there is no \"" + std::string(_path) + "\"";
        return _row && _row->GetRoot().GetComponent<Row>() ? "" : "\"" + std::string(_field) + "\" is no " + std::string(FieldsDetail::TypeName<Row>());
    }

private:
    template <class Things, class Fill>
    void ShowEach(const Things& things, const Fill& fill) {
        size_t count = 0;
        for (const auto& thing : things) {
            if (count == _container->GetChildCount()) Instantiate(*_row, _container.Get());
            fill(*Ref<Row>(_container->GetChild(count++)->template GetComponent<Row>()), thing);
        }
        while (SceneObject* other = _container->GetChild(count++)) other->SetActive(false);
    }

    void Fields(FieldVisitor& fields, SceneObject& view) override {
        if (fields.IsReading() && !_container) _container = view.FindPath(_path);
        fields(_path, _container)(_field, _row);
    }

    std::string_view _field;
    Ref<SceneObject> _container;
    const Prefab* _row = nullptr;
};
