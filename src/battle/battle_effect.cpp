/*
 * Turns the effects file into a table from effect numbers to their looks, and answers lookups in
 * it. The file is read at the first lookup and the table is then kept, so the pointers handed out
 * stay valid. Looks are read before effects, because each effect points to looks by name. An
 * unknown look, a missing first look or a number given twice throws an error that names the row.
 */
#include "battle/battle_effect.h"

#include <nlohmann/json.hpp>
#include <unordered_map>

#include "engine/files.h"
#include "engine/json.h"

namespace {

using nlohmann::json;

// The effects hold pointers into looks of the same table. A std::map doesn't move its entries as
// it grows, but a copied table would still point into the old one.
struct EffectTable {
    std::map<std::string, EffectLook> looks;
    std::unordered_map<int, Battle_Effect> effects;

    explicit EffectTable(const json& file) {
        for (auto& [name, row] : file.at("looks").items())
            looks[name] = {.picture = "Effect_" + name,
                           .way = "Effect_" + row.at("way").get<std::string>(),
                           .delay = row.value("delay", 0.f)};
        // The index goes into the error text: the fourth row is reported as "(/effects/3) ".
        for (std::size_t i = 0; i < file.at("effects").size(); ++i) {
            const json& row = file["effects"][i];
            const std::string place = "(/effects/" + std::to_string(i) + ") ";
            Battle_Effect effect{.FirstEffect = look(row, "first", place),
                                 .SecondEffect = look(row, "second", place),
                                 .ThirdEffect = look(row, "third", place),
                                 .lasts = row.value("lasts", 0)};
            if (!effect.FirstEffect) throw std::runtime_error(place + "needs a first look");
            for (int number : row.at("numbers")) {
                // One row can serve several numbers. They share its looks, but each copy gets the
                // sign of its own number, so this comes before emplace.
                effect.sign = Picture("passive_" + std::to_string(number));
                if (!effects.emplace(number, effect).second)
                    throw std::runtime_error(place + std::to_string(number) + " stands there twice");
            }
        }
    }

    // An absent or empty name gives null, which is allowed for the second and third look; a name
    // that isn't in looks throws.
    const EffectLook* look(const json& row, const char* which, const std::string& place) const {
        const std::string name = row.value(which, "");
        if (name.empty()) return nullptr;
        const auto found = looks.find(name);
        if (found == looks.end()) throw std::runtime_error(place + "there is no look " + name);
        return &found->second;
    }
};

}  // namespace

const Battle_Effect* battle_effect(int number) {
    static const auto table = [] {
        std::unique_ptr<EffectTable> read;
        read_json(game_folder() / "data/battle/effects.json",
                  [&](const json& file) { read = std::make_unique<EffectTable>(file); });
        return read;
    }();
    const auto found = table->effects.find(number);
    return found == table->effects.end() ? nullptr : &found->second;
}
