/*
 * Serves the game over HTTP on this machine: its operations, the voices, translated lines and the
 * resource bundle. start() loads the world, checks the design files, sets the routes and binds the
 * port before a thread begins to listen. A posted form is read without the lock, then answer()
 * takes the lock, runs the operation on a copy of the world and saves it if it has changed. The
 * insides are shared with the threads of running requests, so they can outlive the PracticeServer
 * itself.
 */
#include "server/practice_server.h"

#include <httplib.h>

#include <chrono>
#include <fstream>
#include <future>
#include <iostream>
#include <mutex>
#include <thread>

#include "engine/files.h"
#include "server/battle.h"
#include "server/bundle.h"
#include "server/guilds.h"
#include "server/small_talk.h"
#include "server/storage.h"

using namespace practice;
using namespace std::chrono_literals;
using httplib::Request, httplib::Response;

namespace {

// Derived from the library's class to reach its socket. Listening again on a bound socket raises
// the number that may wait, so this has to come after binding.
struct HttpServer : httplib::Server {
    // The library lets five connections wait. The game's start opens more at once, and who is turned away tries again
    // after a second.
    void let_all_wait() { ::listen(svr_sock_, SOMAXCONN); }
};

// Each request has a thread of its own: one that was begun and never ends holds nobody up. When the server closes, it
// waits for them, but not long. One that takes longer keeps the server's insides until it ends, or the program does.
struct ThreadForEach : httplib::TaskQueue {
    // Handed on to each request's thread, whose answer still uses the server's insides.
    std::shared_ptr<void> server;
    std::vector<std::future<void>> requests;

    explicit ThreadForEach(std::shared_ptr<void> server) : server(std::move(server)) {}

    void enqueue(std::function<void()> answer) override {
        // Drops the requests that have ended, or the list would grow with each one.
        std::erase_if(requests, [](auto& request) { return request.wait_for(0s) == std::future_status::ready; });
        // A packaged task keeps an exception in its future, where it would otherwise end the
        // program from a detached thread. Unlike the futures of std::async, this one doesn't wait
        // when it is destroyed.
        std::packaged_task<void()> request([answer = std::move(answer), server = server]() mutable {
            answer();
            // Lets go of the insides before the future becomes ready, so whoever sees a request as
            // ended knows that it holds them no longer.
            server.reset();
        });
        requests.push_back(request.get_future());
        std::thread(std::move(request)).detach();
    }
    void shutdown() override {
        // One deadline for all requests together: ten that hang cost two seconds, not twenty.
        const auto latest = std::chrono::steady_clock::now() + 2s;
        for (const auto& request : requests) request.wait_until(latest);
    }
};

// The fields of a form; a file that came with it is one of them. None if it breaks off or is too long.
std::optional<std::map<std::string, std::string>> read_posted(const Request& request,
                                                              const httplib::ContentReader& read) {
    // Four MiB for the whole form, counted down by fits() as data arrives, so a long one is broken
    // off while it is read.
    size_t room = 4 << 20;
    std::string body;
    std::map<std::string, std::string> parts;
    std::string* part = &body;
    const auto fits = [&](size_t size) { return size <= room && (room -= size, true); };
    const auto take = [&](const char* data, size_t size) { return fits(size) && (part->append(data, size), true); };
    const auto begin_part = [&](const httplib::MultipartFormData& next) {
        constexpr size_t shortest_header = 64;  // empty parts take room, too
        // Parts with the same name are joined into one text. The pointer stays valid while more
        // parts are added, because a map doesn't move its entries.
        part = &parts[next.name];
        // An empty part named "voice" takes 64 + 5 = 69 bytes of the room.
        return fits(shortest_header + next.name.size());
    };
    const bool in_parts = request.is_multipart_form_data();
    if (!(in_parts ? read(begin_part, take) : read(take))) return {};
    return in_parts ? parts : read_form(body);
}

}  // namespace

// Has to be owned by a shared_ptr before a request comes in, since the task queue calls
// shared_from_this().
struct PracticeServer::Inside : std::enable_shared_from_this<Inside> {
    std::string file;
    PracticeOptions options;
    World world;
    std::string bundle_version;
    // Held by the handlers that use the world, the bundle's version or the countdowns in the
    // options, as requests run in parallel.
    std::mutex one_at_a_time;
    HttpServer http;
    std::thread thread;
    std::chrono::steady_clock::time_point started;

