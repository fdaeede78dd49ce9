#pragma once

#include <QStringList>

#include <functional>

// The view to select saved contacts who get a copy of a new report.
class CopyRecipients {
public:
    // `chosen` are the initially selected addresses. `OnBack` receives the new selection in alphabetical
    // order.
    static void open(const QStringList &chosen, const std::function<void(const QStringList &)> &OnBack);
};
