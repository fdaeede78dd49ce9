/*
 * Answers HTTP requests on loopback and spoils some of them with the faults that a test has added.
 * The pre-routing handler applies late arrivals and counts the request as busy. A route handler
 * can then let admit() pick a fault by the form, and the post-routing handler applies that pick,
 * or one that it makes itself, to the response. The test and the request threads share the faults,
 * picks and counters under one non-recursive mutex, so methods release it before they sleep or
 * call others that lock it.
 */
#include "practice/WebServer.h"

#include <chrono>
#include <stdexcept>

namespace {

constexpr int slices = 10; // chunks per second of a slowed body

void sleep(double seconds) { std::this_thread::sleep_for(std::chrono::duration<double>(seconds)); }

// Finds the socket of a request, since the library only gives handlers the remote port. -1 if it is closed.
int connectionTo(int remotePort)
{
    // getpeername() fails for descriptors that are not connected sockets. A client in the same
    // process is not mistaken for the connection, as its peer has the server's port.
    for (int socket = 0; socket < FD_SETSIZE; ++socket) {
        sockaddr_in peer{};
        socklen_t size = sizeof peer;
        if (getpeername(socket, reinterpret_cast<sockaddr *>(&peer), &size) == 0 &&
            peer.sin_family == AF_INET && ntohs(peer.sin_port) == remotePort)
            return socket;
    }
    return -1;
}

void hangUp(int remotePort) { shutdown(connectionTo(remotePort), SHUT_RDWR); }

bool isOpen(int remotePort)
{
    char byte;
    const int connection = connectionTo(remotePort);
    // Peeking leaves the data for the library. recv() gives 0 once the client has closed its side,
    // but -1 if there is just nothing to read.
    return connection >= 0 && recv(connection, &byte, 1, MSG_PEEK | MSG_DONTWAIT) != 0;
}

// An empty path matches every target and an empty form map every form, but a fault with form
// values never matches a request checked without its form.
bool matches(const Fault &fault, const httplib::Request &request, const std::vector<SentForm::Field> &form)
{
    return request.target.find(fault.path) != std::string::npos &&
           std::ranges::all_of(fault.form, [&](const auto &expected) {
               return std::ranges::any_of(form, [&](const SentForm::Field &field) {
                   return field.name == expected.first && field.value == expected.second;
               });
           });
}

void setBody(httplib::Response &response, const std::string &body, const char *type)
{
    // The headers are a multimap, so set_header() alone would add a second length.
    response.headers.erase("Content-Length");
    response.headers.erase("Content-Type");
    response.set_header("Content-Length", std::to_string(body.size()));
    response.set_content(body, type);
}

// Lets `write` send the body. It gets the position from which to continue, and closes the connection by
// returning false.
using Write = std::function<bool(const std::string &body, size_t from, httplib::DataSink &sink)>;

// The library calls the provider after this function has returned, so the provider shares
// ownership of the body. The announced length stays that of the full body, even if `write` sends
// less.
void writeWith(httplib::Response &response, const Write &write)
{
    const auto body = std::make_shared<const std::string>(std::move(response.body));
    response.body.clear();
    response.content_length_ = body->size();
    response.is_chunked_content_provider_ = false;
    response.content_provider_ = [=](size_t from, size_t, httplib::DataSink &sink) {
        return write(*body, from, sink);
    };
}

void writeSlowly(httplib::Response &response, int bytesPerSecond)
{
    writeWith(response, [=](const std::string &body, size_t from, httplib::DataSink &sink) {
        // At 1000 bytes per second, this sends 100 bytes every 0.1 s. Below 10, the division gives
        // 0, so the minimum of 1 byte keeps the transfer moving.
        const size_t size = std::min(body.size() - from, size_t(std::max(1, bytesPerSecond / slices)));
        sleep(1.0 / slices);
        return sink.write(body.data() + from, size);
    });
}

// With a shorter body alone, browsers would wait for the rest.
void breakOff(httplib::Response &response, size_t size)
{
    writeWith(response, [=](const std::string &body, size_t, httplib::DataSink &sink) {
        sink.write(body.data(), std::min(body.size(), size));
        return false;
    });
}

} // namespace

WebServer::WebServer(int port) : m_port(port)
{
    // The library's default options allow two servers to share a port.
    set_socket_options([](socket_t socket) {
        const int on = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    });
    set_tcp_nodelay(true);
    set_pre_routing_handler([this](const auto &request, auto &) {
        // Comes before the lock and the count, so a late request blocks no other and is not busy
        // yet.
        sleep(next(request, {}, Arriving).late);
        const std::lock_guard lock(m_lock);
        m_mostBusy = std::max(m_mostBusy, ++m_busy);
        return HandlerResponse::Unhandled;
    });
    set_post_routing_handler([this](const auto &request, auto &response) {
        spoil(request, response);
        const std::lock_guard lock(m_lock);
        --m_busy;
    });

    if (port == 0)
        m_port = bind_to_any_port("127.0.0.1");
    else if (!bind_to_port("127.0.0.1", port))
        m_port = -1;
    if (m_port < 0)
        throw std::runtime_error("cannot listen on port " + std::to_string(port));
    // By default, only five connections can wait to be accepted. Real servers have room for hundreds.
    ::listen(svr_sock_, 511);
}

