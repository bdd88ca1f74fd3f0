/*
 * Checks the network made by open_network() against a real HTTP server in the same process, and at
 * the end a scripted network that needs no server. The fixture runs the server on a thread of its
 * own, with routes that play good and bad behaviour: an echo, broken text, silence, a file that
 * stops halfway. The tests start transfers, hold on to the handles and poll until a callback has
 * told the answer. Answers are told from poll, so callbacks write the tests' local variables
 * without locks.
 */
#include "engine/http.h"

#include <httplib.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <thread>

#include "engine/files.h"
#include "engine/temporary_folder.h"
#include "scripted_network.h"

namespace {

using Text = std::optional<std::string>;

const std::string whole_file = "0123456789";

// A real server on a free loopback port.
struct Http : testing::Test {
    Http() {
        server.Post("/echo", [](auto& request, auto& response) { response.set_content(request.body, "text/plain"); });
        server.Post("/parts", [](auto& request, auto& response) {
            std::string parts;
            for (auto& [name, part] : request.files)
                parts += name + "=" + part.content + "(" + part.filename + " " + part.content_type + ")";
            response.set_content(parts, "text/plain");
        });
        server.Post("/count", [this](auto&, auto&) { ++counted; });
        server.Post("/status/(\\d+)",
                    [](auto& request, auto& response) { response.status = std::stoi(request.matches[1]); });
        server.Post("/latin", [](auto&, auto& response) { response.set_content("caf\xE9", "text/plain"); });
        // The handler sleeps until the fixture is torn down, so no test can get an answer from
        // here, whatever its limit.
        server.Post("/late", [this](auto&, auto&) { test_is_over.wait(false); });
        server.Get("/text", [](auto&, auto& response) { response.set_content("gold—5‖", "text/plain"); });
        server.Get("/empty", [](auto&, auto&) {});
        server.Get("/broken", [](auto&, auto& response) { response.status = 500; });
        server.Get("/moved", [](auto&, auto& response) { response.set_redirect("/text"); });
        server.Get("/latin", [](auto&, auto& response) { response.set_content("caf\xE9", "text/plain"); });
        // These are the first two bytes of a three-byte UTF-8 character, so the text ends in the
        // middle of a letter.
        server.Get("/cut", [](auto&, auto& response) { response.set_content("gold\xE2\x80", "text/plain"); });
        // A slash written in two bytes where one is enough, which UTF-8 forbids although the bit
        // pattern can be decoded.
        server.Get("/overlong", [](auto&, auto& response) { response.set_content("\xC0\xAF", "text/plain"); });
        server.Get("/huge",
                   [](auto&, auto& response) { response.set_content(std::string(17 << 20, 'x'), "text/plain"); });
        server.Get("/late", [this](auto&, auto&) { test_is_over.wait(false); });
        server.Get("/file", [](auto&, auto& response) {
            response.set_header("ETag", "\"3rd\"");
            response.set_content(whole_file, "text/plain");
        });
        // The library cuts the body to the requested range after the handler has returned. With
        // the ranges emptied it sends all ten bytes as an ordinary 200.
        server.Get("/file_without_ranges", [](auto& request, auto& response) {
            const_cast<httplib::Request&>(request).ranges.clear();
            response.set_content(whole_file, "text/plain");
        });
        // Claims to send a part, but one that begins at byte 0 whatever was asked. A client that
        // appended it to "abcd" would spoil its file.
        server.Get("/file_with_wrong_range", [](auto& request, auto& response) {
            const_cast<httplib::Request&>(request).ranges.clear();
            response.status = 206;
            response.set_header("Content-Range", "bytes 0-9/10");
            response.set_content(whole_file, "text/plain");
        });
        // Ten bytes are announced and four are sent; returning false then ends the connection.
        server.Get("/interrupted_file", [](auto&, auto& response) {
            response.set_content_provider(whole_file.size(), "text/plain", [](auto, auto, httplib::DataSink& sink) {
                sink.write(whole_file.data(), 4);
                return false;
            });
        });
        port = server.bind_to_any_port("127.0.0.1");
        // The port is bound before the thread starts, so url() is right from the beginning.
        // Waiting until the server runs also keeps a very short test from calling stop() too
        // early, which would leave the join hanging.
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();
    }
    // The flag must be set before the join: handlers of the late routes sleep on it, and the
    // server's thread does not end while one of them still runs.
    ~Http() override {
        http.reset();
        test_is_over = true;
        test_is_over.notify_all();
        server.stop();
        thread.join();
    }

