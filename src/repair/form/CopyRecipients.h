#pragma once

#include <QSet>
#include <QString>

#include <functional>

class UIPageLoopEmail;
class UIStateLable;
struct DB_Rsc_User_Contact;

// The view in which the user ticks who gets a copy of a new report, among saved contacts.
class CopyRecipients : public std::enable_shared_from_this<CopyRecipients> {
public:
    using Addresses = QSet<QString>;

    static void open(const Addresses &chosen, const std::function<void(const Addresses &)> &OnBack);

private:
    explicit CopyRecipients(const Addresses &chosen) : m_chosen(chosen) {}
    void build();
    void DrawPageContacts();
    void askToRemove(const std::shared_ptr<DB_Rsc_User_Contact> &contact);

    Addresses m_chosen;
    UIPageLoopEmail *m_list = nullptr;
    UIStateLable *m_strip = nullptr;
};