WebServer::~WebServer() { close(); }

void WebServer::open()
{
    m_listener = std::thread([this] { listen_after_bind(); });
    // stop() has no effect before the server runs, and close() would never return.
    while (!is_running())
        std::this_thread::yield();
}

void WebServer::close()
{
    if (!m_listener.joinable())
        return;
    // Ends the waits in keepSilent(). Otherwise, join() could last as long as their clients stay
    // connected.
    behave();
    stop();
    m_listener.join();
}

QString WebServer::address() const { return QStringLiteral("http://127.0.0.1:%1/").arg(m_port); }

void WebServer::misbehave(Fault fault)
{
    const std::lock_guard lock(m_lock);
    m_faults.push_back(std::move(fault));
}

void WebServer::behave()
{
    const std::lock_guard lock(m_lock);
    m_faults.clear();
    ++m_forgiven;
}

// Requests still running count towards the next period: after a peak of 4 with 1 unfinished, this
// returns 4 and starts again from 1.
int WebServer::mostAtOnce()
{
    const std::lock_guard lock(m_lock);
    return std::exchange(m_mostBusy, m_busy);
}

// Keeps the pick under the request's address until spoil() takes it, so that a request uses up
// `spares` and `times` only once.
bool WebServer::admit(const httplib::Request &request, const std::vector<SentForm::Field> &form)
{
    const Fault fault = next(request, form);
    const std::lock_guard lock(m_lock);
    return !m_struck.insert_or_assign(&request, fault).first->second.early;
}

bool WebServer::isStruck(const httplib::Request &request)
{
    const std::lock_guard lock(m_lock);
    // Without a pick, this inserts an empty fault, which spoil() would then use instead of looking
    // for one.
    const Fault &fault = m_struck[&request];
    return fault.early || fault.status || fault.page || !fault.text.empty() || fault.silent || fault.drop ||
           fault.cutAfter >= 0;
}

// Returns the first fault that fits, or an empty one. With spares 1 and times 1, the first
// matching request passes, the second is struck and the third passes again. Faults with `late` are
// picked only on arrival, others only afterwards.
Fault WebServer::next(const httplib::Request &request, const std::vector<SentForm::Field> &form, Stage stage)
{
    const std::lock_guard lock(m_lock);
    for (Fault &fault : m_faults) {
        const bool isLate = fault.late > 0;
        if (fault.times == 0 || isLate != (stage == Arriving) || !matches(fault, request, form))
            continue;
        if (fault.spares > 0) {
            --fault.spares;
            continue;
        }
        if (fault.times > 0)
            --fault.times;
        return fault;
    }
    return {};
}

void WebServer::spoil(const httplib::Request &request, httplib::Response &response)
{
    std::unique_lock lock(m_lock);
    const auto struck = m_struck.extract(&request);
    // next() and keepSilent() lock the mutex themselves.
    lock.unlock();
    const Fault fault = struck ? struck.mapped() : next(request, {});
    sleep(fault.delay);
    if (fault.silent)
        keepSilent(request.remote_port);
    if (fault.drop)
        hangUp(request.remote_port);
    // Later effects replace the body of earlier ones: status 400 with `text` sends the JSON, still
    // with status 400.
    if (fault.status) {
        response.status = fault.status;
        setBody(response, {}, "text/plain");
        if (!fault.reason.empty())
            response.set_header("OAuth-Error", fault.reason);
    }
    if (fault.page)
        setBody(response, "<!DOCTYPE html><title>登入</title>", "text/html; charset=utf-8");
    if (!fault.text.empty())
        setBody(response, fault.text, "application/json; charset=utf-8");
    if (fault.cutAfter >= 0 && response.body.empty())
        hangUp(request.remote_port); // an empty body would count as complete
    if (fault.cutAfter >= 0)
        breakOff(response, size_t(fault.cutAfter));
    else if (fault.bytesPerSecond)
        writeSlowly(response, fault.bytesPerSecond);
}

void WebServer::keepSilent(int remotePort)
{
    std::unique_lock lock(m_lock);
    const int forgiven = m_forgiven;
    while (m_forgiven == forgiven && isOpen(remotePort)) {
        lock.unlock();
        sleep(0.02);
        lock.lock();
    }
    hangUp(remotePort);
}
