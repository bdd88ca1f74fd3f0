/*
 * Carries a running game over into a new day without loading it anew. begin_new_day takes what the
 * server told of the day and leads through the parts one by one: counters go back to their daily
 * values, buttons and red points wake up, and windows showing yesterday's boss or store are
 * closed. Some steps are awaited, while others are started on the side so that the rest needn't
 * wait for them. The number of days passed decides how much of the month cards is used up, whether
 * the daily streak holds and whether the weekly quests begin anew.
 */
#include "quests/new_day.h"

#include "arena/arena_reward.h"
#include "battle/battle_types.h"
#include "boss/bosses.h"
#include "dungeon/dungeon_control.h"
#include "engine/numbers.h"
#include "engine/words.h"
#include "formations/formations.h"
#include "friends/friends.h"
#include "guild/guild.h"
#include "heroes/skin_control.h"
#include "labyrinth/labyrinth.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "player/energy_control.h"
#include "player/select_avatar.h"
#include "quests/check_new_day.h"
#include "quests/every_day.h"
#include "quests/quest.h"
#include "quests/quest_numbers.h"
#include "settings/composed_texts.h"
#include "shop/iap_control.h"
#include "shop/rewarded_ads.h"
#include "shop/store.h"
#include "shop/vip_levels.h"
#include "story/tutorial.h"
#include "summon/chest_keys.h"
#include "trials/trial.h"

