// The chat: what the player and the made-up people say, and his private chats. People talk whenever he looks.
#include "server/chat.h"

#include "engine/dates.h"
#include "engine/text.h"
#include "server/profiles.h"
#include "server/small_talk.h"

namespace practice {

namespace {

// Answers the game's chat requests from one list, world.chat, in which the messages of all
// channels stand in the order of their ids; a Channel tells which of them belong together. Nobody
// talks in the background. A request first brings in the reply that is due, then the talk of the
// time since the last message, then the player's own text, and at last reads out what the game
// doesn't know yet. New messages go through say, which numbers them and drops old ones.
constexpr Refusal no_guild{"Error: 005"};

// The newest message outlives the trimming in say, so the ids keep growing and none comes twice.
int next_id(const World& world) { return world.chat.empty() ? 1 : world.chat.back().id + 1; }

// --- Who reads what ---

enum { everybody = 1, guild, private_chats, private_chat };  // how forms name them

// Without a partner it is an open channel, and there guild 0 stands for everybody.
struct Channel {
    int guild = 0, reader = 0, partner = 0;  // the last two of a private chat
};

bool holds(const Channel& channel, const Message& message) {
    // Private messages can carry guild 0 as well, so without the look at their receiver they would
    // show up in everybody's channel.
    if (!channel.partner) return !message.to && message.guild == channel.guild;
    // Both directions belong to the same chat, whichever of the two is the reader.
    return (message.to == channel.partner && message.writer.id == channel.reader) ||
           (message.to == channel.reader && message.writer.id == channel.partner);
}

// Searches from the end for the newest message. The pointer leads into world.chat, so don't use it
// after say has changed the list.
const Message* last_of(const World& world, const Channel& channel) {
    const auto last =
        std::ranges::find_if(world.chat.rbegin(), world.chat.rend(), [&](auto& one) { return holds(channel, one); });
    return last == world.chat.rend() ? nullptr : &*last;
}

// An id without a rank, for which rank_of gives 0, is looked up by listed_person.
Person partner_of(const Account& account, int id) {
    const int rank = rank_of(id);
    return rank ? neighbour(account, rank) : listed_person(account, id);
}

// One talk for each partner: a known one comes back with what was seen in it. A later call may add
// to the list and move its talks, so don't keep the reference.
Talk& open_talk(Account& account, const Person& partner) {
    auto& open = account.town.talks.open;
    const auto known = std::ranges::find_if(open, [&](const Talk& talk) { return talk.with.id == partner.id; });
    return known == open.end() ? open.emplace_back(Talk{partner}) : *known;
}

Channel channel_of(Account& account, const Fields& fields, int type) {
    const int own_guild = account.town.membership.guild;
    // Without this refusal a player with no guild would get channel 0, which is everybody's.
    if (type == guild && !own_guild) throw no_guild;
    if (type == private_chat)
        return {.reader = account.id, .partner = partner_of(account, fields.number("targetId")).id};
    return {.guild = type == guild ? own_guild : 0};
}

// --- What made-up people say ---

const Guild* find_guild(const World& world, int id) {
    const auto found = std::ranges::find(world.guilds, id, &Guild::id);
    // The callers take null as a channel without a guild.
    return found == world.guilds.end() ? nullptr : &*found;
}

// Those who talk there: everybody, or the guild's members. Whom the player has blocked he wouldn't hear.
std::vector<int> talkers(const Account& account, const Guild* guild) {
    std::vector<int> ranks;
    // Runs only without a guild, as the condition asks for that in each round.
    for (int rank = 1; !guild && rank <= people; ++rank) ranks.push_back(rank);
    if (guild)
        for (const GuildMember& member : guild->members)
            if (const int rank = rank_of(member.id)) ranks.push_back(rank);
    std::erase_if(ranks, [&](int rank) { return std::ranges::count(account.blocked, rival(rank).id, &Person::id); });
    return ranks;
}

// The turn is the id that the message will get. There must be somebody in ranks, which the caller
// sees to.
Message something_said(const Account& account, const Guild* guild, const std::vector<int>& ranks, int turn) {
    constexpr int news_among_them = 6, achievers = 30;
    const ChatDesign& design = chat_design();
    const Person writer = neighbour(account, any_of(ranks));
    // If every fifth message were spoken, turn 10 would ask for voice 2 and turn 11 would go on to
    // news or a remark.
    if (turn % design.spoken == 0) return voice_of(writer, turn / design.spoken);
    if (!guild && dice(1, news_among_them) == 1) return made_up_news(neighbour(account, dice(1, achievers)));
    return line_of(writer, design.remarks, turn * 7, guild);  // one after the other
}

// Whoever comes back finds what was said meanwhile.
void let_people_talk(World& world, const Account& account, const Channel& channel, int64_t now) {
    constexpr int most = 30;
    const int between = chat_design().seconds_between;
    const Guild* guild = find_guild(world, channel.guild);
    const std::vector<int> ranks = talkers(account, guild);
    if (ranks.empty()) return;
    const Message* last = last_of(world, channel);
    // However long nobody looked, the talk begins at most 30 gaps ago. With 60 seconds between
    // messages that is half an hour, and about 30 messages to catch up on.
    int64_t time = std::max(last ? last->time : 0, now - most * between);
    // Counts along with the ids that say gives out, as each round says one message.
    for (int id = next_id(world);; ++id) {
        // Gaps run from half of the usual one to just under one and a half. With 60 seconds, id 10
        // waits 30 + 370 % 60 = 40. As the id decides and not the dice, asking again doesn't
        // change when the next message is due.
        time += between / 2 + id * 37 % between;
        if (time > now) return;
        Message message = something_said(account, guild, ranks, id);
        message.time = time, message.guild = channel.guild;
        say(world, std::move(message));
    }
}

// The player's last message, unless somebody has answered it.
const Message* unanswered(const World& world, const Account& account, const Channel& channel) {
    const Message* own = nullptr;
    // From old to new, so a later message of the player replaces an earlier one, and several in a
    // row get a single reply.
    for (const Message& message : world.chat) {
        if (!holds(channel, message)) continue;
        // In a private chat whatever the partner writes afterwards is an answer. In open channels
        // others talk as well, so there the message must name the player.
        if (message.writer.id == account.id) {
            own = &message;
        } else if (own && (channel.partner || message.answered == own->writer.name)) {
            own = nullptr;
        }
    }
    return own;
}

// Whom the message answers, or anybody who is there.
std::optional<Person> who_replies(const Account& account, const Channel& channel, const Guild* guild,
                                  const Message& message) {
    if (channel.partner) return partner_of(account, channel.partner);
    const std::vector<int> ranks = talkers(account, guild);
    if (ranks.empty()) return {};
    // If the name belongs to nobody who talks here, such as a blocked person, anybody else
    // replies.
    const auto asked = std::ranges::find(ranks, message.answered, [](int rank) { return rival(rank).name; });
    return neighbour(account, asked == ranks.end() ? any_of(ranks) : *asked);
}

void let_somebody_reply(World& world, const Account& account, const Channel& channel, int64_t now) {
    const ChatDesign& design = chat_design();
    const Message* own = unanswered(world, account, channel);
    // Nothing waits for the delay to pass: the first request after it writes the reply.
    if (!own || now < own->time + design.seconds_to_reply) return;
    const Guild* guild = find_guild(world, channel.guild);
    const auto writer = who_replies(account, channel, guild, *own);
    if (!writer) return;
    const bool asked = own->text.find('?') != std::string::npos;
    Message reply = line_of(*writer, asked ? design.replies_to_questions : design.replies, dice(1, 100), guild);
    // Dated when it was due and not when somebody looked.
    reply.time = own->time + design.seconds_to_reply;
    reply.guild = channel.guild, reply.to = channel.partner ? account.id : 0;
    // By this name unanswered knows that the message has its reply. Without it an open channel
    // would reply again with each request.
    reply.answered = own->writer.name;
    say(world, std::move(reply));
}

// --- The operations ---

std::string message_row(const Message& message) {
    constexpr int server_hours_east = 3;
    const std::string time = write_date(message.time, server_hours_east);
    const Person& writer = message.writer;
    return join(writer.id, writer.name, writer.level, message.text, time.substr(0, time.rfind('-')), writer.avatar,
                writer.frame, message.frame - 1, writer.server, writer.reputation, message.answered,
                message.voice_path.empty() ? "0" : "1", message.voice_path, message.voice_seconds);
}

// What parts an answer's fields is written in another way.
Message written_by(const Account& account, const Channel& channel, const Fields& fields) {
    constexpr size_t longest = 1000;
    const auto written = [&](const char* name) {
        std::string text = fields.text(name);
        // Counts bytes, so a text in letters beyond ASCII may hold fewer than 1000 of them.
        if (text.size() > longest || !is_utf8(text)) throw text_not_allowed;
        for (auto dash = text.find(mark::dash); dash != text.npos; dash = text.find(mark::dash, dash))
            text.replace(dash, mark::dash.size(), "-");
        // The letter must be unsigned: where char is signed, the bytes of other UTF-8 letters
        // would be negative and turn into spaces.
        std::ranges::replace_if(
            text, [](unsigned char letter) { return letter < ' '; }, ' ');
        return text;
    };
    return {.time = fields.now,
            .writer = person_of(account),
            .frame = account.town.talks.frame,
            .guild = channel.guild,
            .to = channel.partner,
            .text = written("text_chat"),
            .answered = written("answer")};
}

std::string read_channel(World& world, Account& account, const Channel& channel, const Fields& fields) {
    const Message* last = last_of(world, channel);
    if (!last) return std::string(mark::dash);
    // Reading moves the mark up to the newest message, which takes the talk out of unread_chats.
    if (channel.partner) open_talk(account, partner_of(account, channel.partner)).seen = last->id;
    std::vector<Message> unread;
    const int known = fields.number("chatLastID");
    std::ranges::copy_if(world.chat, std::back_inserter(unread),
                         [&](const Message& message) { return message.id > known && holds(channel, message); });
    // The newest id comes first, even if nothing is new. With messages 4, 7 and 9, a game that
    // knows 7 gets 9 and one row; one that knows 9 gets only 9.
    return unread.empty() ? join(last->id) : join(last->id, join_rows(unread, message_row));
}

// Reads, and writes before that if there is a text.
std::string chat(World& world, const Fields& fields) {
    if (token_owner(world, fields).session != fields.text("Session")) throw session_taken_over;
    Account& account = asking_account(world, fields);
    const int type = fields.number("typeChat");
    if (type == private_chats) return std::string(mark::dash);  // only their list
    const Channel channel = channel_of(account, fields, type);
    // Must come before the new text is stored: unanswered sees only the player's last message, so
    // an earlier one would lose the reply it is due.
    let_somebody_reply(world, account, channel, fields.now);
    if (!channel.partner) let_people_talk(world, account, channel, fields.now);
    if (fields.has("text_chat")) {
        Message message = written_by(account, channel, fields);
        // Control characters are spaces by now, so a text of nothing but line breaks is refused,
        // too.
        if (trim(message.text).empty()) throw text_not_allowed;
        keep_voice(message, fields);
        say(world, std::move(message));
    }
    return read_channel(world, account, channel, fields);
}

std::string partner_row(const Talk& talk) { return join(talk.with.id, talk.with.name); }

std::string open_chats(Account& account, const Fields& fields) {
    Talks& talks = account.town.talks;
    // The exchange lets the greeting come only once for an account.
    if (!std::exchange(talks.greeted, true)) {
        const Person somebody = neighbour(account, account.arena.place ? account.arena.place : last_arena_place);
        open_talk(account, somebody);
        Message greeting = line_of(somebody, chat_design().greetings, account.id);
        greeting.time = fields.now, greeting.to = account.id;
        say(*fields.world, std::move(greeting));
    }
    return join_rows(talks.open, partner_row);
}

std::string unread_chats(Account& account, const Fields& fields) {
    // Called for the greeting it may bring; its answer isn't needed.
    open_chats(account, fields);
    // A copy, so that leaving out what has been read doesn't close any talk.
    std::vector<Talk> unread = account.town.talks.open;
    std::erase_if(unread, [&](const Talk& talk) {
        const Channel channel{.reader = account.id, .partner = talk.with.id};
        // Lets a partner's reply turn up as unread though his chat isn't open.
        let_somebody_reply(*fields.world, account, channel, fields.now);
        const Message* last = last_of(*fields.world, channel);
        // The player's own messages don't count as unread, because chat reads the channel right
        // after writing.
        return !last || last->id <= talk.seen;
    });
    return join_rows(unread, partner_row);
}

std::string begin_chat(Account& account, const Fields& fields) {
    open_talk(account, partner_of(account, fields.number("targetId")));
    return "1";
}

void end_talk(Account& account, int partner) {
    // Only the entry in the list goes. The messages stay, and come back if the talk is opened
    // again.
    std::erase_if(account.town.talks.open, [&](const Talk& talk) { return talk.with.id == partner; });
}

std::string end_chat(Account& account, const Fields& fields) {
    end_talk(account, fields.number("targetId"));
    return "1";
}

std::string block(Account& account, const Fields& fields) {
    const Person person = partner_of(account, fields.number("targetID"));
    if (std::ranges::find(account.blocked, person.id, &Person::id) == account.blocked.end())
        account.blocked.push_back(person);
    // Blocking also closes the talk; from now on talkers leaves this person out.
    end_talk(account, person.id);
    return "1";
}

}  // namespace

void say(World& world, Message message) {
    constexpr int kept = 100;  // of each channel
    message.id = next_id(world);
    // Made before the message is moved away. The writer stands as reader, which finds the whole
    // private chat since holds looks both ways.
    const Channel channel{message.guild, message.to ? message.writer.id : 0, message.to};
    world.chat.push_back(std::move(message));
    const auto together = [&](const Message& other) { return holds(channel, other); };
    // One comes and at most one goes, the oldest of the same channel, so a busy channel never
    // pushes out another's messages.
    if (std::ranges::count_if(world.chat, together) > kept)
        world.chat.erase(std::ranges::find_if(world.chat, together));
}

void tell_everybody(const Account& account, const Fields& fields, const std::vector<std::string>& about) {
    if (fields.text("ChatNotif") != "1") return;
    Message news = news_of(person_of(account), about);
    news.time = fields.now;
    say(*fields.world, std::move(news));
}

// This operation gets the world and finds the account itself; those below are handed the account
// and reach the world through the fields.
static const WorldOperations chat_operation = {{"chat_control.php", "", chat}};
static const SessionOperations private_chat_operations = {
    {"stat_get.php", "m_getOpenChats", open_chats},  {"stat_set.php", "m_checkPrivate", unread_chats},
    {"stat_set.php", "m_createNewChat", begin_chat}, {"stat_set.php", "m_deleteChat", end_chat},
    {"stat_set.php", "m_blockPlayerChatNew", block},
};

}  // namespace practice
