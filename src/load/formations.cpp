// Puts the heroes where the player left them: a formation is a list of hero identifiers by place, 0 for nobody.
#include "battle/campaing_level.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "heroes/hero_look.h"
#include "load/load_data.h"
#include "modes/dungeon_control.h"
#include "net/server_urls.h"
#include "state/game_control.h"

using Slots = std::vector<Ref<Slot>>;
using SlotOfHero = Ref<Slot> Unit::*;

// Links the slot to the hero only; the link back, from hero to slot, is set by place_heroes, which
// knows the mode's member for it.
static void place(const Ref<Unit>& hero, const Ref<Slot>& slot) {
    slot->slotUnit = hero;
    dress(card_of(*slot), hero->Type, hero->Grade, hero->isGold, hero->Skin);
    slot->Text_Level->text = hero->Text_Level->text;
    slot->Unit_Prefab->show();
    slot->root_slot->takes_touches = true;
}

// The identifier at each position belongs to the slot at the same position, and whatever exceeds
// the shorter list is ignored. For 12 0 7, when the player has hero 7 but not 12, the first two
// slots stay as they were and the third gets hero 7. Each mode passes its own slot_of_hero, so one
// hero can stand in several formations at once.
static void place_heroes(std::string_view identifiers, const Slots& slots, SlotOfHero slot_of_hero) {
    const auto& heroes = Game_Control::GC->All_Player_Units;
    const Fields places = split(identifiers, mark::dash);
    for (std::size_t i = 0; i < std::min(places.size(), slots.size()); ++i) {
        // A text that is no number counts as 0, nobody.
        const int id = read_int(places[i]).value_or(0);
        const auto hero = std::ranges::find_if(heroes, [id](auto& hero) { return hero->Unit_ID == id; });
        // A skipped place is not cleared: a hero already in that slot stays there.
        if (id == 0 || hero == heroes.end()) continue;
        place(*hero, slots[i]);
        (**hero).*slot_of_hero = slots[i];
    }
}

static bool has_hero(std::span<const Ref<Slot>> slots) {
    return std::ranges::any_of(slots, [](auto& slot) { return bool(slot->slotUnit); });
}

// Sets the touch and the picture together, so that a grey button is never one that can be pressed.
static void open_button(Ref<Node> button, bool open) {
    button->interactable = open;
    button->picture = open ? Game_Control::GC->Button_blue : Game_Control::GC->Button_gray;
}

static void load_formation(std::string_view identifiers, const Slots& slots, SlotOfHero slot_of_hero,
                           Ref<Node> start_button) {
    place_heroes(identifiers, slots, slot_of_hero);
    // Looks at the slots and not at the identifiers, so heroes that already stood there count too.
    // The button is only ever closed here; with a hero present it keeps its state.
    if (!has_hero(slots)) open_button(start_button, false);
}

void LoadData::GetCampaingFormation(const std::string& answer) {
    Game_Control& menu = *Game_Control::GC;
    // The campaign's list ends at the mark where the arena defence begins, and that one ends where
    // the arena attack begins. A list that isn't found is read as empty, so it places nobody.
    load_formation(section(answer, mark::segment, mark::close_up).value_or(""), menu.Slots_Battle,
                   &Unit::SelectedCampaingSlot, menu.Button_StartBattle);
}

void LoadData::GetArenaFormation(const std::string& answer) {
    Game_Control& menu = *Game_Control::GC;
    load_formation(section(answer, mark::close_up, mark::boxed_dot).value_or(""), menu.Slots_Defense_Arena,
                   &Unit::SelectedArenaSlot, menu.Button_Save_Arena);
}

void LoadData::GetArenaAttackFormation(const std::string& answer) {
    Game_Control& menu = *Game_Control::GC;
    load_formation(after_first(answer, mark::boxed_dot).value_or(""), menu.Slots_Attack_Arena,
                   &Unit::SelectedArenaAttackSlot, menu.Button_StartBattle_Arena);
}

void LoadData::GetFormation_Labyrinth(const std::string& answer) {
    Game_Control& menu = *Game_Control::GC;
    load_formation(answer, menu.Slots_Labyrinth, &Unit::SelectedLabyrinthSlot, menu.Button_Start_Labyrinth);
}

void LoadData::GetFormation_Boss(const std::string& answer) {
    Game_Control& menu = *Game_Control::GC;
    load_formation(answer, menu.Slots_BossGlobal, &Unit::SelectedBossGlobalSlot, menu.Button_Start_BossGlobal);
}

void DungeonControl::DungeonFormation(const std::string& dataLoad) {
    Game_Control& menu = *Game_Control::GC;
    // read_dungeon calls this only when the answer has an "&", the mark at which the list begins.
    load_formation(section(dataLoad, "&", mark::double_bar).value_or(""), menu.Slots_Dungeon,
                   &Unit::SelectedDungeonSlot, menu.Button_Start_Dungeon);
}

// An elite battle has three waves; on the first two difficulties the third may stay empty.
static void load_elite_formation(std::string_view identifiers) {
    constexpr std::size_t wave = 6;
    constexpr int difficulty_with_three_waves = 3;
    Game_Control& menu = *Game_Control::GC;
    const Slots& slots = menu.Slots_Battle_Elite;
    place_heroes(identifiers, slots, &Unit::SelectedCampaingSlotElite);
    // The slots lie wave after wave, six to each: 0 to 5, 6 to 11, 12 to 17. Difficulties 1 and 2
    // need a hero in the first two groups, higher ones in all three.
    const int needed = Campaing_Level::CurrentDifficultElite < difficulty_with_three_waves ? 2 : 3;
    // With too few slots for the needed waves the battle isn't ready, and the loop must not run:
    // subspan would reach past the end. Three waves need 18 slots.
    bool ready = slots.size() >= needed * wave;
    for (int i = 0; ready && i < needed; ++i) ready = has_hero(std::span(slots).subspan(i * wave, wave));
    // Unlike load_formation, this also opens the button when the waves are filled.
    open_button(menu.Button_StartBattle_Elite, ready);
}

Task<> LoadData::LoadEliteFormation() {
    return start_up_load(27, ServerUrls::StatGetUrl, session_form("m_formation_elite"), [](const std::string& answer) {
        // An answer without the mark leaves both the slots and the button as they are, and still
        // counts as read.
        if (auto identifiers = after_first(answer, mark::close_up)) load_elite_formation(*identifiers);
        return true;
    });
}

Task<> LoadData::LoadLabyrinthFormation() {
    return start_up_load(30, ServerUrls::StatGetUrl, session_form("formation_labyrinth"),
                         [this](const std::string& answer) {
                             GetFormation_Labyrinth(answer);
                             return true;
                         });
}

Task<> LoadData::LoadBossFormation() {
    return start_up_load(15, ServerUrls::StatGetUrl, session_form("formation_boss"), [this](const std::string& answer) {
        GetFormation_Boss(answer);
        return true;
    });
}
