#pragma once

#include <functional>
#include <utility>

/// State that belongs to the whole process is declared through SharedState, and only through it:
///
///     static SharedState<std::vector<Sink>> sinks;
///     sinks->push_back(sink);
///     static SharedState<double> multiplier{1.0};
///
/// ResetAll() gives each such value its first state again, so that every test starts in an empty house.
class SharedStateBase {
public:
    SharedStateBase(const SharedStateBase&) = delete;
    SharedStateBase& operator=(const SharedStateBase&) = delete;

    static void ResetAll();

protected:
    SharedStateBase();
    virtual ~SharedStateBase();

private:
    virtual void Reset() = 0;

    SharedStateBase* _next;
};

template <class T>
class SharedState final : public SharedStateBase {
public:
    SharedState() = default;
    explicit SharedState(T first) : _value(first), _makeFirst([first = std::move(first)] { return first; }) {}

    T& operator*() { return _value; }
    T* operator->() { return &_value; }

private:
    void Reset() override { _value = _makeFirst ? _makeFirst() : T{}; }

    T _value{};
    std::function<T()> _makeFirst;
};