    std::string url(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port) + path; }

    // Asks once more after the loop, so that an answer told by the very last poll still counts.
    // After ten seconds it gives up and returns false instead of hanging.
    bool poll_until(const std::function<bool()>& reached) {
        auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (!reached() && std::chrono::steady_clock::now() < deadline) {
            http->poll();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return reached();
    }

    // The outer optional says whether the callback has come, the inner one whether there was a
    // text. A missing callback becomes a text of its own, so that it cannot pass for the nullopt
    // of a failed transfer.
    Text get(const std::string& address) {
        std::optional<Text> answer;
        // The handle has to live through the polling, because a transfer whose handle is gone
        // tells nothing.
        auto transfer = http->get(address, Network::no_limit, [&](Text text) { answer = text; });
        EXPECT_TRUE(poll_until([&] { return answer.has_value(); })) << address;
        return answer.value_or("no answer came");
    }

    HttpAnswer post(const std::string& address, double limit = Network::no_limit) {
        std::optional<HttpAnswer> answer;
        auto transfer = http->post(address, Form("m_win"), limit, [&](const HttpAnswer& told) { answer = told; });
        EXPECT_TRUE(poll_until([&] { return answer.has_value(); })) << address;
        return answer.value_or(HttpAnswer());
    }

    HttpAnswer head(const std::string& address) {
        std::optional<HttpAnswer> answer;
        auto transfer = http->head(address, [&](const HttpAnswer& told) { answer = told; });
        EXPECT_TRUE(poll_until([&] { return answer.has_value(); })) << address;
        // A failed answer has the length -1, so -2 keeps a missing callback apart from it.
        return answer.value_or(HttpAnswer{.length = -2});
    }

    httplib::Server server;
    int port = 0;
    std::thread thread;
    // Handlers run on the server's threads while the test reads this, hence the atomic.
    std::atomic<int> counted = 0;
    std::atomic<bool> test_is_over = false;
    std::unique_ptr<Network> http = open_network();
};

}  // namespace

TEST_F(Http, AFormArrivesEncodedAndInOrder) {
    Text answer;
    auto form = Form("m_rename").add("targetId", -7).add("name", "A&B=— +").add("empty", "");
    auto transfer = http->post(url("/echo"), form, 5, [&](const HttpAnswer& arrived) { answer = arrived.text; });
    ASSERT_TRUE(poll_until([&] { return answer.has_value(); }));
    // A space becomes %20 and not a plus, the dash becomes its three UTF-8 bytes, and an empty
    // value keeps its name.
    EXPECT_EQ(answer, "MethodType=m_rename&targetId=-7&name=A%26B%3D%E2%80%94%20%2B&empty=");
}

TEST_F(Http, AFileGoesWithItsForm) {
    Text answer;
    Form form = Form().add("a", "A&B=—");
    // The length is given because the bytes hold a zero, at which a plain literal would end.
    form.file = {"voice", "voice.wav", "audio/wav", std::string("R\0V", 3)};
    auto transfer = http->post(url("/parts"), form, 5, [&](const HttpAnswer& arrived) { answer = arrived.text; });
    ASSERT_TRUE(poll_until([&] { return answer.has_value(); }));
    // A plain field has neither file name nor type, which leaves only the space between the
    // brackets.
    EXPECT_EQ(answer, "a=A&B=—( )voice=" + form.file->bytes + "(voice.wav audio/wav)");
}

TEST_F(Http, OnlyAReadableTextIsAnAnswer) {
    EXPECT_EQ(get(url("/text")), "gold—5‖");
    EXPECT_EQ(get(url("/empty")), "");
    // Following /moved would lead to a good text, so nullopt also shows that redirects are not
    // followed.
    for (auto path : {"/missing", "/broken", "/moved", "/latin", "/cut", "/overlong", "/huge"})
        EXPECT_EQ(get(url(path)), std::nullopt) << path;
    EXPECT_EQ(get("http://127.0.0.1:1/"), std::nullopt);
    EXPECT_EQ(get("file:///etc/hostname"), std::nullopt);

    // The bytes that get refused above arrive unchanged here, since get_bytes does not ask for
    // valid UTF-8.
    Text bytes;
    auto transfer = http->get_bytes(url("/latin"), [&](Text text) { bytes = text; });
    EXPECT_TRUE(poll_until([&] { return bytes.has_value(); }));
    EXPECT_EQ(bytes, "caf\xE9");
}

