// Upgrades an artefact step by step until it has the level that was chosen, the gold is spent, or the player stops it.
#include "collection/collection.h"
#include "engine/words.h"
#include "heroes/experience_table.h"
#include "heroes/unit.h"
#include "items/artefact_info.h"
#include "items/artefact_look.h"
#include "items/artefact_upgrade.h"
#include "items/artefacts.h"
#include "items/hero_equipment.h"
#include "items/worn_artefacts.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "quests/quest_numbers.h"
#include "story/story.h"

OPERATIONS(SendData, M_UpgradeArtifact, CancelUpgrade)

namespace {

// No level can be chosen meanwhile: the cover keeps fingers off, and holds the button that stops.
struct Upgrading {
    Ref<Node> cover = Game_Control::GC->BlockUpgradeItem;
    // show_targets asks whether this cover is shown, so the window has to be drawn again after it
    // comes up and after it goes, or the levels keep their old state.
    Upgrading() {
        cover->show();
        enable(Game_Control::GC->Button_Artefact_CancelUpgrade, true, Picture("Button_red"));
    }
    // Runs however upgrade_on ends, a break included, so the cover can't be left over the window.
    ~Upgrading() { cover->hide(); }
};

// What the server answers to one try: the gold now left, not the price, and the level now reached.
// The bonus keeps type 0 unless the level opens one.
struct Attempt {
    int gold = 0, level = 0;
    Artefact::Bonus bonus;
};

// Which of the artefact's bonuses a level opens; none with most levels.
std::optional<int> opened_bonus(const Item& artefact, int level) {
    // Level 8 gives 2, the second bonus, at index 1, if the rarity allows two. Level 0 also
    // divides by four, hence the test for more than 0 below.
    const int bonuses = level / 4;
    const bool opens = level != artefact.art_upgrade && level % 4 == 0 && bonuses <= most_bonuses(artefact.art_rarity);
    return opens && bonuses > 0 ? std::optional(bonuses - 1) : std::nullopt;
}

// Parts 0 and 1 are needed in each answer, parts 2 and 3 only when the level opens a bonus. None
// tells upgrade_on to stop with the artefact as it was.
std::optional<Attempt> read_attempt(const Item& artefact, const std::string& answer) {
    Attempt attempt;
    const Fields fields = split(answer, mark::dash);
    if (!take_fields(fields, {{0, attempt.gold}, {1, attempt.level}})) return {};
    if (attempt.level < 0 || attempt.level > highest_upgrade) return {};
    if (opened_bonus(artefact, attempt.level) &&
        !take_fields(fields, {{2, attempt.bonus.type}, {3, attempt.bonus.value}}))
        return {};
    if (attempt.bonus.type < 0) return {};
    return attempt;
}

void raise(Item& artefact, const Attempt& attempt) {
    // Has to run before art_upgrade is set: once the item has the new level, opened_bonus finds no
    // change and the bonus would be lost.
    if (const auto bonus = opened_bonus(artefact, attempt.level)) {
        artefact.*type_upgrade[*bonus] = attempt.bonus.type;
        artefact.*value_upgrade[*bonus] = attempt.bonus.value;
    }
    artefact.art_upgrade = attempt.level;
    // Counted from the basic value each time, so upgrades add up evenly and don't compound.
    artefact.current_art_value = upgraded_value(artefact.basic_art_value, attempt.level);
    show_artefact(artefact, view_of(artefact));
}

// The artefact and its wearer change at once; what the player sees of it comes with the outcome.
void take_attempt(Item& artefact, const Attempt& attempt) {
    // A failed try costs gold too, so this comes before the level is compared.
    Game_Control::Gold = attempt.gold;
    Game_Control::GC->show_gold();
    if (attempt.level == artefact.art_upgrade) return;
    raise(artefact, attempt);
    // The wearer's stats were counted with the old value; an artefact in the bag has no wearer to
    // recount.
    if (artefact.UnitArtEquip) count_artefact_stats(*artefact.UnitArtEquip);
}

void show_success(Item& artefact) {
    Game_Control& menu = *Game_Control::GC;
    if (const Ref<Unit> wearer = artefact.UnitArtEquip) {
        show_new_equipment(*wearer, false);
        // The tutorial's step changes here, in the middle of the loop; UpgradeArtifactRequest
        // notices it afterwards.
        Story::move_on({{upgrade_lesson, upgrade_lesson + 1}});
    } else {
        show_bag_artefact(artefact);
        show_artefact_uses(artefact);
        menu.CheckBestArtefact(false);
        Collection::CO->CheckReadyToCollectArt();
    }
    // Rarities 2 to 4 have achievements in a row: rarity 3 counts for green_upgrades + 1.
    if (artefact.art_rarity >= 2 && artefact.art_rarity <= 4)
        menu.QuestCheckAchievement(achievement::green_upgrades + artefact.art_rarity - 2, 1);
}

void show_opened_bonus(const Artefact::Bonus& bonus) {
    const Game_Control& menu = *Game_Control::GC;
    menu.Effect_BonusArtUpgrade->show(bonus.type != 0);
    menu.icon_bonusArtUpgrade->picture = menu.icon_stats[bonus.type - 1];
    menu.Text_Info_BonusArtUpgrade->text = localized("Bonus_art_" + std::to_string(bonus.type), bonus.value);
}

// The player waits a second for the outcome, and has time to read a new bonus.
Task<> show_outcome(Ref<Item> artefact, bool success, Artefact::Bonus bonus) {
    Game_Control& menu = *Game_Control::GC;
    menu.Text_Info_UpgradeWindow->text.clear();
    menu.Slider_upgradeArt->play(success ? "an_UpgradeArtSuccess" : "");
    show_opened_bonus(bonus);
    if (success && Story::TutorialStep == upgrade_lesson) Story::ST->Tutorial_Show_Click_Artefact_upgrade2->hide();
    co_await seconds(1);
    menu.Text_Info_UpgradeWindow->text = localized(success ? "upgrade_succeeded" : "upgrade_failed");
    Game_Control::GC->play_sound(success ? MenuSound::upgraded : MenuSound::upgrade_failed);
    // With the second above, a try that brings a bonus is shown for 3 seconds, another for 1.45.
    co_await seconds(bonus.type ? 2 : 0.45);
    menu.Effect_BonusArtUpgrade->hide();
    // The artefact is tested again, since it may have gone during the waits.
    if (success && artefact) show_success(*artefact);
    // Daily and weekly quests count failed tries as well, unlike the achievement in show_success.
    menu.QuestCheckDaily(quest::artefact_upgrades, 1);
    menu.QuestCheckWeekly(quest::artefact_upgrades, 1);
    menu.QuestCheckAchievementSort();
}

bool goes_on(const Item& artefact) {
    const Game_Control& menu = *Game_Control::GC;
    // With 7 as the target, a try that fails at 5 is followed by another, and reaching 7 ends the
    // run.
    return menu._autoUpgradeArt && artefact.art_upgrade < menu.typeArtefactUpgrade &&
           Game_Control::Gold >= at(ExperienceTable::ET->CostUpgradeArtefact, artefact.art_upgrade);
}

Task<> upgrade_on(Ref<Item> artefact, bool from_inv) {
    Game_Control& menu = *Game_Control::GC;
    const Upgrading upgrading;
    // Drawn again under the cover, so that the targets turn grey.
    menu.CheckCostUpgradeArtefact(from_inv);
    // The first try is made without asking goes_on, so a target at or below the present level
    // still gets one try.
    do {
        const Reply reply =
            co_await post(ServerUrls::StatSetUrl, session_form("m_upgradeArtifact").add("ArtId", artefact->Id));
        // The artefact may be gone once the answer arrives, so it is tested before it is read.
        const auto attempt = reply && artefact ? read_attempt(*artefact, reply.text) : std::nullopt;
        if (!attempt) break;
        // Compared before take_attempt, which makes both levels equal.
        const bool success = attempt->level != artefact->art_upgrade;
        take_attempt(*artefact, *attempt);
        co_await show_outcome(artefact, success, attempt->bonus);
        if (artefact) menu.CheckCostUpgradeArtefact(from_inv);
    } while (artefact && goes_on(*artefact));
}

}  // namespace

