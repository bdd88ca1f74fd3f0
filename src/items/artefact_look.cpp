/*
 * Draws artefacts into whatever nodes an ArtefactView names. The view_of functions describe a
 * card, a place or a reward as such a view, and show_artefact fills it: first picture, glow, set,
 * class and level, then, if there is a node for the name, also the stat and the bonus rows. Normal
 * and special artefacts share this path, but for a special one art_rarity is its level, and its
 * open bonuses follow from that. lay_into puts an artefact into a place by the same path, or
 * clears the place.
 */
#include "items/artefact_look.h"

#include "engine/numbers.h"
#include "engine/words.h"
#include "items/artefact_slot.h"
#include "items/merge.h"
#include "menu/game_control.h"
#include "menu/win_battle_reward.h"

namespace {

// One row of the window. Whether it is open decides its back and its text colour; a default one
// stands for an empty row.
struct Bonus {
    std::string text;
    Picture icon;
    bool open = false;
};

// Gives five rows for the upgrades, open or locked, and a sixth if the artefact favours a class.
std::vector<Bonus> upgrade_bonuses(const Item& artefact, int hero_class) {
    std::vector<Bonus> bonuses;
    for (int i = 0; i < 5; ++i) {
        const int type = artefact.*type_upgrade[i];
        const bool comes = i < most_bonuses(artefact.art_rarity);
        // Row i opens at upgrade 4 * (i + 1), so the second one at +8. The rarity caps them: at
        // rarity 2 the last three rows stay locked at any upgrade.
        if (type && comes && artefact.art_upgrade >= 4 * (i + 1)) {
            bonuses.push_back({localized("Bonus_art_" + std::to_string(type), artefact.*value_upgrade[i]),
                               Game_Control::GC->icon_stats[type - 1], true});
        } else {
            // A plus marks a bonus that the rarity allows, a lock one that it rules out.
            bonuses.push_back(
                {localized("Bonus_art_lock_" + std::to_string(i + 1)), Picture(comes ? "plus" : "sprite_lock")});
        }
    }
    if (artefact.art_class_bonus) {
        // This row opens for a hero of the right class, whatever the upgrade.
        const bool matches = artefact.art_class_bonus == hero_class;
        bonuses.push_back({localized("BonusClassArt"), Picture(matches ? "sprite_plus" : "sprite_lock"), matches});
    }
    return bonuses;
}

std::vector<Bonus> special_bonuses(const Item& artefact) {
    const int type = artefact.art_type, level = artefact.art_rarity;
    std::vector<Bonus> bonuses;
    // Counts from 1, as the bonus numbers and text keys do; only opening_levels starts at 0. A
    // closed row tells the level that opens it.
    for (int i = 1; i <= 6; ++i) {
        if (i <= Merge::open_bonuses(level)) {
            const float value = Merge::bonus_value(type, i, level);
            bonuses.push_back(
                {localized(formatted("special_info_bonus_{0}_{1}", type, i), value), Merge::bonus_icon(type, i), true});
        } else {
            bonuses.push_back(
                {localized("special_info_need_lvl", Merge::opening_levels[i - 1]), Picture("sprite_lock")});
        }
    }
    return bonuses;
}

void show_bonuses(const std::vector<Bonus>& bonuses, const ArtefactView& view) {
    const Game_Control& menu = *Game_Control::GC;
    // The window's rows set the count, not the bonuses, so that rows without a bonus are written
    // as well and keep nothing from the last artefact.
    for (std::size_t i = 0; i < view.bonuses.size(); ++i) {
        const Bonus bonus = at(bonuses, std::int64_t(i));
        const Ref<Node> icon = at(view.bonus_icons, std::int64_t(i));
        at(view.bonus_backs, std::int64_t(i))->show(bonus.open);
        icon->show(bool(bonus.icon));
        icon->picture = bonus.icon;
        view.bonuses[i]->text = bonus.text;
        view.bonuses[i]->colour = bonus.open ? white : menu.selectUnit_color_gray;
    }
}

}  // namespace

// None of the views made by the view_of functions has a name, so show_artefact stops early for
// them.
ArtefactView view_of(const Item& card) {
    return {.picture = card.Sprite_Item,
            .glow = card.Rarity_Effect,
            .mythic_effect = card.Mythic_Effect,
            .set_back = card.Artefact_set_sprite->parent(),
            .set = card.Artefact_set_sprite,
            .class_icon = card.Artefact_class,
            .level_back = card.dark_text_back,
            .level = card.Text_RootLevel_equip,
            .upgrade = card.Text_Count};
}

ArtefactView view_of(const ArtefactSlot& place) {
    return {.picture = place.Icon_Artefact,
            .glow = place.Rarity_Effect,
            .mythic_effect = place.Mythic_Effect,
            .set_back = place.Artefact_set_back,
            .set = place.Artefact_set_sprite,
            .class_icon = place.Artefact_class,
            .class_match = place.Effect_art_class,
            .level_back = place.dark_text_back,
            .level = place.Text_RootLevel_equip,
            .upgrade = place.Text_Upgrade};
}

ArtefactView view_of(const Win_Battle_Reward& reward) {
    return {.picture = reward.Icon_reward,
            .glow = reward.Rarity_Effect,
            .mythic_effect = reward.Mythic_Effect,
            .set_back = reward.Artefact_set_sprite->parent(),
            .set = reward.Artefact_set_sprite,
            .class_icon = reward.Artefact_class,
            .level_back = reward.dark_text_back,
            .level = reward.Text_Level_equip};
}

