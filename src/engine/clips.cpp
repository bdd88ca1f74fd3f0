#include "engine/clips.h"

#include <nlohmann/json.hpp>

#include "engine/clock.h"
#include "engine/inner.h"
#include "engine/json.h"

static auto& playing_nodes = *new Nodes;

std::map<std::string, Clip>& clips() {
    static std::map<std::string, Clip> table;
    return table;
}

using nlohmann::json;

static std::optional<Clip::Change> read_change(const json& row, const char* key) {
    auto value = row.find(key);
    if (value == row.end()) return {};
    if (value->is_array()) return Clip::Change{value->at(0).get<float>(), value->at(1).get<float>()};
    return Clip::Change{{}, value->get<float>()};
}

static Clip read_clip(const json& row) {
    Clip clip;
    clip.length = row.value("length", 0.0);
    clip.loop = row.value("loop", false);
    clip.opacity = read_change(row, "opacity");
    clip.scale = read_change(row, "scale");
    clip.x = read_change(row, "x");
    clip.y = read_change(row, "y");
    clip.turn = read_change(row, "turn");
    if (row.contains("shown")) clip.shown = row["shown"].get<bool>();
    for (auto& event : row.value("events", json::array()))
        clip.events.push_back({event.at("at"), event.at("call"), event.value("with", "")});
    std::ranges::stable_sort(clip.events, {}, &Clip::Event::at);
    return clip;
}

void read_clips(const std::string& file) {
    const json table = read_json(file);
    for (auto& [name, row] : table.items()) {
        try {
            clips()[name] = read_clip(row);
        } catch (const json::exception& error) { throw json_mistake(file, name, error.what()); }
    }
}

void Node::play(const std::string& wanted) {
    if (is_blank(this)) return;
    auto& name = wanted.empty() && !clips.empty() ? clips.front() : wanted;
    auto found = ::clips().find(name);
    if (found == ::clips().end()) return;
    if (std::ranges::find(playing_nodes, this) == playing_nodes.end()) playing_nodes.push_back(this);
    clip_ = std::make_unique<ClipPlay>(ClipPlay{&found->second, opacity, scale.x, position.x, position.y, rotation.z});
}

void Node::stop_clip() { clip_.reset(); }

bool Node::playing() const { return clip_ != nullptr; }

static void show_clip(Node& node, const ClipPlay& play) {
    const Clip& clip = *play.clip;
    float part = clip.length > 0 ? std::min(float(play.time / clip.length), 1.f) : 1;
    auto value = [&](const Clip::Change& change, float found) {
        float from = change.from.value_or(found);
        return part == 1 ? change.to : from + (change.to - from) * part;
    };
    if (clip.opacity) node.opacity = value(*clip.opacity, play.opacity);
    if (clip.scale) node.scale.x = node.scale.y = value(*clip.scale, play.scale);
    if (clip.x) node.position.x = value(*clip.x, play.x);
    if (clip.y) node.position.y = value(*clip.y, play.y);
    if (clip.turn) node.rotation.z = value(*clip.turn, play.turn);
}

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

void Clips::run() {
    for (std::size_t i = 0; i < playing_nodes.size(); ++i) {
        Ref<Node> node = playing_nodes[i];
        if (!node || !node->clip_ || !node->active()) continue;
        ClipPlay* play = node->clip_.get();
        play->time += game_clock.delta;
        show_clip(*node, *play);
        while (node && node->clip_.get() == play && play->next_event < play->clip->events.size() &&
               play->clip->events[play->next_event].at <= play->time) {
            auto& event = play->clip->events[play->next_event++];
            guarded(node->name, [&] { call_event(*node, event); });
        }
        if (!node || node->clip_.get() != play || play->time < play->clip->length) continue;
        if (play->clip->loop) {
            play->time = 0, play->next_event = 0;
            continue;
        }
        std::optional<bool> shown = play->clip->shown;
        node->clip_.reset();
        if (shown) node->show(*shown);
    }
}

// A clip played on a hidden node counts only if the node is shown by the end of that frame.
void Clips::drop_hidden() {
    std::erase_if(playing_nodes, [](auto& node) {
        if (!node->active()) node->stop_clip();
        return !node->playing();
    });
}
