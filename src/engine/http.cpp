/*
 * Carries requests over HTTP with libcurl, many at a time on the caller's own thread. The
 * functions of Network pack a request and a listener; Internet keeps one Carried for each on a
 * shared multi handle. Nothing moves by itself: poll() drives the transfers and tells the
 * listeners, while wait() drives them but tells nobody. A transfer that has ended becomes an
 * HttpAnswer, is taken off the list, and then its listener hears of it. The listener is held
 * weakly, so letting go of it ends a transfer unless that posts a form.
 */
#include "engine/http.h"

#include <curl/curl.h>

#include <fstream>
#include <list>

#include "engine/text.h"

namespace {

// 16 MiB, or 16777216 bytes. It bounds answers kept in memory; downloads go to a file and aren't
// counted.
constexpr std::size_t longest_text = 16 << 20;

std::string escaped(const std::string& text) {
    // The library allocates the result, so curl_free has to release it. "a b&c" becomes
    // "a%20b%26c".
    std::unique_ptr<char, decltype(&curl_free)> result(curl_easy_escape(nullptr, text.data(), int(text.size())),
                                                       curl_free);
    return result.get();
}

// One request on its way, until it is answered or, unless it posts a form, no longer wanted.
class Carried {
public:
    // The handle is given this object's address, so a Carried must stay where it was made: it
    // can't be copied, and lives in a list, whose elements don't move.
    Carried(CURLM* line, long longest_silence, HttpRequest started, std::weak_ptr<HttpListener> listener)
        : listener(std::move(listener)), request(std::move(started)), line(line), in_file(request.offset) {
        // Certificates are checked and redirects are not followed: both are the library's own defaults.
        curl_easy_setopt(curl, CURLOPT_URL, request.url.c_str());
        curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
        if (is_this_machine(request.url)) curl_easy_setopt(curl, CURLOPT_PROXY, "");  // whatever the environment names
        // To the library 0 means no limit at all, not an immediate end.
        curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, long(request.limit_seconds * 1000));
        // The same number of seconds bounds connecting and, later, a stretch with less than one
        // byte a second. A long download may thus go on as long as something arrives.
        curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, longest_silence);
        curl_easy_setopt(curl, CURLOPT_LOW_SPEED_TIME, longest_silence);
        curl_easy_setopt(curl, CURLOPT_LOW_SPEED_LIMIT, 1L);  // byte a second
        curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L);       // else giving up during a name look-up would wait for it
        curl_easy_setopt(curl, CURLOPT_PRIVATE, this);
        curl_easy_setopt(curl, CURLOPT_WRITEDATA, this);
        // The plus turns the lambda into a plain function pointer, which is what a C function with
        // variable arguments can take. Returning the error ends the transfer, and its result is
        // then no longer CURLE_OK.
        curl_easy_setopt(
            curl, CURLOPT_WRITEFUNCTION, +[](char* data, std::size_t, std::size_t size, Carried* carried) {
                return carried->take({data, size}) ? size : CURL_WRITEFUNC_ERROR;
            });
        if (request.kind == HttpRequest::Head) curl_easy_setopt(curl, CURLOPT_NOBODY, 1L);
        if (request.form.file) {
            send_in_parts(request.form);
        } else if (request.kind == HttpRequest::Post) {
            std::string body = request.form.url_encoded();
            // The size has to be set before the fields, since the library copies that many bytes
            // at the next call. It must copy, because body ends with this block.
            curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(body.size()));
            curl_easy_setopt(curl, CURLOPT_COPYPOSTFIELDS, body.c_str());
        }
        if (request.kind == HttpRequest::Post) send_once();
        // Offset 500 asks for "500-", everything from byte 500 on. A server may ignore this, which
        // open_file() deals with.
        if (request.offset > 0) curl_easy_setopt(curl, CURLOPT_RANGE, (std::to_string(request.offset) + "-").c_str());
        curl_multi_add_handle(line, curl);
    }
    Carried(const Carried&) = delete;
    ~Carried() {
        // The handle leaves the multi handle before it is cleaned up, as the library demands. Both
        // happen before the members are destroyed, so the form's parts outlast the handle that
        // uses them.
        curl_multi_remove_handle(line, curl);
        curl_easy_cleanup(curl);
    }

    bool wanted() const { return request.kind == HttpRequest::Post || !listener.expired(); }

    void tell_progress() const {
        // The lock keeps the listener alive during the call, even if the call itself gives up the
        // transfer.
        auto hearer = listener.lock();
        if (hearer && hearer->progress) hearer->progress(in_file);
    }

    HttpAnswer answer() {
        // Only 200 to 299 counts as success: 301 / 100 is 3, so a redirect is a failure like an
        // error page.
        if (result != CURLE_OK || status() / 100 != 2) return {.lost = is_lost()};
        HttpAnswer answer{.ok = true};
        if (request.kind == HttpRequest::Head) {
            // It stays -1 when the server doesn't tell the length.
            curl_off_t length = -1;
            curl_easy_getinfo(curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
            answer.length = length;
            answer.version = header("ETag");
            if (answer.version.empty()) answer.version = header("Last-Modified");
        } else if (request.kind == HttpRequest::Download) {
            answer.ok = file.is_open() || open_file();  // an empty file brings no data that would have opened it
        } else {
            answer.ok = !request.text_only || is_utf8(text);
            // For a posted form that got an answer which isn't readable text, nobody can tell what
            // it did, so it counts as lost.
            answer.lost = sent && !answer.ok;
            answer.text = std::move(text);
        }
        return answer;
    }

    std::weak_ptr<HttpListener> listener;
    std::optional<CURLcode> result;  // set when the transfer has ended

private:
    // A kept connection that ends without an answer is tried again on a new one, but the form may have counted.
    void send_once() {
        constexpr long longest_idle = 3;  // seconds; a connection that was idle for longer may be about to end
        curl_easy_setopt(curl, CURLOPT_MAXAGE_CONN, longest_idle);
        curl_easy_setopt(curl, CURLOPT_PREREQDATA, this);
        curl_easy_setopt(
            curl, CURLOPT_PREREQFUNCTION, +[](Carried* carried, char*, char*, int, int) {
                // Called when a connection stands and just before the request goes out. The first
                // time, sent is still false, becomes true, and the request may go. If the library
                // tries again, sent is already true and the transfer is aborted, so the form goes
                // out once at most.
                return std::exchange(carried->sent, true) ? CURL_PREREQFUNC_ABORT : CURL_PREREQFUNC_OK;
            });
    }

    // Who redirects, refuses or has no time has done nothing.
    bool is_lost() const {
        constexpr long server_fault = 500, no_time = 503;
        // After the form was sent, 502 or a broken connection leaves open whether it counted,
        // while 404 and 503 mean that it didn't. Before it was sent, no failure is a loss.
        return sent && (result != CURLE_OK || (status() >= server_fault && status() != no_time));
    }

    void send_in_parts(const Form& form) {
        const auto add = [&](const std::string& name, const std::string& bytes) {
            curl_mimepart* part = curl_mime_addpart(parts.get());
            curl_mime_name(part, name.c_str());
            // The library copies the bytes, and with their size given they may contain zeros.
            curl_mime_data(part, bytes.data(), bytes.size());
            return part;
        };
        // The handle only refers to the parts, so they are a member and live as long as the
        // transfer.
        parts.reset(curl_mime_init(curl));
        for (auto& [name, value] : form.fields) add(name, value);
        curl_mimepart* file_part = add(form.file->field, form.file->bytes);
        curl_mime_filename(file_part, form.file->name.c_str());
        curl_mime_type(file_part, form.file->type.c_str());
        curl_easy_setopt(curl, CURLOPT_MIMEPOST, parts.get());
    }

    long status() const {
        long status = 0;
        curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
        return status;
    }

    bool take(std::string_view data) {
        if (request.kind != HttpRequest::Download) {
            text += data;
            // One byte too many gives up the whole transfer, instead of handing on a text that was
            // cut off.
            return text.size() <= longest_text;
        }
        // The file is opened with the first data and not earlier, because only then is the status
        // known that decides between replacing and appending.
        if (!file.is_open() && !open_file()) return false;
        in_file += data.size();
        return bool(file.write(data.data(), data.size()).flush());  // a dropped download must not write later
    }

    // Only the wanted rest may be appended, and only the whole may replace; an error page is neither.
    bool open_file() {
        if (status() == 200) {
            // The server sends the whole file although a rest may have been asked for, so the
            // count, which began at the offset, starts again.
            in_file = 0;
            file.open(request.file, std::ios::binary | std::ios::trunc);
        } else if (status() == 206 && sends_the_rest()) {
            file.open(request.file, std::ios::binary | std::ios::app);
        }
        return file.is_open();
    }

    bool sends_the_rest() const {
        std::error_code error;
        // With offset 500 the file must still have 500 bytes, and the answer must say something
        // like "bytes 500-999/1000". Otherwise appending would leave a gap or a doubled piece. The
        // hyphen in the test below keeps 5000 from passing for 500.
        if (std::filesystem::file_size(request.file, error) != std::uintmax_t(request.offset)) return false;
        return header("Content-Range").starts_with("bytes " + std::to_string(request.offset) + "-");
    }

    std::string header(const char* name) const {  // empty: there is none
        curl_header* found = nullptr;
        // Index 0 takes the first header of that name, and -1 looks at the last request of the
        // transfer.
        curl_easy_header(curl, name, 0, CURLH_HEADER, -1, &found);
        return found ? found->value : "";
    }

    HttpRequest request;
    CURLM* line;
    CURL* curl = curl_easy_init();
    std::unique_ptr<curl_mime, decltype(&curl_mime_free)> parts{nullptr, curl_mime_free};
    bool sent = false;  // the form
    std::string text;
    std::ofstream file;
    std::int64_t in_file;
};

