// Frame rate, counters and animations as the player wants them.
#include "engine/platform.h"
#include "heroes/unit_breath_randomizer.h"
#include "items/inventory.h"
#include "menu/game_control.h"
#include "settings/music.h"
#include "settings/turn.h"
#include "shop/iap_control.h"
#include "shop/store.h"

// The arrows step through 30, 60, 90 and so on up to 180. A rate off that grid still works, since
// every step is clamped: 45 goes left to 15, which becomes 30.
static constexpr int slowest = 30, fastest = 180, one_step = 30;

// With `load` nothing is read from the settings either: the caller's variable must already hold
// the stored value, and only the check mark is brought in line with it.
void turn(bool& setting, const std::string& key, bool load, Ref<Node> check_mark) {
    if (!load) {
        setting = !setting;
        platform.settings.set(key, setting);
    }
    // The two colours belong to the scene's Music. Without one the check mark keeps the colour it
    // has.
    if (Music::Mus) check_mark->colour = setting ? Music::Mus->enable_audio : Music::Mus->disable_audio;
}

void Game_Control::SwitchErrors(bool load) {
    turn(_ShowError, "ShowError", load, Galka_Errors);
    Log_console->canvas_on = _ShowError;
    // Written on load too, so that the number agrees with the switch even if only the switch was
    // stored before.
    platform.settings.set("ShowErrorInt", _ShowError ? 1 : 0);
}

void Game_Control::SwitchFPS(bool load) {
    turn(_ShowFPS, "ShowFPS", load, Galka_FPS);
    FPS_Counter->show(_ShowFPS);
}

// Pictures that have no such component are passed over, so callers needn't check for it.
static void breathe(Ref<Node> picture, bool on) {
    if (auto* breath = picture->get<UnitBreathRandomizer>()) breath->SetAnimationState(on);
}

void Game_Control::SwitchGoldUnitAnim(bool load) {
    turn(ShowGoldUnitAnim, "ShowGoldUnitAnim", load, Galka_GoldAnim);
    if (load) return;  // cards that are made later ask for themselves
    bool on = ShowGoldUnitAnim;
    // The change has to reach every card that is already made: the player's heroes first, then the
    // slots, then the inventory.
    for (auto& hero : All_Player_Units)
        if (hero && hero->isGold) breathe(hero->Image_sprite, on);
    // Turning on goes by the unit in the slot, turning off by the gold frame that is shown. So a
    // slot without a unit is never started, but can still be stopped while its frame is there.
    for (auto* slots : {&Slots_Battle, &Slots_Battle_Elite, &Slots_Defense_Arena, &Slots_Attack_Arena, &Slots_Dungeon,
                        &Slots_Trial, &Slots_Labyrinth, &Slots_BossGlobal})
        for (auto& slot : *slots)
            if (slot && (on ? slot->slotUnit && slot->slotUnit->isGold : slot->GoldRamka->shown()))
                breathe(slot->Image_sprite, on);
    if (!Inventory::Inv) return;
    for (auto& card : Inventory::Inv->All_Inventory_hero)
        if (card && card->is_goldUnit) breathe(card->ImageUnit, on);
}

void Game_Control::SwitchEquipInfo(bool load) {
    turn(_show_lvl_equip, "show_lvl_equip", load, Galka_EquipLvl);
    const bool on = _show_lvl_equip;
    // A card at level 0 has no level to tell and stays without the label even when the switch is
    // on. The store's offers below show theirs whatever their level.
    for (auto* cards : {&Inventory::Inv->All_Inventory_Art, &Inventory::Inv->All_Inventory_ArtEquip})
        for (auto& card : *cards) card->dark_text_back->show(on && card->root_level != 0);
    if (Store::ST)
        for (auto& offer : Store::ST->ListStoreArt) offer->dark_text_back->show(on);
    if (Node* label = Text_RootLevel_equip_UpgradeWindow->parent()) label->show(on);
    if (IAP_Control::IAPC) IAP_Control::IAPC->Text_InfoEquipLevel->show(on);
    // A hero's panel that is open now draws its artefacts again, to follow the switch. On load
    // this is left out.
    if (!load && Unit::SelectedUnit && Panel_Info_Hero->shown()) Unit::SelectedUnit->ShowArtefact();
}

// An arrow at the end of its way is grey and takes no taps.
static void open_arrow(Ref<Node> arrow, Ref<Node> picture, bool open) {
    arrow->takes_touches = open;
    picture->material = open ? "" : "Grayscale";
}

void Game_Control::apply_frame_rate() {
    // The clamped value goes back into FPS as well, so the comparisons with both ends below are
    // exact and a stored rate out of range is mended here.
    game_clock.target_rate = FPS = std::clamp(FPS, slowest, fastest);
    Text_FPS_settings->text = std::to_string(FPS) + "fps";
    open_arrow(ArrowFps_left, ArrowFps_left_child, FPS != slowest);
    open_arrow(ArrowFps_right, ArrowFps_right, FPS != fastest);
}

// Applies before it stores, so that what is written is the clamped rate.
void Game_Control::store_frame_rate() {
    apply_frame_rate();
    platform.settings.set("fps", FPS);
}

void Game_Control::Fps_left() {
    if (FPS > slowest) FPS -= one_step;
    store_frame_rate();
}

void Game_Control::Fps_right() {
    if (FPS < fastest) FPS += one_step;
    store_frame_rate();
}

void Game_Control::PositionUIPanelByScale(float scale) {
    const std::pair<float, float> places[] = {{0.6f, -195}, {0.8f, 0}, {1.f, 195}};
    // Compared exactly, which works for the same literals 0.6f, 0.8f and 1.f. Any other scale,
    // such as 0.5, leaves the mark where it was.
    for (auto& [quality, x] : places)
        if (scale == quality) Selected_Quality_resolution->position = {x, 0};
}

OPERATIONS(Game_Control, SwitchErrors, SwitchFPS, SwitchGoldUnitAnim, SwitchEquipInfo, Fps_left, Fps_right)
