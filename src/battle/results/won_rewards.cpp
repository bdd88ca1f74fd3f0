// What was won, as cards on the result screen.
#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "battle/results/win_answer.h"
#include "collection/collection.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "items/artefact_look.h"
#include "items/artefacts.h"
#include "items/goods.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/win_battle_reward.h"
#include "net/take_fields.h"

// The same number is the place in Reward_Win and in reward_codes, where "(artefact)" fills the gap
// so that the codes after it keep their cards.
static constexpr int artefact_card = 5;

// By card. A count is never a code, so every field can be tried.
static constexpr std::string_view reward_codes[] = {
    "g",          "eh",        "c",          "a",      "e",     "(artefact)", "k1",      "k2",
    "k3",         "s",         "i",          "MineG",  "MineE", "sun",        "eye_red", "eye_blue",
    "eye_yellow", "eye_green", "eye_purple", "eye_lb", "Sym_1", "Sym_1_g",    "Sym_2",   "Sym_2_g"};

static Ref<Win_Battle_Reward> reward_card(std::int64_t number) {
    const Ref<Node> card = at(Battle_Control::BC->Reward_Win, number);
    return card->get<Win_Battle_Reward>();
}

void show_won_items(const std::string& answer) {
    const auto list = after_first(answer, mark::close_up);
    if (!list) return;
    const bool in_labyrinth = LoadData_Battle::battle_type == labyrinth_battle;
    const Fields fields = split(before_last(*list, mark::barred_circle).value_or(*list), mark::dash);
    // Moves on by one field, not by a pair: in "g", "50", "c", "3" the step at "50" finds no code
    // and is skipped. The bound leaves out the last field, which has no count after it, and an
    // empty list ends at once.
    for (std::size_t i = 0; i + 1 < fields.size(); ++i) {
        const auto code = std::ranges::find(reward_codes, fields[i]);
        const Ref<Win_Battle_Reward> card = reward_card(code - std::begin(reward_codes));
        // Of the codes only "eh" keeps its card hidden for a count of "0".
        if (code == std::end(reward_codes) || !card || (*code == "eh" && fields[i + 1] == "0")) continue;
        card->node()->show();
        card->Text_count_reward->text = shown_count(*code, fields[i + 1]);
        if (in_labyrinth) TileMapGrid::TMG->gain(*code, read_int(fields[i + 1]).value_or(0));
    }
}

static const char* level_group(int artefact_type) {
    return artefact_type == 5 ? "_3" : artefact_type == 3 || artefact_type == 4 ? "_2" : "_1";
}

void show_won_artefact(const std::string& answer) {
    const auto told = after_first(answer, mark::barred_circle);
    const Ref<Win_Battle_Reward> card = reward_card(artefact_card);
    const Ref<Item> artefact = card ? card->node()->get<Item>() : nullptr;
    if (!told || !artefact) return;
    const Fields fields = split(*told, mark::dash);
    Artefact won;
    // Field 4 is left out here because it is text; it goes into NameUnit below.
    const bool readable =
        take_fields(fields, {{0, won.set}, {1, won.type}, {2, won.rarity}, {3, won.class_bonus}, {5, won.root_level}});
    // The checks come before the card is shown, so an answer without a usable artefact leaves it
    // hidden, as clear_results has set it.
    if (!readable || !has_sound_numbers(won)) return;  // or there was no room for it
    // Rarity 4 with type 3 makes "art_rarity_4_2". The id has to be complete before won is handed
    // to describe.
    won.id = "art_rarity_" + std::to_string(won.rarity) + level_group(won.type);
    describe(*artefact, won);
    artefact->NameUnit = fields[4];
    card->node()->show();
    show_artefact(*artefact, view_of(*card));
    if (Collection::CO) Collection::CO->CheckReadyToCollectArt();
}