TEST_F(Http, TransfersGetOnBetweenTwoFramesAndTellInTheSecond) {
    constexpr auto patience = std::chrono::seconds(10);
    TemporaryFolder folder;
    Text answer;
    const auto transfer = http->get(url("/text"), Network::no_limit, [&](Text text) { answer = text; });
    http->download(
            url("/file"), folder / "dropped", 0, [](auto) {}, [](auto) {})
        .cancel();
    // Waiting moves the transfer on but tells nothing. The single poll below must then be enough
    // to tell the answer.
    http->wait(patience);
    EXPECT_EQ(answer, std::nullopt);
    EXPECT_FALSE(std::filesystem::exists(folder / "dropped"));
    http->poll();
    EXPECT_EQ(answer, "gold—5‖");
}

TEST_F(Http, AFailureMayPostAgainAtOnceWithoutEndingTheFrame) {
    int failures = 0;
    Transfer transfer;
    // The callback replaces the very handle it was called for and starts the next failure. If poll
    // also told failures that began during the same poll, it would never return; so after frame 3
    // there may be at most 3.
    std::function<void(Text)> again = [&](Text) {
        ++failures;
        transfer = http->get("nonsense://", Network::no_limit, again);
    };
    transfer = http->get("nonsense://", Network::no_limit, again);
    EXPECT_EQ(failures, 0);
    for (int frame = 1; frame <= 3; ++frame) {
        http->poll();
        EXPECT_LE(failures, frame);
    }
    EXPECT_TRUE(poll_until([&] { return failures > 3; }));
}

TEST_F(Http, ALateAnswerFailsAtItsLimit) {
    std::optional<Text> answer;
    auto transfer = http->get(url("/late"), 0.1, [&](Text text) { answer = text; });
    ASSERT_TRUE(poll_until([&] { return answer.has_value(); }));
    EXPECT_EQ(*answer, std::nullopt);
}

TEST_F(Http, NobodyWaitsForASilentServerForEver) {
    // The call below sets no limit of its own, so the end must come from the network, which was
    // opened with 1 here.
    http = open_network(1);
    EXPECT_EQ(get(url("/late")), std::nullopt);
}

TEST_F(Http, ADroppedAnswerIsNotToldButThePostedFormCounts) {
    bool told = false;
    auto hear = [&](const HttpAnswer&) { told = true; };
    // Cancelling and letting the handle die must do the same: both forms reach the server, and
    // neither callback is called.
    http->post(url("/count"), Form("m_win"), 0, hear).cancel();
    { auto gone = http->post(url("/count"), Form("m_win"), 0, hear); }
    EXPECT_TRUE(poll_until([&] { return counted == 2; }));
    get(url("/text"));  // time enough for the dropped answers
    EXPECT_FALSE(told);
}

TEST_F(Http, AnAnswerIsLostWhenTheFormMayHaveCounted) {
    // An answer is lost when the server may have acted on the form but did not clearly say so:
    // 500, 504, an unreadable text or silence. Nothing is lost when it plainly refused, or when no
    // connection was made and the form never left.
    const std::pair<std::string, bool> cases[] = {
        {url("/echo"), false},          {url("/status/302"), false},
        {url("/status/404"), false},    {url("/status/503"), false},
        {url("/status/500"), true},     {url("/status/504"), true},
        {url("/latin"), true},          {url("/late"), true},
        {"http://127.0.0.1:1/", false}, {"http://no.such.host.invalid/", false},
    };
    for (auto& [address, lost] : cases) EXPECT_EQ(post(address, 1).lost, lost) << address;
}

// It answers the first form, and ends the kept connection when the second has come.
TEST_F(Http, AFormGoesOutOnceAlthoughItsConnectionEnds) {
    const int door = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
    socklen_t size = sizeof address;
    ASSERT_EQ(bind(door, reinterpret_cast<sockaddr*>(&address), size), 0);
    ASSERT_EQ(listen(door, 5), 0);
    // Port 0 let the system choose, so the real port has to be read back.
    getsockname(door, reinterpret_cast<sockaddr*>(&address), &size);
    std::atomic<int> forms = 0;
    std::thread proxy([&] {
        for (int guest; (guest = accept(door, nullptr, nullptr)) >= 0; close(guest)) {
            std::array<char, 4096> form;
            while (read(guest, form.data(), form.size()) > 0) {
                constexpr std::string_view answer = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok";
                // The first form is answered and the loop reads on over the same connection. The
                // second breaks out unanswered and the connection is closed. A client that sent it
                // again would raise the count to 3.
                if (++forms != 1 || write(guest, answer.data(), answer.size()) < 0) break;
            }
        }
    });
    const std::string market = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    EXPECT_EQ(post(market).text, "ok");
    EXPECT_TRUE(post(market).lost);
    EXPECT_EQ(forms, 2);
    // The order matters: closing the client ends a pending read, the shutdown then wakes accept
    // with an error, and only after that can the thread be joined.
    http.reset();
    shutdown(door, SHUT_RDWR);
    proxy.join();
    close(door);
}

