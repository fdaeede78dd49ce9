/*
 * Writes messages to Qt's log as info, warning or critical. The public methods check DebugEnabled
 * before they call write(), and the Format variants fill in the placeholders with compose() first.
 * Overloads without a context pass nullptr to those with one.
 */
#include "core/tools/Debug2.h"

#include <QDebug>
#include <QRegularExpression>

static void write(QDebug log, const QString &message, const QObject *context)
{
    // Without noquote(), QDebug would put the text in quotes and escape special characters.
    log.noquote() << message;
    if (context)
        log << context;
}

// Replaces all placeholders in one pass, so that braces in an argument aren't replaced.
static QString compose(const QString &format, const QVariantList &arguments)
{
    static const QRegularExpression place(QStringLiteral("\\{(\\d+)\\}"));
    QString text;
    qsizetype end = 0;
    for (auto it = place.globalMatch(format); it.hasNext();) {
        const auto match = it.next();
        bool ok;
        // A number too large for the type clears ok, and the placeholder stays as it is.
        const qsizetype index = match.capturedView(1).toLongLong(&ok);
        text += QStringView(format).mid(end, match.capturedStart() - end);
        // "{0} of {2}" with the arguments 3 and 5 gives "3 of {2}", as index 2 isn't below the
        // size 2.
        text += ok && index < arguments.size() ? arguments[index].toString() : match.captured();
        end = match.capturedEnd();
    }
    text += QStringView(format).mid(end);
    return text;
}

void Debug2::Log(const QString &message, const QObject *context)
{
    if (DebugEnabled)
        write(qInfo(), message, context);
}

void Debug2::LogWarning(const QString &message, const QObject *context)
{
    if (DebugEnabled)
        write(qWarning(), message, context);
}

void Debug2::LogError(const QString &message, const QObject *context)
{
    if (DebugEnabled)
        write(qCritical(), message, context);
}

void Debug2::LogFormat(const QString &format, const QVariantList &arguments)
{
    LogFormat(nullptr, format, arguments);
}

void Debug2::LogFormat(const QObject *context, const QString &format, const QVariantList &arguments)
{
    // The text is only composed if it is logged, though the caller has built the arguments by
    // then.
    if (DebugEnabled)
        write(qInfo(), compose(format, arguments), context);
}

void Debug2::LogWarningFormat(const QString &format, const QVariantList &arguments)
{
    LogWarningFormat(nullptr, format, arguments);
}

void Debug2::LogWarningFormat(const QObject *context, const QString &format, const QVariantList &arguments)
{
    if (DebugEnabled)
        write(qWarning(), compose(format, arguments), context);
}

void Debug2::LogErrorFormat(const QString &format, const QVariantList &arguments)
{
    LogErrorFormat(nullptr, format, arguments);
}

void Debug2::LogErrorFormat(const QObject *context, const QString &format, const QVariantList &arguments)
{
    // Unlike qFatal(), qCritical() lets the program continue by default.
    if (DebugEnabled)
        write(qCritical(), compose(format, arguments), context);
}
