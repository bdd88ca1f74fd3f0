// The list of servers, the latest played first, and the choice of another one.
#include "chat/relative_time.h"
#include "engine/text.h"
#include "engine/touch.h"
#include "engine/words.h"
#include "menu/control_panel.h"
#include "menu/filling.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "player/player_look.h"
#include "start/server_select.h"

// Runs while the program's statics are set up, and the bool exists just to carry it. From then on
// the panel's name leads to this preparation, which starts the reading of the list and returns
// true without waiting for the answer.
static const bool list_is_read = [] {
    panel_preparations()["Panel_Change_Server"] = [](Control_Panel& button) {
        return button.start(LoadData::LD->CheckServers()), true;
    };
    return true;
}();

static Ref<Server_select> add_server(int number) {
    auto& menu = *Game_Control::GC;
    Ref<Node> item = copy(menu.Server_Prefab, menu.Content_Server);
    Ref<Server_select> server = item->get<Server_select>();
    server->Server_number = number;
    Ref<Control_Panel> opener = item->get<Control_Panel>();
    // Every entry opens the same panel of confirmation, so the target is set on the copy.
    opener->Target = menu.Panel_SelectNewServer;
    if (number == ServerUrls::ActiveServer) item->picture = menu.Sprite_Icon_normal;
    return server;
}

Task<> LoadData::CheckServers() {
    constexpr int most = 500;  // that a list of cards can sensibly hold
    Blocked blocked;
    const Filling filling(Game_Control::GC->Content_Server);
    Reply reply = co_await post(ServerUrls::ViewerStatGetUrl, viewer_form("m_playerOtherServer_New"));
    // The part before the mark is the highest server number. An unreadable, negative or too large
    // number ends the task before the list is touched, so a damaged answer can't make it copy
    // cards without end.
    auto newest = read_int(before_first(reply.text, mark::close_up).value_or(""));
    if (!reply || !newest || *newest < 0 || *newest >= most) co_return;

    auto& servers = Game_Control::GC->All_Servers;
    // Adds just the missing entries. With servers 0 to 2 listed and 4 as the newest, 3 and 4 are
    // added; opening the panel again adds none. This relies on entries not being removed, since
    // the size serves as the next number.
    for (int number = int(servers.size()); number <= *newest; ++number) servers.push_back(add_server(number));
    Server_select::LastServer = *newest;
    for (auto& server : servers) {
        const int number = server->Server_number;
        // The names of old entries are written again too, because the server that was the newest
        // last time has to lose that label.
        server->Text_server_name->text =
            (number == *newest ? localized("serv_new") + "\n" : "") + localized("serv_number", number);
    }
    // Has to come before the sorting, which uses the login times that it fills in.
    ParseServerList(reply.text);
    // The latest login comes first, and equal times put the higher number first. With logins of
    // 900 on server 2, 500 on server 7 and zero on 8 and 9, the order is 2, 7, 9, 8.
    std::ranges::stable_sort(servers, std::greater(),
                             [](auto& server) { return std::pair(server->timeLogin, server->Server_number); });
    // Sorting the list doesn't move the cards on the screen; their place among their siblings
    // does.
    for (int place = 0; auto& server : servers) server->node()->set_sibling_index(place++);
}

void LoadData::ParseServerList(const std::string& answer) {
    for (auto& character : records(split(after_first(answer, mark::close_up).value_or(""), mark::dash), 6)) {
        auto number = read_int(character[0]), last_login = read_int(character[3]), reputation = read_int(character[5]);
        // A record with an unreadable number is passed over, and the others are still shown.
        if (!number || !last_login || !reputation) continue;
        for (auto& server : Game_Control::GC->All_Servers) {
            // Searched by number and not by place, because an earlier opening of the panel has
            // left the list in order of login.
            if (server->Server_number != *number) continue;
            server->AvatarBack->show();
            server->AvatarImage->show();
            server->Text_server_name->align = Look::right;
            server->Text_level->text = character[1];
            server->timeLogin = *last_login;
            server->Text_last_login->text = UnixRelativeTime::ToRelative(std::string(character[3]));
            show_player(server->AvatarImage, server->RamkaImage, server->Reputation_back, character[2], character[4],
                        *reputation);
        }
    }
}

void Server_select::OpenPanelNewServer() {
    // The active server's own card does nothing, and neither does a tap during a panel's animation
    // or with several fingers.
    if (Control_Panel::is_anim || fingers.count() > 1 || Server_number == ServerUrls::ActiveServer) return;
    // Login::EnterNewServer switches to this number when the player confirms, so it has to be set
    // before the panel opens.
    SelectNewServer = Server_number;
    auto& menu = *Game_Control::GC;
    // A login time other than zero means that he has a game there, and the question is then about
    // continuing it instead of beginning a new one.
    menu.Text_info_selectNewServer->text =
        localized(timeLogin ? "serv_continue_select" : "serv_new_select", SelectNewServer);
    node()->get<Control_Panel>()->OpenPanel();
}

OPERATIONS(Server_select, OpenPanelNewServer)
