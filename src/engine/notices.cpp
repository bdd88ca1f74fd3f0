/*
 * Holds notices until their time, then hands them to the desktop over the user's bus. step() moves
 * what is due from waiting_ to the bus and lets answers in; the number in each answer goes to
 * shown_, through which cancel_all() can take the notice back.
 */
#include "engine/notices.h"

#include <systemd/sd-bus.h>

#include <algorithm>

#include "engine/dates.h"

// Left standing when the program ends.
Notices& notices = *new Notices;

static constexpr char service[] = "org.freedesktop.Notifications", object[] = "/org/freedesktop/Notifications";

void Notices::BusEnd::operator()(sd_bus* bus) const { sd_bus_close_unref(bus); }

void Notices::send(const Notice& notice) {
    waiting_.push_back(notice);
    wanted_ = true;
}

void Notices::cancel_all() {
    waiting_.clear();
    wanted_ = false;
    for (std::uint32_t id : std::exchange(shown_, {})) take_back(id);
}

// The bus is only asked what it has ready: a desktop that hangs holds up no frame.
void Notices::step() {
    const std::int64_t now = waiting_.empty() ? 0 : utc_now();
    std::erase_if(waiting_, [&](const Notice& notice) {
        const bool due = notice.time <= now;
        if (due) show(notice);
        return due;
    });
    // Starts at 1 so that the loop runs, and so that having no bus doesn't count as a failure
    // below.
    int done = 1;
    while (bus_ && done > 0) done = sd_bus_process(bus_.get(), nullptr);
    if (done < 0) bus_.reset();  // the next notice tries anew
}

void Notices::show(const Notice& notice) {
    if (!bus_) {
        sd_bus* opened = nullptr;
        // Without a bus the notice is dropped: step() strikes it from the list either way.
        if (sd_bus_open_user(&opened) < 0) return;
        bus_.reset(opened);
    }
    const auto answered = [](sd_bus_message* answer, void* self, sd_bus_error*) {
        static_cast<Notices*>(self)->take_id(answer);
        return 0;
    };
    // Importance 1 and 2 give urgency 0, 3 gives 1, 4 and 5 give 2. An unknown channel enters the
    // map here with the default 3.
    const int importance = channels_[notice.channel].importance, urgency = importance < 3 ? 0 : importance > 3 ? 2 : 1;
    constexpr int no_actions = 0, hints = 1, as_long_as_usual = -1;
    // Counts go before their entries: no actions, then one hint as name, type and value. The 0
    // replaces no earlier notice.
    sd_bus_call_method_async(bus_.get(), nullptr, service, object, service, "Notify", answered, this, "susssasa{sv}i",
                             "Brimvaulter", 0, notice.icon.c_str(), notice.text.c_str(), "", no_actions, hints,
                             "urgency", "y", urgency, as_long_as_usual);
}

void Notices::take_id(sd_bus_message* answer) {
    std::uint32_t id = 0;
    if (sd_bus_message_is_method_error(answer, nullptr) || sd_bus_message_read(answer, "u", &id) < 0) return;
    if (wanted_) {
        shown_.push_back(id);
    } else {
        take_back(id);
    }
}

void Notices::take_back(std::uint32_t id) {
    if (bus_)
        sd_bus_call_method_async(bus_.get(), nullptr, service, object, service, "CloseNotification", nullptr, nullptr,
                                 "u", id);
}
