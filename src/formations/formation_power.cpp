// What a formation is worth, and whether that is enough to fight.
#include "campaign/campaing_level.h"
#include "engine/words.h"
#include "formations/formations.h"
#include "menu/int_to_text.h"

// The number and its text are set together here, so they can't differ. A sum below zero is kept as
// 0.
static void set_power(const Squad& squad, const Decimal& power) {
    *squad.power = std::max(power, Decimal(0));
    ((*Game_Control::GC).*squad.power_text)->text = IntToText::CheckNumber(*squad.power);
}

void change_power(const Squad& squad, const Decimal& by) { set_power(squad, *squad.power + by); }

// Counts anew from the slots, so a hero whose power changed while he stood there is counted with
// his present power. change_power only adds a difference to the last sum.
void count_power(const Formation& formation) {
    for (std::size_t i = 0; i < formation.squads.size(); ++i) {
        Decimal sum;
        for (auto& slot : slots_of(formation, i))
            if (slot && slot->slotUnit) sum += slot->slotUnit->power;
        set_power(formation.squads[i], sum);
    }
}

void Game_Control::PowerFormation() {
    for (auto& formation : formations) {
        count_power(formation);
        for (auto& slot : this->*formation.slots)
            if (slot && slot->slotUnit) slot->Text_Level->text = std::to_string(slot->slotUnit->Level);
    }
    Text_Arena_Power_place->text = Text_power_arena_defense_formation->text;
}

// Only an elite formation has several.
static std::size_t squads_needed(const Formation& formation) {
    // With two waves, an elite formation of three squads needs the first two, and a formation of
    // one squad needs just that one.
    const std::size_t waves = Campaing_Level::elite_waves(Campaing_Level::CurrentDifficultElite);
    return std::min(waves, formation.squads.size());
}

// One hero in each needed squad is enough; empty places beside him don't matter.
static bool has_squads(const Formation& formation) {
    for (std::size_t i = 0; i < squads_needed(formation); ++i)
        if (!has_hero(slots_of(formation, i))) return false;
    return true;
}

void wake_button(Ref<Node> button, bool awake) {
    const Game_Control& menu = *Game_Control::GC;
    button->interactable = awake;
    button->picture = awake ? menu.Button_blue : menu.Button_gray;
}

void update_start_button(const Formation& formation) {
    const Game_Control& menu = *Game_Control::GC;
    bool strong = true;
    if (formation.enemy_power) {
        // Three tenths of the enemy's power, rounded down: against 1005 it is 301, so 301 is
        // enough and 300 is not. Only the first squad is compared.
        const Decimal needed = floor(*formation.enemy_power * 3 / 10);
        strong = *formation.squads.front().power >= needed;
        (menu.*formation.need_power_text)->text =
            strong ? "" : localized("CampaingNeedPower", "FF4B4B", IntToText::CheckNumber(needed));
    }
    // Without an enemy_power only the heroes count. The text about needed power is then left
    // untouched.
    wake_button(menu.*formation.start_button, strong && has_squads(formation));
}
