// An elite level is fought in two or three waves, each with heroes and a leader of its own. One of them is shown.
#include "campaign/campaing_level.h"
#include "formations/formations.h"
#include "menu/control_panel.h"

OPERATIONS(Game_Control, FromMapToSelectUnitElite, SwitchPrepareWaveElite, SwitchArrowPreviewEliteWave)

constexpr std::size_t waves = 3;

// Empties the last wave when the level has only two. Each removal goes through remove(), which
// lowers the squad's power and unmarks the hero's card only if this formation is the current one.
static void remove_third_wave(const Formation& formation) {
    for (auto& slot : slots_of(formation, waves - 1))
        if (slot->slotUnit) slot->slotUnit->RemoveUnitFromBattleSlotElite();
    place_leader(formation.squads[waves - 1], 0, 0, false);  // he may lead another wave now
}

static void show_wave(int wave) {
    Game_Control& menu = *Game_Control::GC;
    const Formation& formation = *find_formation("CampaingElite");
    menu.selectedWave = wave;
    for (std::size_t i = 0; i < waves; ++i) {
        // Waves count from 1 and the arrays from 0, so wave 2 is shown at i = 1.
        const bool shown = i + 1 == std::size_t(wave);
        const Squad& squad = formation.squads[i];
        const Ref<Slot_Leader> leader = menu.*squad.leader;
        at(menu.Button_SwitchWave, i)->picture = shown ? menu.elite_sprite_active : menu.elite_sprite_inactive;
        if (leader) leader->node()->show(shown);
        (menu.*squad.leader_glow)->show(shown && leader && leader->type != 0);
        (menu.*squad.power_text)->show(shown);
    }
    // The slots of all waves lie in one list, squad_size to a wave. For wave 2 these are the
    // places from squad_size to 2 * squad_size - 1.
    for (std::size_t i = 0; i < menu.Slots_Battle_Elite.size(); ++i)
        menu.Slots_Battle_Elite[i]->node()->show(i / squad_size == std::size_t(wave) - 1);
    menu.light_select_wave->set_world_position(at(menu.Button_SwitchWave, wave - 1)->world_position());
}

void Game_Control::SwitchPrepareWaveElite(int wave) {
    if (!Control_Panel::ignores_presses()) show_wave(wave);
}

// The formation must be open first, as remove_third_wave works on the current one. show_wave is
// called directly, so the check for ignored presses can't skip it.
void Game_Control::FromMapToSelectUnitElite() {
    open_formation("CampaingElite");
    const bool third_wave = Campaing_Level::elite_waves(Campaing_Level::CurrentDifficultElite) == waves;
    at(Button_SwitchWave, waves - 1)->show(third_wave);
    if (!third_wave) remove_third_wave(*current_formation());
    show_wave(1);
}

void Game_Control::SwitchArrowPreviewEliteWave(bool next) {
    Campaing_Level& campaign = *Campaing_Level::CL;
    const int wave = waveElitePreview + (next ? 1 : -1);
    // Past either end nothing happens: going back from wave 1 gives 0, which is refused.
    if (wave >= 1 && wave <= campaign.enemy_waves()) campaign.show_enemy_wave(wave);
}
