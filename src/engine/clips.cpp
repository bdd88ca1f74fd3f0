/*
 * Reads clip rows into a table and moves nodes along them, frame by frame. Node::play gives the
 * node a ClipPlay with the values it finds there and enters the node in playing_nodes. Clips::run
 * then adds the passed time, sets the node's values and calls the events that have come due. A
 * clip can end in run, by stop_clip or in drop_hidden, but a node leaves the list only in
 * drop_hidden.
 */
#include "engine/clips.h"

#include <nlohmann/json.hpp>

#include "engine/clock.h"
#include "engine/inner.h"
#include "engine/json.h"
#include "engine/scene.h"

// Never destroyed, so it still exists while other statics are torn down at exit.
static auto& playing_nodes = *new Nodes;

std::map<std::string, Clip>& clips() {
    static std::map<std::string, Clip> table;
    return table;
}

using nlohmann::json;

// A missing key and an empty array both give no values, and show_clip then leaves that property
// alone.
static Clip::Way read_way(const json& row, const char* key) {
    auto value = row.find(key);
    if (value == row.end()) return {};
    return value->is_array() ? value->get<Clip::Way>() : Clip::Way{value->get<float>()};
}

static Clip read_clip(const json& row) {
    Clip clip;
    clip.length = row.value("length", 0.0);
    clip.loop = row.value("loop", false);
    clip.opacity = read_way(row, "opacity");
    clip.scale = read_way(row, "scale");
    clip.x = read_way(row, "x");
    clip.y = read_way(row, "y");
    clip.turn = read_way(row, "turn");
    clip.width = read_way(row, "width");
    if (row.contains("shown")) clip.shown = row["shown"].get<bool>();
    for (auto& event : row.value("events", json::array())) {
        // With "at" 0.5, "times" 3 and "every" 0.2, the calls come at 0.5, 0.7 and 0.9 with the
        // arguments 1, 2 and 3. "with" counts only when there is a single call.
        const int times = event.value("times", 1);
        for (int i = 0; i < times; ++i)
            clip.events.push_back({event.at("at").get<double>() + i * event.value("every", 0.0), event.at("call"),
                                   times > 1 ? std::to_string(i + 1) : event.value("with", "")});
    }
    // Clips::run goes through the events by index and stops at the first that isn't due, so they
    // must be in order of time. Calls at the same time keep the file's order.
    std::ranges::stable_sort(clip.events, {}, &Clip::Event::at);
    return clip;
}

void read_clips(const std::string& file) {
    const json table = read_json(file);
    for (auto& [name, row] : table.items()) {
        try {
            // A name that is in the table already has its clip overwritten in place, so a node
            // that is playing it goes on with the new row.
            for (auto& each : types::words(name)) clips()[each] = read_clip(row);
        } catch (const json::exception& error) { throw json_mistake(file, name, error.what()); }
    }
}

void Node::play(const std::string& wanted) {
    if (is_blank(this)) return;
    auto& name = wanted.empty() && !clips.empty() ? clips.front() : wanted;
    auto found = ::clips().find(name);
    // An unknown name leaves the clip that is running now untouched.
    if (found == ::clips().end()) return;
    if (std::ranges::find(playing_nodes, this) == playing_nodes.end()) playing_nodes.push_back(this);
    // The pointer stays valid when clips are added, since a map doesn't move its entries. A clip
    // that replaces another starts from wherever that one had brought the node.
    clip_ = std::make_unique<ClipPlay>(ClipPlay{&found->second, opacity, scale.x, position.x, position.y, rotation.z});
}

void Node::stop_clip() { clip_.reset(); }

bool Node::playing() const { return clip_ != nullptr; }

