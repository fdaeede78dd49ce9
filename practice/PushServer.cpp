/*
 * Keeps push messages for each account and the devices registered for them, and serves both over
 * HTTP. Apart from the route for messages written by hand, handlers run only after admits() has
 * checked the push token. Messages are appended to an array per account, and list() reads it
 * backwards to show the newest first. Marking messages as opened changes them in place, which
 * unread() then counts.
 */
#include "practice/PushServer.h"

#include <QCryptographicHash>

namespace json = boost::json;

namespace {

const std::string bundle = "tessaro.portal";

// Includes all characters that are valid in a key, but have a special meaning in addresses.
std::string keyOf(int number)
{
    // The key depends only on the number, so the same sequence of messages has the same keys in
    // each run.
    const QByteArray digest = QCryptographicHash::hash(QByteArray::number(number), QCryptographicHash::Md5);
    return (digest.toBase64() + "/?#%20").toStdString();
}

std::string written(const DateTime &time) { return time.toString(u"yyyy-MM-dd HH:mm:ss").toStdString(); }

void setOpened(json::value &message)
{
    message.as_object()["opened"] = true;
    // The time is renewed even if the message was already opened.
    message.as_object()["updatetime"] = written(DateTime::utcNow());
}

void expectBundle(Visit &visit, const std::string &name)
{
    if (name != bundle)
        visit.notes << "it is for another app";
}

} // namespace

PushServer::PushServer(Reception &reception, const Company &company) : m_company(company)
{
    // Wraps a handler so that it runs only for admitted requests. list() is const, so its pointer
    // doesn't fit this parameter type, and it gets a lambda of its own below.
    const auto known = [this](void (PushServer::*answer)(Visit &)) {
        return [this, answer](Visit &visit) {
            if (admits(visit))
                (this->*answer)(visit);
        };
    };
    reception.post("/push/v1/client-tokens", known(&PushServer::keepDevice));
    reception.get("/push/v1/messages", [this](Visit &visit) {
        if (admits(visit))
            list(visit);
    });
    reception.patch("/push/v1/messages", known(&PushServer::markAll));
    // Keys contain slashes, so the pattern takes the whole rest of the path.
    reception.patch("/push/v1/messages/(.+)", known(&PushServer::markOne));
    reception.post("/push/write", [this](Visit &visit) { writeByHand(visit); });
}

void PushServer::write(const std::string &account, json::value payload, const DateTime &time, bool opened)
{
    // The position depends on the order of the calls and not on `time`. A message with an earlier
    // time that is written later still counts as newer.
    m_messages[account].push_back({{"pk", keyOf(++m_written)},
                                   {"bundleid", bundle},
                                   {"subscriber", account},
                                   {"payload", std::move(payload)},
                                   {"sent", true},
                                   {"opened", opened},
                                   {"createtime", written(time)},
                                   {"updatetime", written(time)}});
}

int PushServer::unread(const std::string &account) const
{
    const auto found = m_messages.find(account);
    return found == m_messages.end() ? 0 : int(std::ranges::count_if(found->second, [](const auto &message) {
        return !message.at("opened").as_bool();
    }));
}

QStringList PushServer::devicesOf(const std::string &account) const
{
    QStringList devices;
    for (const auto &[id, device] : m_devices) {
        if (device.account == account)
            devices << QString::fromStdString(device.platform + ' ' + id);
    }
    return devices;
}

bool PushServer::admits(Visit &visit) const
{
    const bool known =
        visit.request.get_header_value("Authorization") == "Bearer " + m_company.client("push_token");
    if (!known)
        visit.answer({{"status", 401}}, 401);
    return known;
}