namespace {

Game_Control& menu() { return *Game_Control::GC; }

void show(std::initializer_list<Ref<Node>> nodes) {
    for (Ref<Node> node : nodes) node->show();
}

// Member pointers let one loop serve both cards; background is the card's place in BackgroundGold.
struct MonthCard {
    int IAP_Control::*days;
    Ref<Node> IAP_Control::*days_text, IAP_Control::*button, IAP_Control::*vip_text, IAP_Control::*active_text;
    int background;
};
constexpr MonthCard month_cards[] = {
    {&IAP_Control::_daysCardMonthDays_Basic, &IAP_Control::Text_daysLeftCardBasic, &IAP_Control::Button_MonthBasic,
     &IAP_Control::Text_monthCardVip, &IAP_Control::Text_CardActiveBasic, 6},
    {&IAP_Control::_daysCardMonthDays_Premium, &IAP_Control::Text_daysLeftCardPremium,
     &IAP_Control::Button_MonthPremium, &IAP_Control::Text_monthCardPremVip, &IAP_Control::Text_CardActivePremium, 7},
};

void tell_days_left() {
    const auto& shop = *IAP_Control::IAPC;
    for (auto& card : month_cards) {
        // Runs again whenever the texts are composed, so it works from the stored days alone. A
        // card that has run out gets an empty text.
        const int days = shop.*card.days;
        (shop.*card.days_text)->text = days > 0 ? localized("DaysLeft", days) : "";
    }
}
ENGINE_AT_START(composed_texts().push_back(tell_days_left);)

void use_up_month_cards(int days_passed) {
    auto& shop = *IAP_Control::IAPC;
    // Today's crystals come by mail.
    if (std::ranges::any_of(month_cards, [&](auto& card) { return shop.*card.days > 0; })) {
        menu().Red_Point_Mail->show();
        menu().start(SendData::SD->CheckMail());
    }
    for (auto& card : month_cards) {
        int& days = shop.*card.days;
        // A card that wasn't running is left alone; only one that runs out now gets its button
        // back.
        if (days <= 0) continue;
        // After a long absence more days may have passed than were left: 3 left and 5 passed gives
        // 0, not -2.
        days = std::max(difference(days, days_passed), 0);
        if (days > 0) continue;
        show({shop.*card.button, shop.*card.vip_text});
        at(shop.BackgroundGold, card.background)->colour = white;
        (shop.*card.active_text)->hide();
    }
    tell_days_left();
}

void renew_advertisements_and_store() {
    auto& ads = *RewardedAds::RA;
    ads.RewardCount_crystal = ads.RewardCount_gold = ads.RewardCount_exp = ads.RewardCount_soul = 0;
    auto& store = *Store::ST;
    store.StoreRefresh1 = store.StoreRefresh2 = store.StoreRefresh3 = store.StoreRefresh4 = 0;
    ads.CheckCanCollectBonusAds();
}

void renew_arena_rewards(const NewDay& day) {
    Game_Control::ArenaTry = 0;
    if (Game_Control::Rank_Arena > 0) {
        enable(menu().Button_GetRewardRank, true);
        show({menu().Red_Point_Arena, menu().Red_Point_Arena_rank_reward});
    }
    // The reward comes as text and is shown as such. Empty or unreadable text counts as 0 and
    // offers nothing.
    if (read_int(day.arena_reward).value_or(0) > 0) {
        Arena_reward::AR->Text_RewardCrystalArena->text = day.arena_reward;
        enable(Arena_reward::AR->Button_GetRewardArena, true);
        show({menu().Red_Point_Arena, menu().Red_Point_ArenaButtonReward});
    }
    const bool has_seen_opponents = Arena_reward::PositionTop != 0;
    // Started, not awaited, so the other renewals go on meanwhile.
    if (has_seen_opponents) SendData::SD->start(SendData::SD->RefreshEnemyQuietly());
}

// Some frames belong to a single player of the server, from day to day to another. The day tells of one of them.
void pass_on_champions_frame(const std::string& owner) {
    constexpr int place = 4;
    // The outcome is passed on either way, so a player who had the frame yesterday and isn't named
    // today gets false.
    allow_frame(place, owner == std::to_string(Game_Control::Player_ID));
    menu().start(pass_on_frames_of_the_first());
}

Task<> renew_trials() {
    auto& trials = *Trial::TR;
    if (menu().Panel_Trial->shown()) trials.Panel_TrialBattlePreview->hide();
    if (Trial::SelectedTrial < 0) co_return;
    // SelectedTrial counts from 1, so trial 3 is at place 2.
    if (auto selected = at(trials.TrialComp, Trial::SelectedTrial - 1)) selected->TrialCircleSelect->hide();
    // The full number of tries is shown at once, before the wait for the server's list.
    for (auto& trial : trials.TrialComp) trial->Text_Trial_try->text = "2";
    co_await LoadData::LD->LoadTrialsQuietly();
}

// Yesterday's boss is gone, so its screen closes, with the windows over it and the heroes who were to fight it.
void leave_boss() {
    leave_formation(boss_battle);
    const auto& boss = *Bosses::BO;
    for (auto& part : {boss.Panel_Boss_leader, boss.Panel_Boss_reward, boss.Button_PurchaseTryBoss, menu().Panel_Boss})
        Control_Panel::close_around(part);
}

// No panel closes while another one does.
Task<> close_when_possible(Ref<Node> panel, Ref<Control_Panel> button) {
    while (panel->shown() && Control_Panel::ignores_presses()) co_await next_frame();
    // Looked at again because the panel may have been closed by other means during the wait.
    if (panel->shown()) button->ClosePanel();
}

Task<> leave_store() {
    // Set before the first wait, so the store already counts as not loaded while its windows are
    // still open.
    Store::is_loaded = false;
    co_await close_when_possible(menu().Panel_StoreRefresh, menu().Button_CloseStoreRefresh);
    // The bag's info window is closed only along with the store; without the store in view it
    // stays open.
    if (!menu().Panel_Store->shown()) co_return;
    co_await close_when_possible(menu().Panel_Info_Bag, menu().Button_CloseInfoBag);
    co_await close_when_possible(menu().Panel_Store, menu().Button_BackStore);
}

void renew_daily_gifts() {
    auto& gifts = *EveryDay::ED;
    show({menu().Red_Point_EveryDay, menu().Red_Point_EveryDayButton});
    enable(gifts.Button_Get, true);
    // Player_Day stays as it is: take_gift has moved it on already, and a gift that wasn't claimed
    // yesterday is still the next one.
    gifts._alreadyGet = menu().showTimerEveryDayReward = false;
    menu().Text_button_GetEveryDay->text = localized("Receive");
    // Past 7 the first week is over, and its button and red points must stay as they are.
    if (gifts.Player_Day7Gift > 7) return;
    show({gifts.Red_Point_7Day, gifts.Red_Point_7DayGetGift});
    enable(gifts.Button_Get7Day, true);
    gifts._alreadyGet7Day = menu().showTimer7DayReward = false;
    gifts.Text_button_Get7DayReward->text = localized("Receive");
}

Task<> renew_hearts() {
    Game_Control::DayHearths = 0;
    Friends::count_hearts_of_the_day();
    // The list is loaded again only while it is in view.
    if (menu().Scroll_View_Friends->active()) co_await Friends::FR->load_quietly(Friends::friends);
}

void renew_quests(const std::vector<Ref<Quest>>& quests) {
    for (auto& quest : quests) {
        if (!quest) continue;
        // The list fades in only what it shows, and a claimed quest was hidden.
        if (!quest->node()->shown()) quest->CV->opacity = 1;
        quest->node()->show();
        // Only the progress starts over. NeedValue and the stored rewards stay, so the goals are
        // the same as the day before.
        quest->show_progress(0);
        quest->_already_getreward = false;
        if (quest->Button_RewardQuest->takes_touches) enable(quest->Button_RewardQuest, false);
    }
}

void renew_dungeon() {
    DungeonControl& dungeon = *DungeonControl::DC;
    dungeon.Dung_try_purchase = 0;
    dungeon.show_lamp_price();
}

void renew_vip_points() {
    auto& shop = *IAP_Control::IAPC;
    // The timer's flag is cleared along with the claim's, before the button gets its own text
    // back.
    menu().showTimerVipFreePoints = shop.already_freeVipToday = false;
    shop.Button_GetFreeVipPoints->button_on = true;
    enable(shop.Button_GetFreeVipPoints, true);
    show({shop.Red_Point_VIP_Daily, shop.Red_Point_FreeVipRoot});
    // This mark follows the button, so it is hidden when the button isn't shown.
    shop.Red_Point_FreeVipRoot2->show(shop.Button_GetFreeVipPoints->shown());
    shop.Text_GetFreeVipPoints->text = localized("DailyBonus");
}

void renew_guild_skill() {
    auto& guild = *Guild::GLD;
    auto& shop = *IAP_Control::IAPC;
    guild._VipTreeUpgrade = false;
    menu().Text_GetFreeTreeSkill->text = localized("FreeUpgrade");
    enable(shop.Button_GetFreeTreeSkill, true);
    shop.Red_Point_VIP_FreeTree->show();
    // The timers are switched off only for a player who has the tree open and a VIP level high
    // enough for the free skill.
    if (guild.Panel_Guild_Tree->shown() && shop.CurrentVipLevel >= vip_of_free_skill)
        menu().showTimerNewDay = menu().showTimerGuildFreeTree = false;
}

void renew_labyrinth(const NewDay& day) {
    auto& labyrinth = *Labyrinth::Lab;
    labyrinth.show_choice_of_day(false);
    labyrinth.CheckRewardForReput();
    // A labyrinth that hasn't been loaded gets an empty list instead of the day's zones.
    labyrinth.change_zones(labyrinth.lab_is_loaded ? std::span(day.zones) : std::span<const int>());
    labyrinth.Try_Enter = 3;
    labyrinth.changedMap = 0;
    labyrinth._rune_already_get = false;
    labyrinth.ButtonGetRune->material = labyrinth.icon_getlab_rune->material = "";
    labyrinth.ButtonGetRune->takes_touches = true;
    labyrinth.Red_Point_LabRune->show();
    // The marks on the way to the labyrinth appear only if its button can be pressed.
    if (Tutorial::TUT->Button_Open_Labyrinth->interactable) show({menu().Red_Point_Lab, menu().Red_Point_LabChange});
}

void change_skin_offers(const NewDay& day) {
    auto& offers = *Skin_Control::SC;
    for (std::size_t i = 0; i < day.skins.size(); ++i) {
        offers.Sale_type[i] = day.skins[i].type;
        offers.Sale_grade[i] = day.skins[i].grade;
        offers.Sale_Number[i] = day.skins[i].number;
    }
    // Yesterday's sales are forgotten before the new offers are drawn, or a new skin could inherit
    // the sold mark of the one that had its place.
    offers.Sale_Sold.fill(0);
    offers.ShowSkinsSale();
}

void renew_boss() {
    auto& boss = *Bosses::BO;
    // Must come before best_damage is cleared below, as it asks about yesterday's fight.
    if (boss.best_damage > 0) menu().Red_Point_BossGlobal->show();  // gifts wait for whoever hurt yesterday's
    boss._get_reward = false;
    boss.best_damage = 0;
    // Not 0 but a value of its own, which sets damage not yet told apart from a plain number.
    boss.prev_damage = Bosses::damage_untold;
    boss.try_number = 3;
    boss.try_purchase = 0;
    boss.show_tries();
}

// The same pattern as for the month cards: one row of member pointers for each key.
struct ForeverKey {
    int IAP_Control::*owned, IAP_Control::*taken;
    Ref<Node> IAP_Control::*button, IAP_Control::*red_point;
};
constexpr ForeverKey forever_keys[] = {
    {&IAP_Control::forever_open_key_2, &IAP_Control::forever_get_key_2, &IAP_Control::Button_getReward_key_2,
     &IAP_Control::Red_Point_key_2},
    {&IAP_Control::forever_open_key_3, &IAP_Control::forever_get_key_3, &IAP_Control::Button_getReward_key_3,
     &IAP_Control::Red_Point_key_3},
};

void renew_forever_keys() {
    auto& shop = *IAP_Control::IAPC;
    for (auto& key : forever_keys) {
        // Exactly 1 means owned; with another value the key's button and marks are left untouched.
        if (shop.*key.owned != 1) continue;
        shop.*key.taken = 0;
        (shop.*key.button)->button_on = true;
        enable(shop.*key.button, true);
        show({shop.Red_Point_previelegue, shop.Red_Point_forever_root, shop.*key.red_point});
    }
}

}  // namespace

