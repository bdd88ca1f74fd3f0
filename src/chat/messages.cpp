// Puts what was said into the rows of a channel.
#include "chat/chat.h"
#include "chat/chat_text_info.h"
#include "engine/numbers.h"
#include "menu/switch_button.h"

namespace {

using Rows = std::vector<Ref<Chat_text_info>>;

// New rows go to the front, since take_messages fills from the front: they are used up before any
// row that already shows a message. A copy that fails leaves fewer rows, which the caller allows
// for.
void add_rows(Rows& rows, Ref<Node> original, std::size_t count) {
    const Ref<Node> list = SwitchButton::PrevSelectedChat->TargetCanvas->child(0);
    for (; count > 0; --count)
        if (Node* row = copy(original, list)) rows.insert(rows.begin(), row->get<Chat_text_info>());
}

// New messages stand below all others. Once the list is full they take the rows of the oldest ones.
template <class Fill>
void take_messages(Rows& rows, Ref<Node> original, const std::string& answer, Fill fill) {
    constexpr std::size_t message_fields = 14;  // the last ones may be missing
    constexpr std::size_t most_rows = 200;
    SwitchButton& tab = *SwitchButton::PrevSelectedChat;
    Fields fields = split(answer, mark::dash);
    const auto newest = read_int(fields[0]);
    // The tab remembers the highest number it has taken, so an answer that comes twice, or late
    // after a newer one, changes nothing.
    if (!newest || *newest <= tab.chatLastID) return;
    tab.chatLastID = *newest;
    while (fields.size() % message_fields != 1) fields.emplace_back();
    // Field 0 is the newest number and messages start at field 1, hence the padding to one more
    // than a multiple of 14: 28 fields get one empty one, and 29 make two whole messages.
    std::vector<Fields> messages = records(fields, message_fields, 1);
    // A separator at the end leaves one empty field, which the padding turned into a whole empty
    // message.
    std::erase_if(messages, [](const Fields& message) { return message[0].empty(); });
    // With 195 rows and 10 messages, 5 rows are added, and the other 5 messages go into the oldest
    // rows. The subtraction is unsigned, so a list must not hold more than 200 rows.
    add_rows(rows, original, std::min(messages.size(), most_rows - rows.size()));
    // Keeps the last messages, as many as there are rows: of 230 for 200 rows the first 30 go. The
    // loop below relies on this, for it doesn't check for the end of the rows.
    if (messages.size() > rows.size()) messages.erase(messages.begin(), messages.end() - std::ssize(rows));

    auto row = rows.begin();
    for (const Fields& message : messages) {
        // A refused message uses up no row; the next message is tried on the same one.
        if (!std::invoke(fill, **row, message)) continue;
        (*row)->Father->set_sibling_index(std::ssize((*row)->Father->parent()->children()) - 1);
        ++row;
    }
    // Filled rows have moved to the end of the list on screen. Sorting by that place puts the
    // oldest in front again, where the next call looks for rows to reuse.
    std::ranges::sort(rows, {}, [](auto& one) { return one->Father->sibling_index(); });
}

// The place in a list that the player has scrolled to. What comes doesn't push it away.
class ReadingPlace {
public:
    explicit ReadingPlace(Ref<Node> list) : list(list), content(list->child(0)) {
        // The lowest line in view is the last to be taken for a new message.
        for (Node* line : content->children())
            if (line->shown() && height_of(*line) > -list->size().y / 2) row = line;
        if (row) height = height_of(*row);
    }
    bool at_end() const {
        const float position = list->scroll->position.y;
        // With 1000 to scroll, a position of 0.05 is 50 from the end, which counts as the end if
        // the remembered line is higher than 50. A list without lines counts too.
        return !row || (position < 0.3f && position * room() < row->size().y);
    }
    void go_on() const {
        // Has to come first: the line's new position and the room are both read from the finished
        // layout.
        content->lay_out();
        // Solves for the position that puts the line back at its old height. With height -100, the
        // line now at -300 and a room of 1000, the content belongs at 200, so the position is 0.5
        // - 0.2 = 0.3. Without room there is nothing to scroll, nor to divide by.
        if (row && room() > 0)
            list->scroll->position.y = std::clamp(0.5f - (height - row->position.y) / room(), 0.f, 1.f);
    }

private:
    float height_of(const Node& line) const { return content->position.y + line.position.y; }
    float room() const { return content->size().y - list->size().y; }

    Ref<Node> list, content, row;
    float height = 0;
};

}  // namespace

void Chat::show_messages(const std::string& answer, bool list_down) {
    if (CurrentChat == private_chats) return;
    const Ref<Node> list = SwitchButton::PrevSelectedChat->TargetCanvas;
    list->show();
    Not_loaded->hide();
    // Must be built before the answer is parsed, because parsing moves rows and so changes the
    // heights it remembers.
    const ReadingPlace place(list);
    const Fields fields = split(answer, mark::dash);
    const bool something_new = fields.size() > 1 && !fields[1].empty();
    if (answer == mark::dash) {
        if (CurrentChat == private_chat) hide_private_messages();
    } else if (CurrentChat == everybody) {
        ParseChatGlobal(answer);
    } else if (CurrentChat == guild) {
        ParseChatGuild(answer);
    } else {
        ParseChatPlayer(answer);
    }
    // Ages grow even when nothing was said, so the rows of all three lists are renewed before the
    // early return below.
    for (auto* rows : {&array_Chat_global, &array_Chat_guild, &array_Chat_another_player})
        for (auto& row : *rows) row->show_time();
    if (!list_down && !something_new) return;
    if (list_down || place.at_end()) {
        list->scroll->position.y = 0;
        list->scroll->stop();
    } else {
        place.go_on();
    }
}

void Chat::ParseChatGlobal(const std::string& dataLoad) {
    take_messages(array_Chat_global, Message_Prefab, dataLoad, [](Chat_text_info& row, const Fields& message) {
        return message[0] == "0" ? row.fill_with_news(std::string(message[3])) : row.fill(message);
    });
    _firstLaunch = false;
    CheckChatBlockAndUnblockMessage();
}

void Chat::ParseChatGuild(const std::string& dataLoad) {
    take_messages(array_Chat_guild, Message_Prefab, dataLoad, &Chat_text_info::fill);
}

void Chat::ParseChatPlayer(const std::string& dataLoad) {
    // Takes the message by value, so blanking a field changes a copy and not the list that is
    // being walked.
    take_messages(array_Chat_another_player, Private_Message_Prefab, dataLoad, [](Chat_text_info& row, Fields message) {
        message[10] = "";  // between two it is clear whom one answers
        return row.fill(message);
    });
}
