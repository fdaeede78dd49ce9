#pragma once

#include <QDebug>
#include <exception>

// Calls a callback and logs its exception, if it throws one. All callbacks of Qt and of events run through
// it.
template<class Callback> bool guarded(const char *where, Callback &&callback)
{
    try {
        callback();
        return true;
    } catch (const std::exception &error) {
        qCritical().noquote() << where << "failed:" << error.what();
    } catch (...) {
        qCritical().noquote() << where << "failed with an unknown error";
    }
    return false;
}