class Internet : public Network {
public:
    explicit Internet(int longest_silence) : longest_silence(longest_silence) {}
    ~Internet() override {
        // The transfers go first, since each takes its handle off the line in its destructor and
        // so needs the line to exist.
        carried.clear();
        curl_multi_cleanup(line);
    }

    void poll() override {
        get_on();
        int count = 0;
        // All results are collected before anybody is told. finish() removes handles, and a
        // message doesn't survive the removal of its handle.
        while (CURLMsg* message = curl_multi_info_read(line, &count)) {
            Carried* ended = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &ended);
            ended->result = message->data.result;
        }
        // Those who are told may start new transfers: these join the list's end and have nothing to tell yet.
        for (auto one = carried.begin(); one != carried.end();) {
            // Progress is told at each poll, whether or not new bytes came, and once more right
            // before the end.
            one->tell_progress();
            one = one->result ? finish(one) : std::next(one);
        }
    }

    void wait(std::chrono::milliseconds most) override {
        using namespace std::chrono;
        const auto end = steady_clock::now() + most;
        // Returns early when nothing is under way any more. Results stay with the library until
        // the next poll(), which tells the listeners.
        while (get_on()) {
            // Rounded down, so less than a millisecond counts as no time left. The loop then ends
            // instead of polling with 0 again and again.
            const auto left = floor<milliseconds>(end - steady_clock::now());
            if (left.count() <= 0) return;
            curl_multi_poll(line, nullptr, 0, int(left.count()), nullptr);
        }
    }

