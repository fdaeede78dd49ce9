#pragma once

#include <QObject>
#include <QString>
#include <QVariantList>

// Logging. Does nothing unless DebugEnabled is set. Never log tokens, secrets or personal data.
class Debug2 {
public:
    // On by default in development builds. The setting isn't stored.
#ifdef CARETAKER_DEVELOPMENT
    static inline bool DebugEnabled = true;
#else
    static inline bool DebugEnabled = false;
#endif

    // The context is the object that a message refers to.
    static void Log(const QString &message, const QObject *context = nullptr);
    static void LogWarning(const QString &message, const QObject *context = nullptr);
    static void LogError(const QString &message, const QObject *context = nullptr);

    // "{0}", "{1}" … are replaced by the arguments: LogFormat("{0} of {1}", {done, total}).
    static void LogFormat(const QString &format, const QVariantList &arguments);
    static void LogFormat(const QObject *context, const QString &format, const QVariantList &arguments);
    static void LogWarningFormat(const QString &format, const QVariantList &arguments);
    static void LogWarningFormat(const QObject *context, const QString &format,
                                 const QVariantList &arguments);
    static void LogErrorFormat(const QString &format, const QVariantList &arguments);
    static void LogErrorFormat(const QObject *context, const QString &format, const QVariantList &arguments);
};
