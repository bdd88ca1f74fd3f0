// Worn artefacts of one set strengthen each other: the hero panel marks them and tells their bonus.
#include "engine/words.h"
#include "guild/guild_skill_tree.h"
#include "items/artefact_slot.h"
#include "items/inventory.h"
#include "menu/game_control.h"

namespace {

// Indexed by the number of pieces, 0 to 6; the first bonus comes with two.
constexpr float bonus_of_pieces[] = {0, 0, 0.05f, 0.1f, 0.15f, 0.2f, 0.3f};

int set_of(const Ref<Item>& artefact) { return artefact ? artefact->art_set : 0; }

// By set - 1. A single piece makes no set.
std::vector<int> count_pieces(const Unit& wearer, int sets) {
    // Places without an artefact count as set 0 and are skipped by the range check.
    std::vector<int> pieces(sets);
    for (const auto& artefact : wearer.Artefacts)
        if (const int set = set_of(artefact); set >= 1 && set <= sets) ++pieces[set - 1];
    // From here on any count above 0 means a real set. Six places hold at most three sets of two,
    // which is what the arrays of three rely on.
    std::ranges::replace(pieces, 1, 0);
    return pieces;
}

void place_icons(const Nodes& icons, const std::array<int, 3>& pieces, int sets) {
    static const std::vector<float> places[] = {{}, {-42.5f}, {-128.5f, 53.5f}, {-225.5f, -42.5f, 140}};
    // Of two sets the larger takes the first position: with counts of 2 and 4 the icons swap.
    // Three sets have two pieces each and need no order.
    const bool second_is_larger = sets == 2 && pieces[1] > pieces[0];
    for (int i = 0; i < sets; ++i) {
        const auto icon = at(icons, second_is_larger ? 1 - i : i);
        icon->show();
        icon->position = {places[sets][i], 292.5f};
    }
}

}  // namespace

void Game_Control::CheckArtSet(Ref<Unit> targetUnit) {
    Inventory& bag = *Inventory::Inv;
    bag.List_Art_set = count_pieces(*targetUnit, icon_art_set.size());
    for (const auto& slot : bag.UnitArtifacts) {
        slot->set_check = at(bag.List_Art_set, set_of(slot->art) - 1) > 0;
        slot->Effect_art_set->show(slot->set_check);
    }
    for (const auto& icon : Artefact_set_equip) icon->hide();

    int sets = 0;
    // A factor, so 1 means no bonus. Sets of four and two pieces without the guild skill give 1 +
    // 0.15 + 0.05 = 1.2, told as 20.
    targetUnit->ArtSet_Bonus = 1;
    for (int set = 0; set < icon_art_set.size(); ++set) {
        const int pieces = bag.List_Art_set[set];
        if (!pieces) continue;
        // Added once for each set, so two sets gain from the skill twice.
        const float skill = static_cast<float>(own_guild_skill(own_skill::set_bonuses)) * 0.0006f;
        targetUnit->ArtSet_Bonus += skill + bonus_of_pieces[pieces];
        at(Text_artSet_count, sets)->text = std::to_string(pieces) + "/6";
        at(Artefact_setSprite_equip, sets)->picture = icon_art_set[set];
        artSetValue[sets++] = pieces;
    }

    // The hero's factor and the marks on the slots are up to date by now even if the panel is
    // closed; only the layout of the icons and the bonus text need it open.
    if (!Panel_Info_Hero->active()) return;
    place_icons(Artefact_set_equip, artSetValue, sets);
    ArtSetGameobject->show(sets > 0);
    if (sets)
        Text_art_setBonus->text = localized("artSetBonus", formatted("{0:0.##}", (targetUnit->ArtSet_Bonus - 1) * 100));
}
