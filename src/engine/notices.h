// Short messages that the desktop shows to a player who looks elsewhere, each at its time. Without a desktop that takes
// them nothing happens, and a closed game tells nothing.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

struct sd_bus;
struct sd_bus_message;

struct NoticeChannel {
    std::string id, name, description;
    int importance = 3;  // from 1 to 5; above 3 the desktop keeps a notice until the player has seen it
};

struct Notice {
    std::string channel, text, icon;  // the icon's name in the desktop's theme
    std::int64_t time = 0;            // seconds since 1970 in UTC
};

class Notices {
public:
    void register_channel(const NoticeChannel& channel) { channels_[channel.id] = channel; }
    void send(const Notice& notice);
    void cancel_all();  // also takes back those that are shown

    const std::vector<Notice>& waiting() const { return waiting_; }
    void step();  // the frame's turn

private:
    struct BusEnd {
        void operator()(sd_bus* bus) const;
    };
    void show(const Notice& notice);
    void take_back(std::uint32_t id);
    void take_id(sd_bus_message* answer);

    std::map<std::string, NoticeChannel> channels_;
    std::vector<Notice> waiting_;
    std::vector<std::uint32_t> shown_;  // by the desktop's numbers
    bool wanted_ = false;               // an answer that comes later than cancel_all() is taken back, too
    std::unique_ptr<sd_bus, BusEnd> bus_;
};

extern Notices& notices;
