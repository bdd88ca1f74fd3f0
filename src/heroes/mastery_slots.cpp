// The six mastery places on the hero panel.
#include "engine/words.h"
#include "heroes/mastery_control.h"
#include "heroes/unit.h"
#include "menu/game_control.h"
#include "story/tutorial.h"

using M = Mastery_Unit;

// Entry i describes place i + 1. Through these member pointers, loading, summing and showing can
// loop over the numbered fields; a wrong pointer in a row would mix up two places in all of them.
const std::array<MasteryPlace, 6> mastery_places = {{
    {&M::mastery_level_1, &M::tier_1, &M::bonus_mastery_1, &M::color_mastery_1, &M::value_bonus_1},
    {&M::mastery_level_2, &M::tier_2, &M::bonus_mastery_2, &M::color_mastery_2, &M::value_bonus_2},
    {&M::mastery_level_3, &M::tier_3, &M::bonus_mastery_3, &M::color_mastery_3, &M::value_bonus_3},
    {&M::mastery_level_4, &M::tier_4, &M::bonus_mastery_4, &M::color_mastery_4, &M::value_bonus_4},
    {&M::mastery_level_5, &M::tier_5, &M::bonus_mastery_5, &M::color_mastery_5, &M::value_bonus_5},
    {&M::mastery_level_6, &M::tier_6, &M::bonus_mastery_6, &M::color_mastery_6, &M::value_bonus_6},
}};

// It opens with the elite campaign.
static void show_way_to_mastery(const Mastery_Control& mastery) {
    constexpr int level = Tutorial::LevelFor_EliteCamp;
    const bool open = Tutorial::is_open(level);
    mastery.Mastery_root->show(open);
    mastery.Mastery_root_lock->show(!open);
    mastery.Mastery_root_lock->text = localized("text_error_10000", level);
}

// Copies the type's mastery into the slots and draws them. The slots don't follow later changes,
// so this has to run again to show them. For an unknown type the panel stays as it is.
void show_mastery(const Unit& hero) {
    Mastery_Control& mastery = *Mastery_Control::MC;
    const Ref<M> type = mastery_of(hero);
    if (!type) return;
    show_way_to_mastery(mastery);
    // Goes only as far as both lists do, since the slots come from the scene and may be fewer than
    // six.
    for (std::size_t i = 0; i < std::min(mastery_places.size(), mastery.All_Slots_Mastery.size()); ++i) {
        Slot_Mastery& slot = *mastery.All_Slots_Mastery[i];
        const MasteryPlace& place = mastery_places[i];
        // A place that wasn't begun has nothing, and one without a tier no bonus.
        const bool begun = (*type).*place.level != 0;
        // Takes a pointer to an int or a float member alike, and gives 0 for each when the place
        // has level 0.
        const auto of = [&](auto member) { return begun ? (*type).*member : 0; };
        slot.level = of(place.level);
        slot.tier = of(place.tier);
        slot.bonus_mastery = of(place.bonus);
        slot.color_mastery = of(place.colour);
        slot.value_bonus = of(place.value);

        slot.Mastery_back_icon->fill = at(mastery.FillCircle, slot.level);
        // The ring is filled from the same list as the level's, but without a tier it is empty
        // whatever entry 0 holds.
        slot.Mastery_tier_icon->fill = slot.tier ? at(mastery.FillCircle, slot.tier) : 0;
        // Bonuses count from 1 and their pictures from 0, so bonus 5 has picture 4. The tier is
        // tested first, as a bonus of 0 would ask for picture -1.
        slot.Mastery_bonus_icon->picture =
            slot.tier ? at(mastery.Image_bonus, slot.bonus_mastery - 1) : Game_Control::GC->Sprite_Empty;
        // The colour pictures do have an entry for 0, which stands for a place without a tier.
        slot.Mastery_color_icon->picture = at(mastery.Image_color, slot.tier ? slot.color_mastery : 0);
    }
    mastery.CheckSun();
}
