#pragma once

#include <QStringList>

#include <functional>

// The view in which the user ticks who gets a copy of a new report, among saved contacts.
class CopyRecipients {
public:
    // By their addresses, in alphabetical order.
    static void open(const QStringList &chosen, const std::function<void(const QStringList &)> &OnBack);
};
