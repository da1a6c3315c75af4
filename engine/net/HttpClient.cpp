/*
 * Sends HTTP requests with libcurl on a network thread and brings the answers back to the main
 * thread. http::send() keeps the handler in waiting() under a number and hands a Transfer with the
 * same number to Network. There add() gives it to curl, wait() drives all transfers, and finish()
 * fills in the response and posts it to the stage, where answer() finds the handler by the number.
 * The Transfer is the only thing that crosses between the threads.
 */
#include "net/HttpClient.h"

#include "net/NetworkThread.h"
#include "stage/Stage.h"

#include <curl/curl.h>
#include <memory>
#include <optional>

namespace engine {

namespace {

constexpr long secondsToConnect = 30;
constexpr long secondsOfSilence = 30; // a server that stops in the middle
constexpr long mostRedirects = 10;

// Curl keeps bare pointers to the header list, the error text and the request's body, so this must
// stay in place until its handle is cleaned up.
struct Transfer {
    int number = 0;
    HttpResponse response;
    curl_slist* headers = nullptr;
    char error[CURL_ERROR_SIZE] = "";

    ~Transfer() { curl_slist_free_all(headers); }
};

// Who waits for an answer, by the transfer's number: handlers never leave the main thread.
struct Waiting {
    // Tells a request without an owner from one whose owner has died: `owner` locks to null for
    // both.
    bool hasOwner;
    WeakPtr<Ref> owner;
    std::function<void(const HttpResponse&)> handler;
};

std::map<int, Waiting>& waiting()
{
    // Never freed, so that it can still be used while other statics are destroyed at the end of
    // the program.
    static auto* waiting = new std::map<int, Waiting>;
    return *waiting;
}

// The map is emptied before its handlers are destroyed, so whatever their destructors do finds it
// empty. An answer that comes later finds no entry and is dropped.
[[maybe_unused]] const bool closesWithStage =
    (Stage::onClose([] { const auto gone = std::exchange(waiting(), {}); }), true);

void answer(int number, const HttpResponse& response)
{
    // Taken out before the call, so a handler runs at most once and may send again.
    const auto found = waiting().extract(number);
    if (!found)
        return;
    // Holds the owner for as long as its handler runs.
    const RefPtr<Ref> keep = found.mapped().owner.lock();
    if (found.mapped().handler && (keep || !found.mapped().hasOwner))
        found.mapped().handler(response);
}

std::size_t receive(char* bytes, std::size_t size, std::size_t count, void* transfer)
{
    HttpResponse& response = static_cast<Transfer*>(transfer)->response;
    std::string& body = response.body;
    // Any count other than the full one makes curl fail the transfer. With a limit of 100 and 90
    // bytes received, a piece of 10 is taken and one of 11 is not.
    if (body.size() + size * count > response.request.longestAnswer)
        return 0;
    body.append(bytes, size * count);
    return size * count;
}

class Network {
public:
    static Network& get()
    {
        static auto* network = new Network;
        return *network;
    }

    void start(std::shared_ptr<Transfer> transfer)
    {
        m_thread->run([this, transfer = std::move(transfer)] { add(transfer); });
    }

private:
    Network()
        : m_multi((curl_global_init(CURL_GLOBAL_DEFAULT), curl_multi_init()))
    {
        // Started last, because the new thread calls wait() at once and needs m_multi.
        m_thread.emplace([this] { wait(); }, [this] { curl_multi_wakeup(m_multi); });
    }

    void add(const std::shared_ptr<Transfer>& transfer)
    {
        CURL* handle = curl_easy_init();
        const HttpRequest& request = transfer->response.request;
        for (const std::string& line : request.headers)
            transfer->headers = curl_slist_append(transfer->headers, line.c_str());
        curl_easy_setopt(handle, CURLOPT_URL, request.url.c_str());
        curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, long(request.followsRedirects));
        curl_easy_setopt(handle, CURLOPT_MAXREDIRS, mostRedirects);
        curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, secondsToConnect);
        // Together with the next line: less than one byte a second for that long ends the
        // transfer. The time for the whole of it has no limit when longestTime is 0.
        curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, 1L);
        curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, secondsOfSilence);
        curl_easy_setopt(handle, CURLOPT_TIMEOUT, long(request.longestTime));
        // Curl must not use signals for its timeouts in a program with several threads.
        curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(handle, CURLOPT_HTTPHEADER, transfer->headers);
        curl_easy_setopt(handle, CURLOPT_ERRORBUFFER, transfer->error);
        curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, receive);
        curl_easy_setopt(handle, CURLOPT_WRITEDATA, transfer.get());
        if (request.method == HttpRequest::Method::Post) {
            // With the size given, the body may contain zero bytes. Curl does not copy it.
            curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
            curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request.body.data());
        }
        m_transfers[handle] = transfer;
        curl_multi_add_handle(m_multi, handle);
    }

    void wait()
    {
        int running = 0;
        curl_multi_perform(m_multi, &running);
        int left = 0;
        // The message is gone once its handle is removed, so finish() gets the values themselves.
        while (const CURLMsg* message = curl_multi_info_read(m_multi, &left))
            if (message->msg == CURLMSG_DONE)
                finish(message->easy_handle, message->data.result);
        // Something on a connection or a wakeup ends this early. A wakeup that comes before the
        // poll is remembered and ends it at once, so a task handed over in between does not wait.
        curl_multi_poll(m_multi, nullptr, 0, running ? 1000 : 3'600'000, nullptr);
    }

    void finish(CURL* handle, CURLcode result)
    {
        const auto transfer = m_transfers.extract(handle).mapped();
        HttpResponse& response = transfer->response;
        long status = 0;
        // The status stays 0 when no answer came. The redirect's text belongs to the handle and is
        // copied before the cleanup.
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        response.status = int(status);
        const char* redirect = nullptr;
        curl_easy_getinfo(handle, CURLINFO_REDIRECT_URL, &redirect);
        response.redirect = redirect ? redirect : "";
        // An answer of 404 is no success, but leaves `error` empty: that is for transfers that
        // curl could not complete.
        response.success = result == CURLE_OK && status >= 200 && status < 300;
        if (result != CURLE_OK)
            response.error = *transfer->error ? transfer->error : curl_easy_strerror(result);
        curl_multi_remove_handle(m_multi, handle);
        curl_easy_cleanup(handle);
        Stage::get().post([transfer] { answer(transfer->number, transfer->response); });
    }

    CURLM* m_multi;
    std::map<CURL*, std::shared_ptr<Transfer>> m_transfers;
    std::optional<NetworkThread> m_thread;
};

} // namespace

// For the main thread only: neither the counter nor waiting() has a lock.
void http::send(HttpRequest request, Ref* owner, std::function<void(const HttpResponse&)> handler)
{
    static int lastNumber = 0;
    auto transfer = std::make_shared<Transfer>();
    transfer->number = ++lastNumber;
    transfer->response.request = std::move(request);
    waiting().emplace(transfer->number, Waiting{owner != nullptr, owner, std::move(handler)});
    Network::get().start(std::move(transfer));
}

} // namespace engine
