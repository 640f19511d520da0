#pragma once

#include "engine/core/Log.h"

#include <functional>
#include <memory>
#include <utility>
#include <vector>

/// What Event::Add gives: the handler is called until this is destroyed, reset or assigned anew.
class Subscription {
public:
    /// The one place where a handler is kept; shared by the event and its subscriber.
    struct Link {
        bool isActive = true;
    };

    Subscription() = default;
    explicit Subscription(std::shared_ptr<Link> link) : _link(std::move(link)) {}
    Subscription(Subscription&& other) noexcept : _link(std::move(other._link)) {}
    Subscription& operator=(Subscription&& other) noexcept {
        if (this != &other) {
            Reset();
            _link = std::move(other._link);
        }
        return *this;
    }
    ~Subscription() { Reset(); }

    void Reset() {
        if (_link) _link->isActive = false;
        _link.reset();
    }
    explicit operator bool() const { return _link != nullptr; }

private:
    std::shared_ptr<Link> _link;
};

/// Handlers that end together, such as all that a component has while it is enabled:
///
///     _whileEnabled += _buyBtn->GetButton().OnClickedEvent.Add([this] { Buy(); });      in OnEnable
///     _whileEnabled.Reset();                                                            in OnDisable
class Subscriptions {
public:
    Subscriptions& operator+=(Subscription subscription) {
        _subscriptions.push_back(std::move(subscription));
        return *this;
    }
    void Reset() { _subscriptions.clear(); }

private:
    std::vector<Subscription> _subscriptions;
};

/// Calls its handlers in the order in which they were added. One that is removed meanwhile isn't called any
/// more, one that is added is called from the next time on, and a handler may destroy the event itself.
template <class... Args>
class Event {
public:
    using Handler = std::function<void(Args...)>;

    Event() = default;
    /// A copy of an object starts without the handlers of the original.
    Event(const Event&) {}
    Event& operator=(const Event&) { return *this; }

    [[nodiscard]] Subscription Add(Handler handler) {
        auto entry = std::make_shared<Entry>();
        entry->handler = std::move(handler);
        if (!_entries) _entries = std::make_shared<Entries>();
        if (_entries->depth == 0) _entries->RemoveEnded();
        _entries->list.push_back(entry);
        return Subscription(std::move(entry));
    }

    void operator()(Args... args) const {
        if (!_entries || _entries->list.empty()) return;
        const std::shared_ptr<Entries> entries = _entries;
        ++entries->depth;
        const size_t count = entries->list.size();
        for (size_t i = 0; i < count; ++i) {
            const std::shared_ptr<Entry> entry = entries->list[i];
            if (!entry->isActive) continue;
            try {
                entry->handler(args...);
            } catch (...) {
                Log::CaughtError("Event");
            }
        }
        if (--entries->depth == 0) entries->RemoveEnded();
    }

private:
    struct Entry : Subscription::Link {
        Handler handler;
    };
    struct Entries {
        std::vector<std::shared_ptr<Entry>> list;
        int depth = 0;

        void RemoveEnded() {
            std::erase_if(list, [](const auto& entry) { return !entry->isActive; });
        }
    };

    std::shared_ptr<Entries> _entries;
};
