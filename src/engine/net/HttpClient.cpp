/*
 * Hands requests from the main thread to one worker thread, which drives them through a libcurl
 * multi handle, and brings the answers back over the main queue. `Send` keeps the callback under
 * an id and gives the worker a transfer whose completion carries just that id. When the transfer
 * is done, a queued step takes the callback out by the id and runs it. The two threads share the
 * waiting list and the stop flag, both under the worker's mutex.
 */
#include "engine/net/HttpClient.h"

#include "engine/base/MainQueue.h"
#include "engine/net/HttpTransfer.h"

#include <map>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

namespace engine {
namespace {

constexpr long kMostConnections = 8;
constexpr int kLongestSleepMilliseconds = 60'000;

} // namespace

/// The client's thread and the transfers it drives.
class HttpClient::Worker {
public:
    Worker() {
        // A static local, so the global setup runs once, however many clients there are.
        static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
        static_cast<void>(ready);
        multi_ = curl_multi_init();
        curl_multi_setopt(multi_, CURLMOPT_MAX_TOTAL_CONNECTIONS, kMostConnections);
        // `Run` uses the multi handle at once, so the thread starts after it has been set up.
        thread_ = std::thread([this] { Run(); });
    }

    ~Worker() {
        {
            const std::scoped_lock lock(mutex_);
            stopping_ = true;
        }
        // Without this the thread could sleep in its poll, and the join wait, for up to 60
        // seconds.
        curl_multi_wakeup(multi_);
        thread_.join();
        // The thread has ended, so its map may be touched here. Handles leave the multi handle
        // before they are cleaned up; transfers that end here are not completed.
        for (const auto& [handle, transfer] : transfers_)
            curl_multi_remove_handle(multi_, handle);
        transfers_.clear();
        curl_multi_cleanup(multi_);
    }

    void Add(std::unique_ptr<HttpTransfer> transfer) {
        {
            const std::scoped_lock lock(mutex_);
            waiting_.push_back(std::move(transfer));
        }
        curl_multi_wakeup(multi_);
    }

private:
    void Run() {
        while (StartWaiting()) {
            int running = 0;
            curl_multi_perform(multi_, &running);
            int left = 0;
            while (const CURLMsg* message = curl_multi_info_read(multi_, &left))
                if (message->msg == CURLMSG_DONE)
                    Finish(message->easy_handle, message->data.result);
            // Returns early when a socket or a libcurl timer needs attention, or after a wakeup. A
            // wakeup that came before the poll still counts, so a transfer added since
            // `StartWaiting` does not wait.
            curl_multi_poll(multi_, nullptr, 0, kLongestSleepMilliseconds, nullptr);
        }
    }

    /// False when it is time to end.
    bool StartWaiting() {
        std::vector<std::unique_ptr<HttpTransfer>> waiting;
        {
            const std::scoped_lock lock(mutex_);
            if (stopping_)
                return false;
            waiting.swap(waiting_);
        }
        for (auto& transfer : waiting) {
            CURL* handle = transfer->Handle();
            // A transfer that cannot start is completed all the same, so that its callback hears
            // of the failure.
            if (!handle || curl_multi_add_handle(multi_, handle) != CURLM_OK)
                transfer->Complete(CURLE_FAILED_INIT);
            else
                transfers_.emplace(handle, std::move(transfer));
        }
        return true;
    }

    // Takes the handle and result as values, because removing the handle invalidates the message
    // they came from. The transfer leaves the map and ends with this function, after it has
    // reported.
    void Finish(CURL* handle, CURLcode result) {
        curl_multi_remove_handle(multi_, handle);
        const auto transfer = std::move(transfers_.extract(handle).mapped());
        transfer->Complete(result);
    }

    CURLM* multi_ = nullptr;
    std::map<CURL*, std::unique_ptr<HttpTransfer>> transfers_; // the thread's own
    std::mutex mutex_;                                         // guards the two below
    std::vector<std::unique_ptr<HttpTransfer>> waiting_;
    bool stopping_ = false;
    std::thread thread_;
};

HttpClient::HttpClient(MainQueue& queue)
    : queue_(queue), callbacks_(std::make_shared<Callbacks>()), worker_(std::make_unique<Worker>()) {}

// Members end in reverse order: the worker goes first and joins its thread, then the callbacks.
// Steps still in the queue then find their weak pointer expired.
HttpClient::~HttpClient() = default;

void HttpClient::Send(HttpRequest request, Callback callback) {
    const std::int64_t id = ++lastId_;
    callbacks_->emplace(id, std::move(callback));
    // The pointer is weak so that the worker's thread does not keep the callbacks alive or become
    // the one to destroy them.
    auto complete = [&queue = queue_, callbacks = std::weak_ptr(callbacks_), id](HttpResponse response) {
        queue.Append([callbacks, id, response = std::move(response)] {
            const auto waiting = callbacks.lock();
            if (!waiting)
                return;
            // Taken out of the map before it runs, so it runs once and may call `Send` itself. An
            // empty callback is just dropped.
            if (const auto callback = std::move(waiting->extract(id).mapped()))
                callback(response);
        });
    };
    worker_->Add(std::make_unique<HttpTransfer>(std::move(request), std::move(complete)));
}

} // namespace engine
