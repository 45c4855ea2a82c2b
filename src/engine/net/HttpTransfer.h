#pragma once

#include "engine/net/HttpRequest.h"

#include <functional>
#include <memory>
#include <string>

#include <curl/curl.h>

namespace engine {

/// One request on its way and what has arrived of its answer. Used by the HTTP client's thread.
class HttpTransfer {
public:
    using Completion = std::function<void(HttpResponse)>;

    HttpTransfer(HttpRequest request, Completion completion);
    HttpTransfer(const HttpTransfer&) = delete; // libcurl keeps its address
    HttpTransfer& operator=(const HttpTransfer&) = delete;

    [[nodiscard]] CURL* Handle() const { return handle_.get(); }
    /// Reports the answer, or why there is none.
    void Complete(CURLcode result);

private:
    struct Release {
        void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
        void operator()(curl_slist* list) const { curl_slist_free_all(list); }
    };

    void Configure();
    void AddHeader(const std::string& line);
    [[nodiscard]] std::string ReasonFor(CURLcode result) const;
    static std::size_t OnData(char* data, std::size_t size, std::size_t count, void* transfer);
    static curl_socket_t OnOpenSocket(void* transfer, curlsocktype purpose, curl_sockaddr* address);
    static int OnConnected(void* transfer, char* address, char* ownAddress, int port, int ownPort);

    const HttpRequest request_;
    const Completion completion_;
    HttpResponse response_;
    bool isTooLong_ = false;
    bool isRefused_ = false;
    char errorText_[CURL_ERROR_SIZE] = "";
    std::unique_ptr<curl_slist, Release> headers_;
    std::unique_ptr<CURL, Release> handle_; // ends before what it points to
};

} // namespace engine
