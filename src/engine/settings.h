// What the game remembers between runs: texts, whole numbers, flags and floats by key. Every change is on the disk when
// the call returns.
#pragma once

#include <concepts>
#include <filesystem>
#include <variant>

class Settings {
public:
    using Value = std::variant<bool, int, float, std::string>;

    Settings() = default;  // remembers nothing after the run
    explicit Settings(std::filesystem::path file);
    static Settings copy_of(const std::filesystem::path& file);  // reads another game's, and leaves its file alone

    // The fallback's type says what is wanted: get("serv", 0), get("sound", true), get("token", "").
    template <class Wanted>
    Wanted get(const std::string& key, Wanted fallback) const {
        auto found = values.find(key);
        if (found == values.end()) return fallback;
        if (auto* value = std::get_if<Wanted>(&found->second)) return *value;
        if constexpr (std::same_as<Wanted, float>)
            if (auto* whole = std::get_if<int>(&found->second)) return *whole;
        return fallback;
    }
    std::string get(const std::string& key, const char* fallback) const { return get(key, std::string(fallback)); }

    bool has(const std::string& key) const { return values.contains(key); }
    void set(const std::string& key, Value value);
    void remove(const std::string& key);
    void clear();

private:
    void save();

    std::filesystem::path file;  // empty: kept in memory only
    std::map<std::string, Value> values;
};