void SendData::M_UpgradeArtifact() {
    if (!Control_Panel::ignores_presses()) start(UpgradeArtifactRequest());
}

void SendData::CancelUpgrade() {
    // The try under way is still finished and shown; the loop asks for this flag only after the
    // outcome.
    Game_Control::GC->_autoUpgradeArt = false;
    enable(Game_Control::GC->Button_Artefact_CancelUpgrade, false);
}

Task<> SendData::UpgradeArtifactRequest() {
    Game_Control& menu = *Game_Control::GC;
    // Settled once, before the waits, so that later redraws look in the same place even if panels
    // change meanwhile.
    const bool from_inv = menu.Panel_Info_Bag->shown();
    const Ref<Item> artefact = artefact_to_upgrade(from_inv);
    if (!artefact) co_return;
    // Remembered now, because a success moves the tutorial on before the end of this method
    // compares the step.
    const bool lesson = Story::TutorialStep == upgrade_lesson;
    menu._autoUpgradeArt = true;
    co_await upgrade_on(artefact, from_inv);
    menu._autoUpgradeArt = false;
    if (artefact) {
        // The cover is gone by now, so this drawing opens the targets again.
        menu.CheckCostUpgradeArtefact(from_inv);
        aim_at_next_level(*artefact);
    }
    // The tutorial goes on at the hero's panel.
    if (lesson && Story::TutorialStep != upgrade_lesson) Control_Panel::close_around(menu.Panel_Artefacts_Info);
}
