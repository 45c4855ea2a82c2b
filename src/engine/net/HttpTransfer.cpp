/*
 * Carries one request through a libcurl easy handle and gathers its answer. The constructor turns
 * the request into options; during the transfer libcurl calls the static functions with this
 * object as their data, and they collect the body or set a flag and refuse to go on. `Complete`
 * makes the response from the result code, the status and those flags. It moves the response out,
 * so it is meant to be called once.
 */
#include "engine/net/HttpTransfer.h"

#include "engine/base/Text.h"
#include "engine/net/NetworkAddress.h"

#include <algorithm>
#include <string>
#include <utility>

#include <sys/socket.h>

namespace engine {
namespace {

constexpr long kMostRedirects = 5;

// Names of headers ignore case, so "content-type: text/plain" also keeps the JSON default away.
bool NamesContentType(const std::string& header) {
    return text::ToLower(header).starts_with("content-type:");
}

} // namespace

HttpTransfer::HttpTransfer(HttpRequest request, Completion completion)
    : request_(std::move(request)), completion_(std::move(completion)), handle_(curl_easy_init()) {
    if (handle_)
        Configure();
}

void HttpTransfer::Configure() {
    CURL* handle = handle_.get();
    curl_easy_setopt(handle, CURLOPT_PRIVATE, this);
    curl_easy_setopt(handle, CURLOPT_URL, request_.url.c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, kMostRedirects);
    curl_easy_setopt(handle, CURLOPT_PROXY, "");
    // Keeps libcurl from using signals for its timeouts, which does not go well with several
    // threads.
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L); // breaking off must not wait for the name resolver
    curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, static_cast<long>(request_.timeout.count()));
    curl_easy_setopt(handle, CURLOPT_ACCEPT_ENCODING, "");
    curl_easy_setopt(handle, CURLOPT_ERRORBUFFER, errorText_);
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, OnData);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, this);
    if (!request_.userAgent.empty())
        curl_easy_setopt(handle, CURLOPT_USERAGENT, request_.userAgent.c_str());
    if (request_.hosts == HttpRequest::Hosts::PublicOnly) {
        // Judged by the address that the name leads to. A connection that another request has left open is
        // judged before it is used: a redirect may find one.
        curl_easy_setopt(handle, CURLOPT_OPENSOCKETFUNCTION, OnOpenSocket);
        curl_easy_setopt(handle, CURLOPT_OPENSOCKETDATA, this);
        curl_easy_setopt(handle, CURLOPT_PREREQFUNCTION, OnConnected);
        curl_easy_setopt(handle, CURLOPT_PREREQDATA, this);
    }
    if (request_.method == HttpRequest::Method::Post) {
        curl_easy_setopt(handle, CURLOPT_POST, 1L);
        // libcurl does not copy the body but reads it from `request_`, which must therefore stay
        // unchanged until the handle is gone. The size is given separately, so a zero byte does
        // not end the body.
        curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request_.body.c_str());
        curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request_.body.size()));
        if (std::none_of(request_.headers.begin(), request_.headers.end(), NamesContentType))
            AddHeader("Content-Type: application/json");
    }
    for (const std::string& line : request_.headers)
        AddHeader(line);
    // Set once the list is complete, because the first append changes its head from null. libcurl
    // keeps the pointer without a copy, so `headers_` has to outlive the handle.
    curl_easy_setopt(handle, CURLOPT_HTTPHEADER, headers_.get());
}

void HttpTransfer::AddHeader(const std::string& line) {
    if (curl_slist* longer = curl_slist_append(headers_.get(), line.c_str())) {
        // Appending returns the head of the list, the same pointer as before unless the list was
        // empty. Without the release, `reset` would free the list it is about to hold.
        static_cast<void>(headers_.release()); // now part of the longer list
        headers_.reset(longer);
    }
}

void HttpTransfer::Complete(CURLcode result) {
    long status = 0;
    // Without a handle nothing was sent, and the status stays 0.
    if (handle_)
        curl_easy_getinfo(handle_.get(), CURLINFO_RESPONSE_CODE, &status);
    response_.status = static_cast<int>(status);
    // A broken transfer is reported before a bad status: an answer cut off after a 200 is still an
    // error. The body that had arrived goes along in each case.
    if (result != CURLE_OK)
        response_.error = ReasonFor(result);
    else if (status < 200 || status > 299)
        response_.error = "HTTP status " + std::to_string(status);
    completion_(std::move(response_));
}

std::string HttpTransfer::ReasonFor(CURLcode result) const {
    // The flags go first: libcurl sees only that one of the functions below refused, and its own
    // text would not tell why.
    if (isTooLong_)
        return "the answer is too long";
    if (isRefused_)
        return "the address is not on the open internet";
    // The buffer stays empty when libcurl had no details; the general text for the code then
    // serves.
    return errorText_[0] ? errorText_ : curl_easy_strerror(result);
}

std::size_t HttpTransfer::OnData(char* data, std::size_t size, std::size_t count, void* self) {
    auto& transfer = *static_cast<HttpTransfer*>(self);
    const std::size_t bytes = size * count;
    // The body never grows past the limit, so the subtraction cannot wrap. With a limit of 10 and
    // 8 bytes there, 2 more fit and 3 are too many. Returning 0 for a block that has bytes makes
    // libcurl break off.
    transfer.isTooLong_ = bytes > transfer.request_.largestBody - transfer.response_.body.size();
    if (transfer.isTooLong_)
        return 0;
    transfer.response_.body.append(data, bytes);
    return bytes;
}

// Called with the resolved address before a new connection is opened, so a refusal here means that
// nothing is sent to that address.
curl_socket_t HttpTransfer::OnOpenSocket(void* self, curlsocktype, curl_sockaddr* address) {
    if (!IsPublicAddress(address->addr)) {
        static_cast<HttpTransfer*>(self)->isRefused_ = true;
        return CURL_SOCKET_BAD;
    }
    // This function takes the place of libcurl's own way to open a socket, so it must create one.
    // SOCK_CLOEXEC keeps programs started later from inheriting it.
    return socket(address->family, address->socktype | SOCK_CLOEXEC, address->protocol);
}

// Called when the connection stands but the request has not been sent. The address comes as text
// here, hence the other overload of `IsPublicAddress`.
int HttpTransfer::OnConnected(void* self, char* address, char*, int, int) {
    if (IsPublicAddress(std::string_view(address)))
        return CURL_PREREQFUNC_OK;
    static_cast<HttpTransfer*>(self)->isRefused_ = true;
    return CURL_PREREQFUNC_ABORT;
}

} // namespace engine
