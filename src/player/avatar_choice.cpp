// The player chooses an avatar or a frame.
#include "engine/numbers.h"
#include "engine/text.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "player/select_avatar.h"

OPERATIONS(SelectAvatar, Select)

// Frames that aren't earned yet lie under a lock, which takes the tap.
void SelectAvatar::Select() {
    SendData& requests = *SendData::SD;
    // The chat list is asked before is_frame, so an entry of that list goes to the chat request
    // whatever its is_frame says.
    const bool of_chat = std::ranges::count(Game_Control::GC->All_ChatFrame, Ref<SelectAvatar>(this));
    requests.start(of_chat    ? requests.M_ChangeChatFrame(this)
                   : is_frame ? requests.M_ChangeAvatarFrame(this)
                              : requests.M_ChangeAvatar(this));
}

void allow_frame(int place, bool allowed) {
    Game_Control& menu = *Game_Control::GC;
    const Ref<SelectAvatar> frame = at(menu.All_AvatarFrame_list, place);
    if (!frame) return;
    frame->lock(!allowed);
    // Selected_Frame holds the number as text, so the type is converted before comparing. Only a
    // frame that is being worn and is now locked goes on to the lines below, which put frame 1 in
    // its place.
    if (allowed || Game_Control::Selected_Frame != std::to_string(frame->type)) return;
    Game_Control::Selected_Frame = "1";
    menu.show_frame();
}

// The part that the three requests share. It takes its parameters by value, because they have to
// last while the coroutine waits, and it returns the reply so that each caller can update what it
// shows.
static Task<Reply> choose(Ref<SelectAvatar> chosen, std::string method, std::vector<FormField> choice) {
    Blocked blocked;
    Reply reply = co_await post(ServerUrls::StatSetUrl, session_form(method, choice));
    if (reply) {
        // Not each chosen entry has a panel on its own node; without one there is nothing to
        // close.
        if (auto* panel = chosen->node()->get<Control_Panel>()) panel->close();
        Game_Control::GC->Sound_Click->sound->play();
    }
    co_return reply;
}

static std::vector<FormField> picture_of(const SelectAvatar& avatar) {
    // A picture named "a_12" is sent as "12", and one without "a_" as an empty name. Type 4 with
    // grade 2 gives the code "4_2".
    return {{"nameAvatar", after_first(avatar.Avatar_image->picture.name(), "a_").value_or("")},
            {"codeAvatar", formatted("{0}_{1}", avatar.type, avatar.grade)}};
}
static std::vector<FormField> number_of(const SelectAvatar& frame) { return {{"numberFrame", frame.type}}; }

// The answer names the avatar's picture.
Task<> SendData::M_ChangeAvatar(Ref<SelectAvatar> chosen) {
    const Reply reply =
        co_await choose(chosen, chosen->is_skin ? "m_ChangeAvatarSkin" : "m_ChangeAvatar", picture_of(*chosen));
    if (!reply) co_return;
    // What the server answered is kept, not the name that was sent.
    Game_Control::Selected_Avatar = reply.text;
    Game_Control::GC->show_avatar();
}

Task<> SendData::M_ChangeAvatarFrame(Ref<SelectAvatar> chosen) {
    const Reply reply = co_await choose(chosen, "m_ChangeAvatarFrame", number_of(*chosen));
    if (!reply) co_return;
    // The answer isn't read here: the number is already known from the chosen frame. It is set
    // only after success, so a refusal leaves the old frame in place.
    Game_Control::Selected_Frame = std::to_string(chosen->type);
    Game_Control::GC->show_frame();
}

Task<> SendData::M_ChangeChatFrame(Ref<SelectAvatar> chosen) {
    // The reply is dropped, since no selected chat frame is kept here.
    co_await choose(chosen, "m_ChangeChatFrame", number_of(*chosen));
}