private:
    // False: all have ended.
    bool get_on() {
        // Giving up a transfer takes effect here, at the next poll or wait, and not at the moment
        // its listener goes.
        carried.remove_if([](const Carried& one) { return !one.wanted(); });
        int under_way = 0;
        curl_multi_perform(line, &under_way);
        return under_way > 0;
    }

    using Place = std::list<Carried>::iterator;

    void start(HttpRequest request, std::weak_ptr<HttpListener> listener) override {
        carried.emplace_back(line, longest_silence, std::move(request), std::move(listener));
    }

    // The transfer is gone, and its file closed, before anybody hears of it.
    Place finish(Place one) {
        // The answer is read from the handle and the listener copied while the transfer still
        // exists, for erase() destroys both.
        HttpAnswer answer = one->answer();
        auto listener = one->listener;
        Place next = carried.erase(one);
        if (auto hearer = listener.lock()) hearer->done(std::move(answer));
        return next;
    }

    CURLM* line = curl_multi_init();
    std::list<Carried> carried;
    const long longest_silence;
};

std::function<void(HttpAnswer)> text_for(Network::OnText on_done) {
    return [on_done = std::move(on_done)](HttpAnswer answer) {
        // A failure becomes nullopt, so an empty text is still told apart from none.
        on_done(answer.ok ? std::optional(std::move(answer.text)) : std::nullopt);
    };
}

}  // namespace

