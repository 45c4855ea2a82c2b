#pragma once

#include "engine/net/HttpRequest.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>

namespace engine {

class MainQueue;

/// Fetches from and posts to web servers, several at a time, on one thread of its own. Belongs to the main
/// thread: requests start there and their callbacks run there, from the given queue. Uses no proxies.
class HttpClient {
public:
    using Callback = std::function<void(const HttpResponse&)>;

    /// The queue must outlive the client.
    explicit HttpClient(MainQueue& queue);
    /// Breaks off what is running. No callback runs afterwards.
    ~HttpClient();

    HttpClient(const HttpClient&) = delete;
    HttpClient& operator=(const HttpClient&) = delete;

    /// Calls back exactly once, never before `Send` has returned.
    void Send(HttpRequest request, Callback callback);

private:
    class Worker;
    using Callbacks = std::map<std::int64_t, Callback>;

    MainQueue& queue_;
    /// Never leave the main thread: what they hold may have to die there.
    std::shared_ptr<Callbacks> callbacks_;
    std::int64_t lastId_ = 0;
    std::unique_ptr<Worker> worker_;
};

} // namespace engine
