#include "engine/other_painters.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace {

// What hasn't been begun when the program ends is left undone.
class Painters {
public:
    ~Painters() {
        for (std::jthread& thread : threads_) thread.request_stop();  // all, before the first is waited for
    }

    std::future<Surface> start(std::function<Surface()> paint) {
        const std::size_t most = std::max(std::thread::hardware_concurrency() / 2, 1u);
        if (threads_.size() < most) threads_.emplace_back([this](const std::stop_token& stop) { go_on(stop); });
        Order order{std::move(paint)};
        auto painted = order.painted.get_future();
        const std::lock_guard lock(one_at_a_time_);
        waiting_.push_back(std::move(order));
        ++unfinished_;
        changed_.notify_all();
        return painted;
    }

    bool all_is_painted() {
        const std::lock_guard lock(one_at_a_time_);
        return unfinished_ == 0;
    }

    void wait() {
        std::unique_lock lock(one_at_a_time_);
        changed_.wait(lock, [&] { return unfinished_ == 0; });
    }

private:
    struct Order {
        std::function<Surface()> paint;
        std::promise<Surface> painted{};
    };

    void go_on(const std::stop_token& stop) {
        std::unique_lock lock(one_at_a_time_);
        while (changed_.wait(lock, stop, [&] { return !waiting_.empty(); }) && !stop.stop_requested()) {
            std::optional order(std::move(waiting_.front()));
            waiting_.pop_front();
            lock.unlock();
            order->painted.set_value(order->paint());
            order.reset();  // with the paintings that it held
            lock.lock();
            --unfinished_;
            changed_.notify_all();
        }
        SDL_TLSCleanup();
    }

    std::mutex one_at_a_time_;
    std::condition_variable_any changed_;
    std::deque<Order> waiting_;
    int unfinished_ = 0;
    std::vector<std::jthread> threads_;  // last, so that they end before what they use
};

Painters& painters() {
    static Painters all;
    return all;
}

}  // namespace

std::future<Surface> paint_elsewhere(std::function<Surface()> paint) { return painters().start(std::move(paint)); }
bool all_is_painted() { return painters().all_is_painted(); }
void wait_for_paintings() { painters().wait(); }
