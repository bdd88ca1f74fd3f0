/*
 * Tests desktop notices against a small message bus that runs inside the test. Desktop listens on
 * a Unix socket in a temporary folder and puts its address into the environment, where sd-bus
 * looks for the session bus. Both ends share one thread, so neither may block, and a test has to
 * step them in turn. Time is the fixture's own clock, which moves only when a test calls pass.
 */
#include "engine/notices.h"

#include <gtest/gtest.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <systemd/sd-bus.h>

#include <cstring>

#include "engine/dates.h"
#include "engine/temporary_folder.h"

namespace {

// Stands in for the bus and for the desktop's service behind it.
class Desktop {
public:
    std::vector<std::string> shown, taken_back;

    Desktop() {
        sockaddr_un address{.sun_family = AF_UNIX, .sun_path = {}};
        const std::string path = folder / "bus";
        std::strcpy(address.sun_path, path.c_str());
        EXPECT_EQ(bind(listener, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
        EXPECT_EQ(listen(listener, 1), 0);
        // The fixture has built its Notices by now, so the tests rely on the address being looked
        // up later than that.
        setenv("DBUS_SESSION_BUS_ADDRESS", ("unix:path=" + path).c_str(), 1);
    }
    ~Desktop() {
        hang_up();
        close(listener);
    }
    void hang_up() {
        // The pointer is cleared as well, so that the next step accepts a new connection.
        if (bus) sd_bus_close_unref(std::exchange(bus, nullptr));
    }

    void step() {
        if (!bus) take_call();
        // A positive result means that a message or a part of the handshake was handled and more
        // may wait; 0 or an error ends the loop.
        while (bus && sd_bus_process(bus, nullptr) > 0) {}
    }

private:
    void take_call() {
        // The listener doesn't block, so this fails at once when nobody has called yet, and a
        // later step tries again.
        const int call = accept4(listener, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
        if (call < 0) return;
        const auto answer = [](sd_bus_message* message, void* self, sd_bus_error*) {
            return static_cast<Desktop*>(self)->answer(message);
        };
        sd_bus_new(&bus);
        sd_bus_set_fd(bus, call, call);
        sd_bus_set_server(bus, 1, {});
        // The filter sees messages before other handlers do, and gets this object as its plain
        // pointer. Like the descriptor and the server's role, it is set before the bus starts.
        sd_bus_add_filter(bus, nullptr, answer, this);
        EXPECT_GE(sd_bus_start(bus), 0);
    }

    int answer(sd_bus_message* message) {
        // A client of a bus says Hello first and waits for its unique name.
        if (sd_bus_message_is_method_call(message, nullptr, "Hello"))
            return sd_bus_reply_method_return(message, "s", ":1.1");
        if (sd_bus_message_is_method_call(message, nullptr, "Notify")) {
            const char *app = "", *icon = "", *text = "";
            std::uint32_t replaces = 0;
            // Reads only the first four arguments; the fourth is the notice's summary. The strings
            // belong to the message, so shown keeps copies.
            sd_bus_message_read(message, "suss", &app, &replaces, &icon, &text);
            shown.push_back(text);
            // The id is the new count: the first notice gets 1, and CloseNotification finds it
            // again at index 0.
            return sd_bus_reply_method_return(message, "u", std::uint32_t(shown.size()));
        }
        if (sd_bus_message_is_method_call(message, nullptr, "CloseNotification")) {
            std::uint32_t id = 0;
            sd_bus_message_read(message, "u", &id);
            taken_back.push_back(shown.at(id - 1));
        }
        return 1;
    }

    TemporaryFolder folder;
    int listener = socket(AF_UNIX, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    sd_bus* bus = nullptr;
};

using Texts = std::vector<std::string>;

struct NoticesTest : testing::Test {
    Notices notices;
    std::int64_t now = 1'800'000'000;

    NoticesTest() {
        set_clock(now);
        notices.register_channel({.id = "lamps", .name = "Lamps", .description = ""});
    }
    ~NoticesTest() override { set_clock({}); }

    void send(const char* text, int delay) { notices.send({"lamps", text, "", now + delay}); }
    void pass(int seconds) { set_clock(now += seconds); }
};

TEST_F(NoticesTest, AreShownInTimeAndTakenBack) {
    Desktop desktop;
    const auto exchange = [&] {
        // Connecting and calling take several messages each way, hence the many rounds.
        for (int i = 0; i < 20; ++i) notices.step(), desktop.step();
    };
    send("soon", 10);
    send("later", 100);
    // "soon" is due at 10 seconds: nothing shows at 9, and it shows at exactly 10.
    pass(9);
    exchange();
    EXPECT_EQ(desktop.shown, Texts());
    pass(1);
    exchange();
    EXPECT_EQ(desktop.shown, Texts{"soon"});
    notices.cancel_all();
    pass(1000);
    exchange();
    EXPECT_EQ(desktop.shown, Texts{"soon"});
    EXPECT_EQ(desktop.taken_back, Texts{"soon"});

    send("at the last moment", 0);
    // Only this side steps, so the desktop hasn't yet given the notice an id when it is cancelled.
    notices.step();
    notices.cancel_all();
    exchange();
    EXPECT_EQ(desktop.taken_back, (Texts{"soon", "at the last moment"})) << "the desktop's answer came later";

    desktop.hang_up();
    exchange();
    send("to a new bus", 0);
    exchange();
    EXPECT_EQ(desktop.shown.back(), "to a new bus");
}

TEST_F(NoticesTest, WithoutADesktopNothingHappens) {
    setenv("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nowhere", 1);
    send("unheard", 0);
    notices.step();
    EXPECT_TRUE(notices.waiting().empty());
    notices.cancel_all();
}

}  // namespace
