/*
 * Takes the card of a summoned leader from dealing to its open face. deal prepares it unseen, and
 * CheckSummonColor later lets the card with a given number arrive. A low card then shows its face
 * at once, while a higher one waits for a tap, after which ShowColorLeader turns it and reports to
 * Summon_Leader. Stars and is_new have to be set before the card arrives, because the later steps
 * go by them.
 */
#include "summon/leader_summon_link.h"

#include "heroes/hero_look.h"
#include "heroes/leader_records.h"
#include "menu/game_control.h"
#include "settings/music.h"
#include "summon/summon_leader.h"

OPERATIONS(Leader_Summon_Link, OpenColorLeader, ShowColorLeader, ShowParticleConvert)
OPERATIONS(Leader_Summon_Link_Root, CheckSummonColor)

namespace {

// Each number of stars has a light of its own, from two on.
void light_up(const Leader_Summon_Link& card, const std::set<int>& stars) {
    // The lights stand in the order of two to five stars, and own counts along with them. Lights
    // that are not in the set are put out, so {3, 4} leaves just blue and purple on.
    const Ref<Node> lights[] = {card.BackLightGreen, card.BackLightBlue, card.BackLightPurple, card.BackLightRed};
    for (int own = 2; auto& light : lights) light->show(stars.contains(own++));
}

void colour(const Leader_Summon_Link& card, int stars) {
    card.GradeEllipse->colour = Game_Control::GC->grade_colour(stars);
    card.BackEllipse->colour = Game_Control::GC->grade_back_colour(stars);
}

void turn(const Leader_Summon_Link& card, bool face_up) {
    card.Front->show(face_up);
    card.Back->show(!face_up);
}

}  // namespace

void Leader_Summon_Link::deal(const LeaderRecord& leader) {
    // Stopped first, so that a clip from the last summon can't go on changing the scale and
    // opacity set here.
    node()->stop_clip();
    node()->scale = {1, 1, 1};
    node()->opacity = 0;
    for (auto& later :
         {Smoke_BluePurple, Smoke_Red, Button_Leader, Sun_Shines, RedPoint, Resource_leader_convert, Particle_convert})
        later->hide();

    // Has to come before the calls below, since lies_face_down and hides_stars read it.
    Stars = grade_band(leader.grade);
    dress({.picture = Avater_leader,
           .frame = RamkaEllipse,
           .gold_frame = GoldRamka,
           .class_icon = Class_icon,
           .stars = Stars_icon,
           .pictures = "a_"},
          leader.type, leader.grade, leader.gold);
    turn(*this, !lies_face_down());
    // Three and four stars wear the colours of one star for now; five stars lie face down too but
    // keep their own.
    colour(*this, hides_stars() ? 1 : Stars);
    // Four stars light two lamps until the card is turned, and then ShowColorLeader leaves only
    // the fourth.
    light_up(*this, Stars == 4 ? std::set{3, 4} : std::set{Stars});
    if (hides_stars()) Back->play();
}

void Leader_Summon_Link::ActivateSummonColorEvent() {
    node()->play("leader_arrives");
    Music::play_sound(lies_face_down() ? SummonBluePurpleCard : SummonWoosh);
    // A face-up card ends here. For the others the red point waits until they are turned.
    if (!lies_face_down()) return RedPoint->show(is_new);
    (Stars == 5 ? Smoke_Red : Smoke_BluePurple)->show();
    Button_Leader->show();
}

void Leader_Summon_Link::OpenColorLeader() {
    Button_Leader->hide();
    Music::play_sound(OpenBluePurpleCard);
    node()->play(Stars == 5 ? "an_open_leader_Red" : "an_open_leader_BluePurple");
}

void Leader_Summon_Link::ShowColorLeader() {
    turn(*this, true);
    colour(*this, Stars);
    light_up(*this, {Stars});
    Sun_Shines->show();
    RedPoint->show(is_new);
    start(Summon_Leader::SL->CheckCanExit(this));
}

void Leader_Summon_Link::ShowParticleConvert() {
    Particle_convert->show();
    Resource_leader_convert->show();
}

void Leader_Summon_Link_Root::CheckSummonColor(int value) {
    // The clip counts from 1 and the list from 0; a number without a card does nothing.
    if (const auto card = at(Summon_Leader::SL->Array_leader, value - 1)) card->ActivateSummonColorEvent();
}
