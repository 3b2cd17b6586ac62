#pragma once

#include <cstring>
#include <exception>
#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

#include "engine/base/Object.h"

void LogListenerError(std::exception_ptr error);

// Names a listener, to take it back later: an object and an operation, or the number of a plain function.
class ListenerKey {
 public:
    ListenerKey() = default;
    template <class T, class M>
    ListenerKey(T* object, M method) : object(object) {
        static_assert(sizeof(M) <= sizeof(bytes));
        std::memcpy(bytes, &method, sizeof(M));
    }
    bool operator==(const ListenerKey& o) const { return object == o.object && !std::memcmp(bytes, o.bytes, sizeof(bytes)); }

 private:
    const void* object = nullptr;
    unsigned char bytes[16] = {};
};

// Listeners in the order in which they came. A change made while the event is raised counts from the next raise; a
// listener whose object is gone is passed over; an error of one listener is logged and the others are called.
template <class... Args>
class Event {
 public:
    template <class T, class B, class R, class... P>
    void Add(T* object, R (B::*method)(P...)) {
        static_assert(std::is_base_of_v<Object, T>, "a listener is an engine object, or a plain function");
        AddEntry({ListenerKey(object, method), Ref<Object>(object), true, [object, method](Args... args) {
                      if constexpr (sizeof...(P) == 0)
                          (object->*method)();
                      else
                          (object->*method)(args...);
                  }});
    }
    template <class T, class B, class R, class... P>
    void Listen(T* object, R (B::*method)(P...)) {   // the same, but only once however often it is asked for
        Remove(object, method);
        Add(object, method);
    }
    template <class T, class B, class R, class... P>
    void Remove(T* object, R (B::*method)(P...)) {   // one occurrence; harmless when there is none
        RemoveEntry(ListenerKey(object, method));
    }

    // A plain function stays until it is removed by the number it got.
    int Add(std::function<void(Args...)> function) {
        int id = ++lastId;
        AddEntry({KeyOf(id), {}, false, std::move(function)});
        return id;
    }
    // The same, but it ends with its owner.
    int Add(Object* owner, std::function<void(Args...)> function) {
        int id = ++lastId;
        AddEntry({KeyOf(id), Ref<Object>(owner), true, std::move(function)});
        return id;
    }
    void Remove(int id) { RemoveEntry(KeyOf(id)); }
    void Clear() { entries.reset(); }
    bool IsEmpty() const { return !entries || entries->empty(); }

    void Raise(Args... args) const {
        auto now = entries;
        if (!now) return;
        for (const Entry& entry : *now) {
            if (entry.bound && !entry.owner) continue;
            try {
                entry.call(args...);
            } catch (...) {
                LogListenerError(std::current_exception());
            }
        }
    }
    void operator()(Args... args) const { Raise(args...); }

    // One-shot lists: who is added meanwhile waits for the next time.
    void RaiseAndClear(Args... args) {
        Event now = *this;
        Clear();
        now.Raise(args...);
    }

 private:
    struct Entry {
        ListenerKey key;
        Ref<Object> owner;
        bool bound;
        std::function<void(Args...)> call;
    };
    using Entries = std::vector<Entry>;

    static ListenerKey KeyOf(int id) { return ListenerKey(static_cast<Event*>(nullptr), id); }

    void AddEntry(Entry entry) {
        Own();
        std::erase_if(*entries, [](const Entry& e) { return e.bound && !e.owner; });
        entries->push_back(std::move(entry));
    }
    void RemoveEntry(const ListenerKey& key) {
        if (!entries) return;
        for (size_t i = entries->size(); i-- > 0;) {
            if (!((*entries)[i].key == key)) continue;
            Own();
            entries->erase(entries->begin() + static_cast<std::ptrdiff_t>(i));
            return;
        }
    }
    // A raise in progress, or a copy of the event, keeps its own list.
    void Own() {
        if (!entries)
            entries = std::make_shared<Entries>();
        else if (entries.use_count() > 1)
            entries = std::make_shared<Entries>(*entries);
    }

    std::shared_ptr<Entries> entries;
    int lastId = 0;
};

extern template class Event<>;   // the commonest kind is compiled once