void PushServer::keepDevice(Visit &visit)
{
    visit.expectForm({"bundleid", "platform", "token", "subscriber"});
    expectBundle(visit, visit.field("bundleid"));
    const std::string platform = visit.field("platform");
    if (platform != "APNS" && platform != "FCM")
        visit.notes << "there is no such platform";
    // An unknown platform is only noted, but without a known account or a token nothing is stored.
    if (!m_company.member(visit.field("subscriber")) || visit.field("token").empty())
        return visit.answer({{"status", 422}}, 422);
    // The token is the key. If another account registers the same device, the device moves to it
    // and the former account loses it.
    m_devices[visit.field("token")] = {visit.field("subscriber"), platform};
    visit.accepted = true;
    visit.answer({{"status", 201}}, 201);
}

void PushServer::list(Visit &visit) const
{
    visit.expectQuery({"filter[bundleid]", "filter[subscriber]", "per-page", "page"});
    expectBundle(visit, visit.asked("filter[bundleid]"));
    // Text that isn't a number becomes 0, and is refused below like other values under 1.
    const int size = QByteArray::fromStdString(visit.asked("per-page")).toInt();
    const int page = QByteArray::fromStdString(visit.asked("page")).toInt();
    // Other page sizes are noted but still served, as long as they are positive.
    if (size != 50 || page < 1)
        visit.notes << "pages have 50 messages and begin with 1";
    if (size < 1 || page < 1)
        return visit.answer({{"status", 422}}, 422);

    const auto found = m_messages.find(visit.asked("filter[subscriber]"));
    const json::array all = found == m_messages.end() ? json::array() : found->second;
    json::array shown;
    // Counts from the newest message, which is the last in the array. With 120 messages and 50 per
    // page, page 2 runs from i = 50 to 99 and shows the indexes 69 down to 20. A page beyond the
    // end is an empty array.
    for (int i = (page - 1) * size; i < std::min(page * size, int(all.size())); ++i)
        shown.push_back(all[all.size() - 1 - i]);
    if (m_company.habits.countsPages) {
        // Rounds up: 120 messages give (120 + 49) / 50 = 3 pages, and none give 0.
        const int pages = (int(all.size()) + size - 1) / size;
        visit.response.set_header("X-Pagination-Page-Count", std::to_string(pages));
    }
    visit.answer(shown);
}

void PushServer::markOne(Visit &visit)
{
    visit.expectForm({"opened"});
    // The request names only the key, so the messages of all accounts are searched. Keys come from
    // a running number, and the first match ends the search.
    for (auto &[account, messages] : m_messages) {
        for (json::value &message : messages) {
            if (message.at("pk").as_string() != visit.request.matches[1].str())
                continue;
            setOpened(message);
            visit.accepted = true;
            return visit.answer(message);
        }
    }
    visit.answerUnknown();
}

void PushServer::markAll(Visit &visit)
{
    visit.expectForm({"filter[bundleid]", "filter[subscriber]"});
    expectBundle(visit, visit.field("filter[bundleid]"));
    const auto found = m_messages.find(visit.field("filter[subscriber]"));
    // An account without messages is no error. The lookup doesn't create an entry for it, and the
    // response is the same.
    if (found != m_messages.end())
        std::ranges::for_each(found->second, setOpened);
    visit.accepted = true;
    visit.answer({{"status", 200}});
}

// Lets developers send a message. It refers to the same report as the recipient's previous message, or else
// the manager's.
void PushServer::writeByHand(Visit &visit)
{
    const std::string manager = "lin.shufen";
    const std::string account = visit.field("to").empty() ? manager : visit.field("to");
    if (!m_company.member(account))
        return visit.answer({{"status", 404}, {"message", "There is no account " + account}}, 404);
    const std::string &previous = m_messages.contains(account) ? account : manager;
    // This must be a copy, since write() may append to the very array from which it comes. The
    // account used here needs at least one message.
    json::value payload = m_messages.at(previous).back().at("payload");
    // A payload can be null, and is then sent on as it is.
    if (payload.is_object())
        payload.as_object()["body"] = visit.field("text");
    write(account, payload);
    visit.accepted = true;
    visit.answer({{"status", 201}}, 201);
}