Form& Form::add(std::string_view name, std::string_view value) {
    fields.emplace_back(name, value);
    return *this;
}

std::string Form::operator[](std::string_view name) const {
    // Finds the first field of that name; add() allows several. A missing field and an empty one
    // both give "".
    auto field = std::ranges::find(fields, name, &std::pair<std::string, std::string>::first);
    return field == fields.end() ? "" : field->second;
}

std::string Form::url_encoded() const {
    std::string body;
    // Fields "a" = "1" and "b" = "x y" give "a=1&b=x%20y". A file in the form isn't part of this;
    // the transfer sends such a form in parts.
    for (auto& [name, value] : fields) body += (body.empty() ? "" : "&") + escaped(name) + "=" + escaped(value);
    return body;
}

Transfer Network::begin(HttpRequest request, HttpListener listener) {
    // The line gets a weak reference, and the owning one goes to the Transfer that is returned.
    // Once the last owner is gone, nobody is called any more.
    auto hearer = std::make_shared<HttpListener>(std::move(listener));
    start(std::move(request), hearer);
    return Transfer(hearer);
}

Transfer Network::post(std::string url, Form form, double limit_seconds, OnAnswer on_done) {
    return begin(
        {.kind = HttpRequest::Post, .url = std::move(url), .form = std::move(form), .limit_seconds = limit_seconds},
        {std::move(on_done)});
}

Transfer Network::get(std::string url, double limit_seconds, OnText on_done) {
    return begin({.kind = HttpRequest::Get, .url = std::move(url), .limit_seconds = limit_seconds},
                 {text_for(std::move(on_done))});
}

Transfer Network::get_bytes(std::string url, OnText on_done) {
    // Without text_only the answer isn't tested for UTF-8, so any bytes get through.
    return begin({.kind = HttpRequest::Get, .url = std::move(url), .text_only = false}, {text_for(std::move(on_done))});
}

Transfer Network::head(std::string url, OnAnswer on_done) {
    constexpr double limit_seconds = 5;  // whoever has an older copy of the file waits with it
    return begin({.kind = HttpRequest::Head, .url = std::move(url), .limit_seconds = limit_seconds},
                 {std::move(on_done)});
}

Transfer Network::download(std::string url, std::filesystem::path file, std::int64_t offset, OnProgress on_progress,
                           OnFile on_done) {
    // The offset says how many bytes the file already has; with 0 the whole is asked for. The
    // caller hears just whether it worked, as the data is in the file.
    return begin(
        {.kind = HttpRequest::Download, .url = std::move(url), .file = std::move(file), .offset = offset},
        {[on_done = std::move(on_done)](const HttpAnswer& answer) { on_done(answer.ok); }, std::move(on_progress)});
}

std::unique_ptr<Network> open_network(int longest_silence) { return std::make_unique<Internet>(longest_silence); }

// Read as transfers read it: "http://localhost@host.example" goes to host.example.
bool is_this_machine(const std::string& url) {
    std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
    char* host = nullptr;
    // Both calls return 0 on success. An address that can't be taken apart therefore counts as
    // another machine.
    if (curl_url_set(parts.get(), CURLUPART_URL, url.c_str(), 0) || curl_url_get(parts.get(), CURLUPART_HOST, &host, 0))
        return false;
    std::unique_ptr<char, decltype(&curl_free)> owner(host, curl_free);
    // The whole host has to match, so "localhost.example" isn't this machine. The library returns
    // an IPv6 host with its brackets.
    return std::ranges::count(std::array{"localhost", "127.0.0.1", "[::1]"}, std::string_view(host)) > 0;
}