static void show_clip(Node& node, const ClipPlay& play) {
    const Clip& clip = *play.clip;
    // A clip without a length is at its end at once, and nothing is divided by zero.
    float part = clip.length > 0 ? std::min(float(play.time / clip.length), 1.f) : 1;
    auto value = [&](const Clip::Way& way, float found) {
        // At the end there is no next value: the interpolation below would read past the last one.
        if (part == 1) return way.back();
        if (way.size() == 1) return found + (way[0] - found) * part;
        // With the values 0, 1, 0 and part 0.75, place is 1.5, halfway from the second value to
        // the third: 0.5.
        const float place = part * float(way.size() - 1);
        const auto last = std::size_t(place);
        return way[last] + (way[last + 1] - way[last]) * (place - float(last));
    };
    if (!clip.opacity.empty()) node.opacity = value(clip.opacity, play.opacity);
    if (!clip.scale.empty()) node.scale.x = node.scale.y = value(clip.scale, play.scale);
    if (!clip.x.empty()) node.position.x = value(clip.x, play.x);
    if (!clip.y.empty()) node.position.y = value(clip.y, play.y);
    if (!clip.turn.empty()) node.rotation.z = value(clip.turn, play.turn);
    // Comes after scale, which sets both directions, so that width has the last word sideways.
    if (!clip.width.empty()) node.scale.x = value(clip.width, play.scale);
}

// The first component upwards that has the operation ends the search, even when the arguments
// don't fit. If none has it, nothing happens.
static void call_event(Node& node, const Clip::Event& event) {
    for (Node* above = &node; above; above = above->parent())
        for (auto& component : above->components()) {
            auto operation = component->type().operations.find(event.operation);
            if (operation == component->type().operations.end()) continue;
            std::vector<std::string> arguments;
            if (!event.argument.empty()) arguments.push_back(event.argument);
            if (!operation->second.call(*component, arguments, &node))
                report("a clip calls " + event.operation + " with unfit arguments");
            return;
        }
}

static void begin_states() {
    static long known = 0;
    find_played(known, Animator::plays, [](Node& node) {
        // The flag is cleared as it is read, so a state begins once each time the flag is set.
        if (!node.animator || !std::exchange(node.animator->begins, false)) return false;
        node.play(node.animator->state);
        return true;
    });
}

static double time_passed(const Node& node) {
    if (!node.animator) return game_clock.delta;
    return node.animator->speed * (node.animator->unscaled ? game_clock.unscaled_delta : game_clock.delta);
}

void Clips::run() {
    begin_states();
    for (std::size_t i = 0; i < playing_nodes.size(); ++i) {
        // An event may play a clip on another node and so lengthen the list. Hence the index, and
        // a reference of its own instead of one into the list.
        Ref<Node> node = playing_nodes[i];
        if (!node || !node->clip_ || !node->active() || (node->animator && !node->animator->on)) continue;
        ClipPlay* play = node->clip_.get();
        play->time += time_passed(*node);
        show_clip(*node, *play);
        // An event can remove the node or end this clip, which frees what play points to. So both
        // are checked before play is read again.
        while (node && node->clip_.get() == play && play->next_event < play->clip->events.size() &&
               play->clip->events[play->next_event].at <= play->time) {
            auto& event = play->clip->events[play->next_event++];
            guarded(node->name, [&] { call_event(*node, event); });
        }
        // Events later than the time reached here are dropped: with length 1 and a frame that ends
        // at 1.05, one at 1.2 isn't called.
        if (!node || node->clip_.get() != play || play->time < play->clip->length) continue;
        if (play->clip->loop) {
            play->time = 0, play->next_event = 0;
            continue;
        }
        // Copied first, because the reset frees play.
        std::optional<bool> shown = play->clip->shown;
        node->clip_.reset();
        if (shown) node->show(*shown);
    }
}

static bool fades_away(const Clip& clip) { return clip.opacity.size() > 1 && clip.opacity.back() == 0; }

// A clip played on a hidden node counts only if the node is shown by the end of that frame; one without an end waits
// for it. An effect that is hidden while it fades away is over, and doesn't hang there when its screen is seen again.
void Clips::drop_hidden() {
    std::erase_if(playing_nodes, [](auto& node) {
        if (!node->active() && !(node->clip_ && node->clip_->clip->loop)) {
            // A clip whose time hasn't begun to pass leaves the opacity as it was.
            if (node->clip_ && node->clip_->time > 0 && fades_away(*node->clip_->clip)) node->opacity = 0;
            node->stop_clip();
        }
        return !node->playing();
    });
}