    void set_routes() {
        // Connections that stay open would hold up the end of the program.
        http.set_keep_alive_max_count(1);
        // The library owns the queue and deletes it.
        http.new_task_queue = [this] { return new ThreadForEach(shared_from_this()); };
        // Until away_seconds have passed since the start, every request gets a 503, as if the
        // server were away.
        http.set_pre_routing_handler([this](const Request&, Response& response) {
            const std::chrono::duration<double> age = std::chrono::steady_clock::now() - started;
            if (age.count() >= options.away_seconds) return httplib::Server::HandlerResponse::Unhandled;
            response.status = 503;
            return httplib::Server::HandlerResponse::Handled;
        });
        // Reads forms itself: the library's own reader refuses long ones.
        http.Post(R"(/s(_viewer|\d{1,4})/(\w+\.php))",
                  [this](const Request& request, Response& response, const httplib::ContentReader& read) {
                      // Read before answer() takes the lock, so a slow sender doesn't hold up the
                      // others.
                      auto form = read_posted(request, read);
                      if (!form) return;               // the library has noted it
                      if (!http.is_running()) return;  // it took so long that the game is closed
                      Fields fields{.form = std::move(*form)};
                      // "/s12/stat_set.php" gives server 12 and "/s_viewer/..." gives 0. At most
                      // four digits match, so stoi can't overflow.
                      fields.server = request.matches[1] == "_viewer" ? 0 : std::stoi(request.matches[1]);
                      answer(request.matches[2], fields, response);
                  });
        http.Get("/s_viewer/ip.php", [](const Request&, Response& response) {
            response.set_content(R"({"countryCode":"DE"})", "application/json");
        });
        http.Get(R"(/s_viewer/voices/(\w+\.wav))", [this](const Request& request, Response& response) {
            const auto voice = read_file(voices() / request.matches[1].str());
            if (!voice) return void(response.status = 404);
            response.set_content(*voice, "audio/wav");
        });
        // Nine digits at most, which fit an int: 999999999 is below 2147483647.
        http.Get(R"(/s_viewer/voices/(\w+)/(\d{1,9})\.wav)", [](const Request& request, Response& response) {
            const std::string voice = made_up_voice(request.matches[1], std::stoi(request.matches[2]));
            if (voice.empty()) return void(response.status = 404);
            response.set_content(voice, "audio/wav");
        });
        http.Get("/translate_a/single", [](const Request& request, Response& response) {
            const std::string answer = translate_line(request.get_param_value("q"), request.get_param_value("tl"));
            if (answer.empty()) return void(response.status = 404);
            response.set_content(answer, "application/json");
        });
        // The brackets are a choice of one character: paths with Bundle_0_4_33 and Bundle_0_4_37
        // lead here.
        http.Get("/Bundle_0_4_3[37]/Android/resources",
                 [this](const Request& request, Response& response) { hand_out_bundle(request, response); });
    }

    std::filesystem::path voices() const { return file + ".voices"; }
    std::filesystem::path bundle() const { return file + ".bundle"; }

    int bind() {
        const std::string host = "127.0.0.1";
        const int port = options.port;
        // With port 0 the system picks a free one, and its number is returned for the caller to
        // tell the client.
        const int bound = port == 0 ? http.bind_to_any_port(host) : http.bind_to_port(host, port) ? port : -1;
        if (bound < 0) throw std::runtime_error("practice server: port " + std::to_string(port) + " can't be used");
        http.let_all_wait();
        return bound;
    }

    void answer(const std::string& endpoint, Fields& fields, Response& response) {
        const std::lock_guard lock(one_at_a_time);
        const std::string name = fields.text("MethodType");
        // Planned mishaps go by the MethodType, or by the endpoint for requests without one.
        const std::string& operation = name.empty() ? endpoint : name;
        // Fails before anything has run, so the world is unchanged.
        if (is_planned(options.failures, operation)) return void(response.status = 503);
        fields.now = options.clock ? options.clock() : time(nullptr);
        fields.newest_client = options.newest_client;
        fields.beginning = options.beginning;
        fields.voices = voices();
        try {
            if (bundle_version.empty()) make_bundle();  // there may be room for it by now
            // Caught below like an operation's own refusal, and no operation runs until the bundle
            // can be written.
            if (bundle_version.empty()) throw cannot_save;
            const auto text = run(endpoint, fields);
            if (!text) {
                std::cerr << "practice server: there is no operation " << operation << " for " << endpoint << '\n';
                return void(response.status = 404);
            }
            // Fails after the operation has run and been saved: the client hears nothing of a
            // change that did happen. A refused operation doesn't get here and uses up no count.
            if (is_planned(options.unheard, operation)) return void(response.status = 504);
            response.set_content(*text, "text/plain; charset=utf-8");
        } catch (const Refusal& refusal) {
            // A refusal is an ordinary answer whose text tells the error; no HTTP error status is
            // set. Refusal is no std::exception, so it needs a handler of its own.
            response.set_content(refusal.answer, "text/plain");
        } catch (const std::exception& fault) {
            std::cerr << "practice server: " << fault.what() << '\n';
            response.status = 500;
        }
    }

