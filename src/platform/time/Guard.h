#pragma once

#include <QDebug>
#include <exception>

// Every entry from the outside runs through here: an error in a callback is logged, and life goes on.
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
