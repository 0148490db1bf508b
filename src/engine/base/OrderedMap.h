#pragma once
#include <cstddef>
#include <unordered_map>
#include <utility>
#include <vector>

// A map that is walked in the order in which its keys came. Walk, look up and change values freely; adding or
// erasing moves the entries, so hold no reference across it.
template <class Key, class Value, class Hash = std::hash<Key>>
class OrderedMap {
public:
    using Entry = std::pair<Key, Value>;

    Value* find(const Key& key) {
        const auto at = places.find(key);
        return at == places.end() ? nullptr : &entries[at->second].second;
    }
    const Value* find(const Key& key) const { return const_cast<OrderedMap*>(this)->find(key); }
    bool contains(const Key& key) const { return places.contains(key); }
    Value& operator[](const Key& key) {
        const auto [at, isNew] = places.try_emplace(key, entries.size());
        if (isNew) entries.emplace_back(key, Value{});
        return entries[at->second].second;
    }
    bool erase(const Key& key) {
        const auto at = places.find(key);
        if (at == places.end()) return false;
        const std::size_t gone = at->second;
        places.erase(at);
        entries.erase(entries.begin() + static_cast<std::ptrdiff_t>(gone));
        for (std::size_t place = gone; place < entries.size(); ++place) places[entries[place].first] = place;
        return true;
    }
    void clear() {
        entries.clear();
        places.clear();
    }
    std::size_t size() const { return entries.size(); }
    bool empty() const { return entries.empty(); }
    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

private:
    std::vector<Entry> entries;
    std::unordered_map<Key, std::size_t, Hash> places;
};