// The day is taken by value because the coroutine pauses several times and still reads it
// afterwards, for the labyrinth and the skins. CheckNewDay::TodayDay must hold the new day by
// then, as the weekly quests depend on it.
Task<> begin_new_day(NewDay day) {
    use_up_month_cards(day.days_passed);
    menu().timer_showTextStoreTime = day.seconds_left;
    renew_advertisements_and_store();
    Trial::TR->Class_root->hide();
    Trial::TR->Scroll_Trial_right->hide();
    renew_arena_rewards(day);
    pass_on_champions_frame(day.frame_owner);
    co_await renew_trials();
    menu().CheckCostArena();
    leave_boss();
    // Not awaited: it may have to wait until other panels have finished, and the renewals below
    // shouldn't hang on that.
    menu().start(leave_store());
    renew_daily_gifts();
    menu().QuestCheckAchievement(achievement::daily_streak, day.days_passed <= 1);  // a missed day begins it anew
    co_await renew_hearts();
    RewardedAds::RA->LoadAd();
    offer_free_summon(true);
    renew_quests(menu().All_quest_Daily);
    // Day 7 becomes 0, so the quests' week begins on it. On day 3, three days passed reach back
    // just to day 7 and the weekly quests stay; four reach into the week before and renew them. On
    // day 7 itself one day passed is enough.
    const int days_since_sunday = CheckNewDay::TodayDay % 7;
    if (day.days_passed > days_since_sunday) renew_quests(menu().All_quest_Weekly);
    renew_dungeon();
    // Sorted only now, after the streak and both lists of quests have changed.
    menu().QuestCheckAchievementSort();
    renew_vip_points();
    renew_guild_skill();
    renew_labyrinth(day);
    change_skin_offers(day);
    renew_boss();
    renew_forever_keys();
}
