#pragma once

#include <QString>

#include <functional>

// The view in which the user adds a contact, who can then get copies of reports.
class NewContact : public std::enable_shared_from_this<NewContact> {
public:
    static void open(const std::function<void()> &OnAdded); // the view has closed by then

private:
    void build(const std::function<void()> &OnAdded);
    void add(const std::function<void()> &OnAdded) const;

    QString m_name;
    QString m_email;
};
