#pragma once

#include "platform/data/DateTime.h"
#include "practice/Company.h"
#include "practice/Reception.h"

// The company's push server. Stores the registered devices, and the messages of each account with their read
// state.
class PushServer {
public:
    PushServer(Reception &reception, const Company &company);

    // Adds a message to an account. `payload` may be null. The newest messages are listed first.
    void write(const std::string &account, boost::json::value payload,
               const DateTime &time = DateTime::utcNow(), bool opened = false);

    int unread(const std::string &account) const;
    QStringList devicesOf(const std::string &account) const; // "FCM", a space and the registration id

private:
    struct Device {
        std::string account;
        std::string platform;
    };

    bool admits(Visit &visit) const; // false after an error was sent
    void keepDevice(Visit &visit);
    void list(Visit &visit) const;
    void markOne(Visit &visit);
    void markAll(Visit &visit);
    void writeByHand(Visit &visit);

    const Company &m_company;
    std::map<std::string, Device> m_devices;                   // by registration id
    std::map<std::string, boost::json::array> m_messages = {}; // by account, the newest last
    int m_written = 0;
};