    static bool is_planned(std::map<std::string, int>& mishaps, const std::string& operation) {
        const auto planned = mishaps.find(operation);
        // Counts down with each request: a count of 2 strikes the next two and spares the third.
        return planned != mishaps.end() && planned->second-- > 0;
    }

    // Works on a copy, so that a refusal or a full disk leaves the accounts as they were.
    std::optional<std::string> run(std::string_view endpoint, Fields& fields) {
        World next = world;
        // Leaves fields.world pointing at the copy, so it mustn't be used once this function has
        // returned.
        auto text = run_operation(next, endpoint, fields);
        if (next != world) {
            // Saved first: if that throws, the world in memory still matches what the client was
            // told. Requests that change nothing write nothing.
            save_world(next, file);
            world = std::move(next);
        }
        return text;
    }

    void make_bundle() { bundle_version = write_bundle(bundle(), options.paintings); }

    void hand_out_bundle(const Request& request, Response& response) {
        const std::lock_guard lock(one_at_a_time);
        // Shared, because the content provider must be copyable and reads on after this function
        // has returned and given up the lock.
        const auto bundle = std::make_shared<std::ifstream>(this->bundle(), std::ios::binary);
        if (!*bundle || bundle_version.empty()) return void(response.status = 404);
        response.set_header("ETag", '"' + bundle_version + '"');
        const int64_t size = bundle->seekg(0, std::ios::end).tellg();
        // An open end is -1. Of 1000 bytes, "500-" passes with 500 as the larger, while "1000-"
        // gets the 416.
        for (auto [first, last] : request.ranges)
            if (std::max(first, last) >= size) return void(response.status = 416);  // the library would send nonsense
        // Only a GET uses up the planned cut, and only once, so the next try gets the whole
        // bundle.
        const size_t cut = request.method == "GET" ? std::exchange(options.cut_bundle_at, 0) : 0;
        response.set_content_provider(
            size, "application/octet-stream", [bundle, cut](size_t from, size_t length, httplib::DataSink& sink) {
                // With a cut at 100000, the library gets up to 65536 bytes, then up to 34464, and
                // at 100000 this breaks the transfer off.
                if (cut && from >= cut) return false;
                std::array<char, 65536> part;
                bundle->seekg(from);
                bundle->read(part.data(), std::min({length, part.size(), cut ? cut - from : length}));
                return bundle->gcount() > 0 && sink.write(part.data(), bundle->gcount());
            });
    }
};

// Only keeps the settings; files and port are first touched in start(), which may throw.
PracticeServer::PracticeServer(const std::filesystem::path& state_file, PracticeOptions options) : inside(new Inside) {
    inside->file = state_file;
    inside->options = std::move(options);
}

int PracticeServer::start() {
    inside->world = load_world(inside->file);
    // These tell a mistake in the designer's files now, not to the first player.
    check_texts(game_folder() / "data/server");
    for (const std::string& account : {std::string("new"), std::string("rich"), inside->options.beginning.account})
        new_account(0, 0, 0, account);
    table("summoning");
    chat_design();
    battle_design();
    guild_design();
    leader_design();
    letter_design();
    inside->make_bundle();
    // No reason to stop: answer() tries again with each request.
    if (inside->bundle_version.empty()) std::cerr << "practice server: the resource bundle can't be written\n";
    inside->set_routes();
    const int port = inside->bind();
    inside->started = std::chrono::steady_clock::now();
    // The port is bound already, so one in use throws from start() and not in this thread. The
    // loop then waits until the server runs, so the caller can connect at once.
    inside->thread = std::thread([this] { inside->http.listen_after_bind(); });
    while (!inside->http.is_running()) std::this_thread::yield();
    return port;
}

PracticeServer::~PracticeServer() {
    // There is no thread if start() was not called or threw before it began one.
    if (!inside->thread.joinable()) return;
    inside->http.stop();
    // The thread uses this object, so it has to end before the object does.
    inside->thread.join();
}