// The glow behind the picture, and the effect of a mythic one.
void show_rarity(int rarity, const ArtefactView& view) {
    const Game_Control& menu = *Game_Control::GC;
    const bool mythic = rarity == 6;
    // Rarity 1 has no glow, 2 to 5 share a picture in their own colours, and 6 has its own picture
    // and the effect on top.
    view.glow->show(rarity > 1);
    view.glow->colour = menu.rarity_colour(rarity);
    view.glow->picture = mythic ? menu.Rarity_back_Mythic : menu.Rarity_back;
    view.mythic_effect->show(mythic);
}

void show_artefact(const Item& artefact, const ArtefactView& view, int hero_class) {
    const Game_Control& menu = *Game_Control::GC;
    const bool special = artefact.is_special_art;
    view.picture->show();
    view.picture->picture = artefact.Sprite_Item->picture;
    // The glow works on rarities, so a special artefact passes its number of open bonuses instead
    // of its level. With all six open it gets the mythic look.
    show_rarity(special ? Merge::open_bonuses(artefact.art_rarity) : artefact.art_rarity, view);
    view.set_back->show(!special);
    view.set->picture = menu.icon_art_set[artefact.art_set - 1];

    const int its_class = artefact.art_class_bonus;
    view.class_icon->show(its_class != 0);
    view.class_icon->picture = menu.Class_Units_Image_small[its_class - 1];
    // Without the test for 0, an artefact of no class would match hero_class 0, which is nobody.
    view.class_match->show(its_class != 0 && its_class == hero_class);

    const int level = special ? artefact.art_rarity : artefact.root_level;
    // A special artefact shows its level regardless of the setting, a normal one only while
    // _show_lvl_equip is on. Level 0 is hidden for both.
    view.level_back->show(level != 0 && (special || Game_Control::_show_lvl_equip));
    view.level->text = std::to_string(level);
    view.upgrade->show(artefact.art_upgrade != 0);
    view.upgrade->text = artefact.art_upgrade ? "+" + std::to_string(artefact.art_upgrade) : "";

    if (!view.name) return;  // no more room than for a picture
    view.name->text = artefact_name(artefact);
    show_stat_icons(special ? 0 : artefact.art_type, view.stat_icon, view.second_stat_icon);
    view.stat->text = special ? "" : stat_text(artefact.current_art_value, class_bonus_for(artefact, hero_class));
    // Artefacts that raise two stats raise both by the same percentage, so one text serves twice.
    view.second_stat->text = view.stat->text;
    show_bonuses(special ? special_bonuses(artefact) : upgrade_bonuses(artefact, hero_class), view);
}

void lay_into(ArtefactSlot& place, Ref<Item> artefact, int hero_class) {
    // Stored even when it is none, so that the place doesn't go on holding the old artefact.
    place.art = artefact;
    place.icon_Empty->show(!artefact);
    if (artefact) return show_artefact(*artefact, view_of(place), hero_class);
    // show_artefact sets the visibility of each of these again, so a later artefact can simply be
    // laid in.
    for (const auto& part : {place.Icon_Artefact, place.Rarity_Effect, place.Mythic_Effect, place.Artefact_set_back,
                             place.Artefact_class, place.Effect_art_class, place.dark_text_back})
        part->hide();
    place.Text_Upgrade->text.clear();
}

std::string artefact_name(const Item& artefact) {
    const int type = artefact.art_type;
    // A special artefact has a name for each type and level, while a normal one's is put together
    // from rarity, type and set.
    if (artefact.is_special_art) return localized(formatted("Special_{0}_{1}", type, artefact.art_rarity));
    // Some languages have three forms of the rarity's word.
    const int form = type == 5 ? 3 : type == 3 || type == 4 ? 2 : 1;
    // Rarity 3, type 5 and set 2 give the keys art_rarity_3_3, art_type_5 and art_set_2.
    return localized(formatted("art_rarity_{0}_{1}", artefact.art_rarity, form)) + " " +
           localized("art_type_" + std::to_string(type)) + " " +
           localized("art_set_" + std::to_string(artefact.art_set));
}

// The class adds 30% of the artefact's own value: 10 gives 3 more. An artefact without a class
// gets 0, even when hero_class is 0 too.
float class_bonus_for(const Item& artefact, int hero_class) {
    const bool matches = artefact.art_class_bonus != 0 && artefact.art_class_bonus == hero_class;
    return matches ? two_decimals(artefact.current_art_value * 0.3f) : 0;
}

std::string stat_text(float value, float class_bonus) {
    // The second number, in green, appears only with a bonus: 12.5 and 3.75 read +12.5% +3.75%,
    // while 12.5 alone reads +12.5%.
    return formatted(class_bonus > 0 ? "+{0:0.##}% <#00FF00>+{1:0.##}%" : "+{0:0.##}%", value, class_bonus);
}

void show_stat_icons(int artefact_type, Ref<Node> first, Ref<Node> second) {
    struct Icons {
        Picture first, second;
    };
    const Game_Control& menu = *Game_Control::GC;
    // In the order of the types, from 1. An empty second picture hides the second icon, so types 1
    // to 4 show one and types 5 and 6 show two.
    const Icons by_type[] = {{menu.icon_attack, {}},
                             {menu.icon_health, {}},
                             {menu.icon_armor, {}},
                             {menu.icon_speed, {}},
                             {menu.icon_attack, menu.icon_speed},
                             {menu.icon_health, menu.icon_armor}};
    const Icons icons = at(by_type, artefact_type - 1);
    first->show(bool(icons.first));
    first->picture = icons.first;
    second->show(bool(icons.second));
    second->picture = icons.second;
}

int most_bonuses(int rarity) {
    // Rarities 4 and 5 both allow four bonuses; only 6 allows the fifth.
    constexpr int by_rarity[] = {1, 2, 3, 4, 4, 5};
    return at(by_rarity, rarity - 1);
}
