// Once a day the player has the labyrinth blessed or cursed. It earns him a contract, and a good or a bad name.
#include "engine/words.h"
#include "items/goods.h"
#include "items/item.h"
#include "items/item_list.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/levels.h"
#include "labyrinth/read_numbers.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "player/player_look.h"
#include "player/select_avatar.h"
#include "start/bundle_holder.h"

OPERATIONS(Labyrinth, M_ChangeReputation, M_GetRune)

// The main screen's point stays as long as another one shines behind it.
void Labyrinth::put_out(Ref<Node> red_point) const {
    const Game_Control& menu = *Game_Control::GC;
    // Hidden before the test, so that whichever of the two points goes out last takes the main
    // screen's point with it.
    red_point->hide();
    if (!Red_Point_LabRune->shown() && !menu.Red_Point_LabChange->shown()) menu.Red_Point_Lab->hide();
}

// The two buttons work only until the choice is made. After it the timer is switched on; before it
// the timer's flag is cleared and the buttons get their own words.
void Labyrinth::show_choice_of_day(bool chosen) {
    _lab_changes_map = chosen;
    enable(Button_BlessZone, !chosen);
    enable(Button_CurseZone, !chosen);
    if (chosen) return Game_Control::GC->SwitchLabChangesTimer(true);
    Game_Control::GC->showTimerLabChanges = false;
    Text_bless_zone_button->text = localized("Blessing_lab");
    Text_curse_zone_button->text = localized("Weakening_lab");
}

void Labyrinth::M_ChangeReputation(const std::string& value) {
    if (!Control_Panel::ignores_presses()) start(ChangeReputation(value));
}

// Nothing changes until the answer has come and could be read as numbers for the zones, so a
// failed request leaves the choice open. The value is taken as a copy because it must outlive the
// caller during the wait.
Task<> Labyrinth::ChangeReputation(std::string value) {
    Game_Control& menu = *Game_Control::GC;
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form("m_ChangeReputation").add("Choice", value));
    if (!reply) co_return;
    const auto changes = read_numbers(reply.text, ZoneLab.size());
    if (!changes) co_return ErrorList::CheckError("Error: labyrinth_unreadable");

    const bool blessing = value == "1";
    // Has to come before change_zones, which shows the sign of a blessing or curse only when
    // _lab_changes_map is set.
    show_choice_of_day(true);
    menu.empty_reward_panel();
    // The contract goes by the reputation before this choice, the same that CheckRewardForReput
    // used for the preview. Raising the reputation first could pay another one than was shown.
    award(*good_of_battle(contract_of_choice(blessing, menu.reputation)), 1);
    menu.open_reward_panel();
    menu.reputation = std::clamp(menu.reputation + (blessing ? 1 : -1), -most_reputation, most_reputation);
    CheckReputation();
    change_zones(*changes);
    put_out(menu.Red_Point_LabChange);
}

// Brings everything that shows the reputation into line with Game_Control's number, so it must be
// called after each change of it. At 0 neither particle effect shows. Frame 8 needs a good name
// and frame 9 an equally bad one.
void Labyrinth::CheckReputation() {
    const int reputation = Game_Control::GC->reputation;
    for (auto& back : Reputation_backs) show_reputation(back, reputation);
    show_reputation(BackgroundReputation_settings, reputation);
    BackgroundReputation_settings->picture = reputation_background(reputation);
    // Widened before abs, because the lowest int has no positive counterpart. The sign is left to
    // the slider and the particles.
    Text_reputation_slider->text = std::to_string(std::abs(std::int64_t(reputation)));
    Slider_Reputation->slider->set(static_cast<float>(reputation));
    ParticleForReput_Blue->show(reputation > 0);
    ParticleForReput_Red->show(reputation < 0);
    allow_frame(8, reputation >= reputation_for_a_frame);
    allow_frame(9, reputation <= -reputation_for_a_frame);
    CheckRewardForReput();
}

void Labyrinth::CheckRewardForReput() {
    const std::pair<Ref<Item>, bool> choices[] = {{Sprite_changeLab_1, false}, {Sprite_changeLab_2, true}};
    for (auto& [reward, blessing] : choices) {
        // A scene may leave out either picture.
        if (!reward) continue;
        reward->Id = contract_of_choice(blessing, Game_Control::GC->reputation);
        reward->Sprite_Item->picture = picture_of_good(reward->Id);
    }
}

void Labyrinth::M_GetRune() {
    if (!Control_Panel::ignores_presses() && !_rune_already_get) start(GetRune());
}

Task<> Labyrinth::GetRune() {
    Game_Control& menu = *Game_Control::GC;
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::LabyrinthUrl, session_form("m_GetRewardRune"));
    if (!reply) co_return;
    // Set only after the server has answered, so a failed request can be tried again; from then on
    // M_GetRune ignores the button.
    _rune_already_get = true;
    ButtonGetRune->material = icon_getlab_rune->material = menu.Grayscale;
    ButtonGetRune->takes_touches = false;
    put_out(Red_Point_LabRune);
    menu.empty_reward_panel();
    for (auto& [name, count] : read_item_list(reply.text)) {
        // Names that don't begin with Rune_, runes that aren't known and counts of 0 or less are
        // passed over, and the rest is still awarded.
        const Good* rune = name.starts_with("Rune_") ? good_of_battle(name) : nullptr;
        if (rune && count > 0) award(*rune, count);
    }
    menu.open_reward_panel();
}
