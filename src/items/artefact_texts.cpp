/*
 * Turns an artefact's numbers into what the player reads: name, upgrade, percentages and stat
 * icons. Names are put together from localized keys built out of those numbers, and no function
 * here changes the item. Rarities and types count from 1, so the tables are read at one less.
 */
#include "items/artefact_texts.h"

#include "engine/numbers.h"
#include "engine/words.h"
#include "state/game_control.h"

// Some languages have three forms of the rarity's word.
std::string artefact_name(const Item& artefact) {
    // Type 5 takes form 3, types 3 and 4 form 2, the rest form 1: type 4 with rarity 2 asks for
    // art_rarity_2_2.
    const int type = artefact.art_type, form = type == 5 ? 3 : type == 3 || type == 4 ? 2 : 1;
    return localized(formatted("art_rarity_{0}_{1}", artefact.art_rarity, form)) + " " +
           localized("art_type_" + std::to_string(type)) + " " +
           localized("art_set_" + std::to_string(artefact.art_set));
}

std::string upgrade_text(const Item& artefact) {
    return artefact.art_upgrade ? "+" + std::to_string(artefact.art_upgrade) : "";
}

float class_bonus_for(const Item& artefact, int hero_class) {
    // Three tenths of the value after upgrades: 13.3 adds 3.99 for a hero of the same class, 0 for
    // others.
    return artefact.art_class_bonus == hero_class ? two_decimals(artefact.current_art_value * 0.3f) : 0;
}

std::string stat_text(float value, float class_bonus) {
    return formatted(class_bonus > 0 ? "+{0:0.##}% <#00FF00>+{1:0.##}%" : "+{0:0.##}%", value, class_bonus);
}

int most_bonuses(int rarity) {
    constexpr int by_rarity[] = {1, 2, 3, 4, 4, 5};
    return at(by_rarity, rarity - 1);
}

void show_stat_icons(int artefact_type, Ref<Node> first, Ref<Node> second) {
    struct Icons {
        Picture first, second;
    };
    const Game_Control& menu = *Game_Control::GC;
    const Icons by_type[] = {{menu.icon_attack, {}},
                             {menu.icon_health, {}},
                             {menu.icon_armor, {}},
                             {menu.icon_speed, {}},
                             {menu.icon_attack, menu.icon_speed},
                             {menu.icon_health, menu.icon_armor}};
    const Icons icons = at(by_type, artefact_type - 1);
    // An empty Picture counts as false, which hides the second icon for types 1 to 4.
    first->show(bool(icons.first));
    first->picture = icons.first;
    second->show(bool(icons.second));
    second->picture = icons.second;
}
