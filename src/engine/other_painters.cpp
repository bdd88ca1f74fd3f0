/*
 * Runs paintings on a few threads of its own and gives each caller a future for the result.
 * start() queues an order, a thread in go_on() takes the oldest and paints it, and take_painted()
 * fetches the surface without waiting. The queue and the count of unfinished orders share one lock
 * and one condition.
 */
#include "engine/other_painters.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/inner.h"

namespace {

// What hasn't been begun when the program ends is left undone.
class Painters {
public:
    ~Painters() {
        for (std::jthread& thread : threads_) thread.request_stop();  // all, before the first is waited for
    }

    std::future<Surface> start(std::function<Surface()> paint) {
        // Half the processor's threads, at least one since the count may be unknown and 0. Each
        // order adds one thread until then. threads_ is changed outside the lock, so calls must
        // not overlap.
        const std::size_t most = std::max(std::thread::hardware_concurrency() / 2, 1u);
        if (threads_.size() < most) threads_.emplace_back([this](const std::stop_token& stop) { go_on(stop); });
        // The paintings that it holds go once it is done, not when somebody takes what it painted.
        Order order([paint = std::move(paint)]() mutable { return std::exchange(paint, {})(); });
        auto painted = order.get_future();
        const std::lock_guard lock(one_at_a_time_);
        waiting_.push_back(std::move(order));
        // Counts orders that wait and those being painted, so an empty queue alone doesn't mean
        // all is done.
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
    using Order = std::packaged_task<Surface()>;

    void go_on(const std::stop_token& stop) {
        std::unique_lock lock(one_at_a_time_);
        // The wait also returns true on a stop while orders are left, hence the second question.
        while (changed_.wait(lock, stop, [&] { return !waiting_.empty(); }) && !stop.stop_requested()) {
            Order order = std::move(waiting_.front());
            waiting_.pop_front();
            lock.unlock();
            // Runs unlocked so that others can queue and paint meanwhile. An exception goes into
            // the future, so the count below still falls.
            order();
            lock.lock();
            --unfinished_;
            changed_.notify_all();
        }
        // SDL didn't start this thread, so what it stored for the thread is released by hand.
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

Surface take_painted(std::future<Surface>& coming) {
    Surface painted;
    // get() empties the future, so a surface comes out once; later calls return an empty one.
    if (coming.valid() && coming.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
        guarded("a painting", [&] { painted = coming.get(); });
    return painted;
}

bool all_is_painted() { return painters().all_is_painted(); }
void wait_for_paintings() { painters().wait(); }
