/*
 * Runs the panel where the player picks how many battles are fought at once, and shows what they
 * brought. Two builders gather the nodes and prices of one map into an AutoBattles, made anew on
 * each call, so whatever lasts between calls lies in the menu's nodes, the energy and the
 * inventory. The handlers only pick the map and pass control on. Opening the panel leads through
 * offer() to show_price(); after a battle prepare_next() reveals the rewards and then makes a new
 * offer.
 */
#include "campaign/auto_battles.h"

#include "items/inventory.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/send_data.h"
#include "player/energy_control.h"

OPERATIONS(Game_Control, Switch_Panel_AutoBattle, Switch_Panel_AutoBattle_Elite, AutoBattlePass_Plus,
           AutoBattlePass_Minus, AutoBattlePass_Plus_Elite, AutoBattlePass_Minus_Elite, Slider_Auto_Change,
           Slider_Auto_Change_Elite)

AutoBattles normal_auto_battles() {
    const Game_Control& menu = *Game_Control::GC;
    return {
        .map = normal_map(),
        .method = "m_AutoBattle",
        .passes = normal_price.passes,
        .kinds = 10,
        .short_numbers = true,
        .choice = {menu.Slider_Autobattle, menu.Button_Minus_Auto, menu.Button_Plus_Auto, menu.Button_StartAutoBattle},
        .passes_text = menu.Text_Have_Auto_auto,
        .info = menu.Text_Info_center_auto,
        .cards = menu.Reward_Win};
}

AutoBattles elite_auto_battles() {
    const Game_Control& menu = *Game_Control::GC;
    return {.map = elite_map(),
            .method = "m_AutoBattleElite",
            .passes = elite_price.passes,
            .kinds = 17,
            .short_numbers = false,
            .choice = {menu.Slider_Autobattle_Elite, menu.Button_Minus_Auto_Elite, menu.Button_Plus_Auto_Elite,
                       menu.Button_StartAutoBattle_Elite},
            .passes_text = menu.Text_Have_Auto_auto_Elite,
            .info = menu.Text_Info_center_auto_Elite,
            .cards = menu.Reward_Win_Elite};
}

// Without short_numbers the count is written with all its digits.
static std::string amount(const AutoBattles& battles, int count, bool resources) {
    return battles.short_numbers ? IntToText::CheckNumber(count, resources) : std::to_string(count);
}

void AutoBattles::show_price() const {
    choice.show_steps();
    // Three elite battles cost 3 * 10 = 30 energy and 3 * 2 = 6 passes.
    const int battles = choice.value();
    map.auto_energy->text =
        amount(*this, battles * map.energy, false) + "/" + IntToText::CheckNumber(EnergyControl::Cur_Energy);
    passes_text->text =
        amount(*this, battles * passes, true) + "/" + IntToText::CheckNumber(Inventory::Inv->Auto_Battle, true);
}

void AutoBattles::offer() const {
    // Whole division drops what does not pay for a full battle: on the elite map 47 energy and 7
    // passes give min(4, 3) = 3. The result is 0 if either is short.
    const int enough_for = std::min(EnergyControl::Cur_Energy / map.energy, Inventory::Inv->Auto_Battle / passes);
    choice.offer(enough_for, Game_Control::GC->Button_yellow);
    show_price();
}

void AutoBattles::clear_rewards() const {
    Game_Control& menu = *Game_Control::GC;
    // Stopped first, or the running reveal would go on playing cards that are hidden or destroyed
    // below.
    menu.auto_rewards_appear.stop();
    for (auto& card : cards) {
        if (!card->shown()) continue;
        card->hide();
        card->opacity = 0;
    }
    for (auto& artefact : menu.Auto_reward_artifact) artefact->destroy();
    menu.Auto_reward_artifact.clear();
}

// The list is taken by value because the task outlives the call that starts it; a reference would
// dangle after the first wait.
static Task<> reveal(Nodes cards) {
    for (auto& card : cards) {
        card->play();
        co_await seconds(0.1);
    }
}

void AutoBattles::prepare_next() const {
    Game_Control& menu = *Game_Control::GC;
    Nodes won;
    // The list keeps the order of kinds, with the artefacts behind them.
    std::ranges::copy_if(cards, std::back_inserter(won), &Node::shown, [](auto& card) -> Node& { return *card; });
    std::ranges::copy(menu.Auto_reward_artifact, std::back_inserter(won));
    if (!won.empty()) info->hide();  // they take its place
    menu.auto_rewards_appear.stop();
    menu.auto_rewards_appear = menu.start(reveal(std::move(won)));

    // Must come before the passes are written below, since it fills the same text through
    // show_price().
    offer();
    map.show_energy();
    // From ten thousand on these are written shorter than while the slider moves.
    passes_text->text = amount(*this, passes, false) + "/" + amount(*this, Inventory::Inv->Auto_Battle, false);
}

void SendData::AutoBattle_Part2() { normal_auto_battles().prepare_next(); }
void SendData::AutoBattle_Part2_Elite() { elite_auto_battles().prepare_next(); }

static void switch_box(const AutoBattles& battles) {
    const bool choose = battles.map.level_info->shown();
    battles.map.level_info->show(!choose);
    battles.map.auto_battles->show(choose);
    if (!choose) return;
    battles.offer();
    // Hidden info means that rewards still lie in its place. They stay when the panel is closed
    // and are cleared only when it is opened again.
    if (battles.info->shown()) return;
    battles.info->show();
    battles.clear_rewards();
}

void Game_Control::Switch_Panel_AutoBattle() { switch_box(normal_auto_battles()); }
void Game_Control::Switch_Panel_AutoBattle_Elite() { switch_box(elite_auto_battles()); }

void Game_Control::AutoBattlePass_Plus() { normal_auto_battles().choice.step(1); }
void Game_Control::AutoBattlePass_Minus() { normal_auto_battles().choice.step(-1); }
void Game_Control::AutoBattlePass_Plus_Elite() { elite_auto_battles().choice.step(1); }
void Game_Control::AutoBattlePass_Minus_Elite() { elite_auto_battles().choice.step(-1); }

// Only the price is written anew here; offer() would set the player's choice back.
void Game_Control::Slider_Auto_Change() { normal_auto_battles().show_price(); }
void Game_Control::Slider_Auto_Change_Elite() { elite_auto_battles().show_price(); }