TEST_F(Http, ThisMachineIsAskedWithoutAProxy) {
    // Nothing is expected to listen on port 1, so the request would fail if it went through this
    // proxy. The variable belongs to the whole process and must be removed again for later tests.
    setenv("http_proxy", "http://127.0.0.1:1", 1);
    EXPECT_EQ(get(url("/text")), "gold—5‖");
    unsetenv("http_proxy");
}

TEST_F(Http, HeadTellsTheLength) {
    EXPECT_EQ(head(url("/file")).length, 10);
    EXPECT_EQ(head(url("/file")).version, "\"3rd\"");
    EXPECT_EQ(head(url("/missing")).length, -1);
    EXPECT_EQ(head("http://127.0.0.1:1/").length, -1);
}

TEST_F(Http, ADownloadAppendsTheRestOrBeginsAnewAndWritesNothingElse) {
    struct Case {
        std::string path, before;
        std::int64_t offset;
        bool complete;
        std::string after;
    };
    // With "abcd" and offset 4 the server sends "456789", which is appended. If it sends the whole
    // file instead, the old bytes are replaced. An error leaves the file as it was, even at offset
    // 0, while an interrupted download keeps the bytes that came.
    const Case cases[] = {
        {"/file", "", 0, true, "0123456789"},
        {"/file", "old", 0, true, "0123456789"},
        {"/file", "abcd", 4, true, "abcd456789"},
        {"/file", "ab", 4, false, "ab"},  // the file is not what the caller thinks
        {"/file_without_ranges", "abcd", 4, true, "0123456789"},
        {"/file_with_wrong_range", "abcd", 4, false, "abcd"},
        {"/interrupted_file", "", 0, false, "0123"},
        {"/empty", "old", 0, true, ""},
        {"/missing", "abcd", 4, false, "abcd"},
        {"/missing", "abcd", 0, false, "abcd"},
    };
    TemporaryFolder folder;
    auto file = folder / "bundle";
    for (auto& [path, before, offset, complete, after] : cases) {
        SCOPED_TRACE(path + " after " + before);
        ASSERT_FALSE(replace_file(file, before));
        std::optional<bool> done;
        // Stays at -1 if progress is never told; even the empty download must tell 0. The number
        // counts the whole file, so appending six bytes to four tells 10.
        std::int64_t in_file = -1;
        auto transfer = http->download(
            url(path), file, offset, [&](std::int64_t bytes) { in_file = bytes; }, [&](bool ok) { done = ok; });
        ASSERT_TRUE(poll_until([&] { return done.has_value(); }));
        EXPECT_EQ(done, complete);
        EXPECT_EQ(read_file(file), after);
        if (complete) { EXPECT_EQ(in_file, std::int64_t(after.size())); }
    }
}

TEST(ScriptedNetwork, AnswersWhenTheTestSaysSo) {
    ScriptedNetwork network;
    std::string heard;
    auto hear = [&](const HttpAnswer& answer) { heard += (answer.ok ? answer.text : "failed") + " "; };
    network.reply = [](auto&, auto& form) { return "rule for " + form["MethodType"]; };
    // Queued answers go out before the rule is asked, one for each post in order, and nullopt
    // makes a post fail.
    network.queue("queued");
    network.queue(std::nullopt);
    network.delay = 2;
    auto late = network.post("", Form("m_a"), 0, hear);
    network.delay = 1;
    auto failing = network.post("", Form("m_b"), 0, hear);
    auto ruled = network.post("", Form("m_c"), 0, hear);
    network.post("", Form("m_d"), 0, hear).cancel();
    // A held poll tells nothing but still counts towards the delay: the post with delay 2 is told
    // by the second poll, and all answers come in the order of posting.
    network.held = true;
    network.poll();
    EXPECT_EQ(heard, "");
    network.held = false;
    network.poll();
    EXPECT_EQ(heard, "queued failed rule for m_c ");
    // The cancelled form was not answered, yet it is recorded as sent.
    EXPECT_EQ(network.sent.back().form["MethodType"], "m_d");
}
