#pragma once

#include <QDir>
#include <QProcess>
#include <QTemporaryDir>
#include <QtDBus/QDBusConnection>
#include <QtDBus/QDBusMessage>
#include <QtDBus/QDBusMetaType>

#include <csignal>
#include <sys/prctl.h>

// The input method that Debian installs for Taiwan, with settings and a dictionary of its own. It needs a
// TestBus and a display. Programs that use it must be started afterwards.
class Fcitx {
public:
    Fcitx()
    {
        for (const char *variable :
             {"XDG_CONFIG_HOME", "XDG_DATA_HOME", "XDG_CACHE_HOME", "CHEWING_USER_PATH"})
            qputenv(variable, m_folder.path().toUtf8());
        QDir(m_folder.path()).mkdir("fcitx5");
        write("profile", "[Groups/0]\nName=Default\nDefault Layout=us\nDefaultIM=chewing\n"
                         "[Groups/0/Items/0]\nName=keyboard-us\n[Groups/0/Items/1]\nName=chewing\n"
                         "[GroupOrder]\n0=Default\n");
        write("config", "[Behavior]\nActiveByDefault=True\n");
        m_process.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGTERM); });
        m_process.start("fcitx5", {"--disable=wayland,notificationitem"});
    }
    ~Fcitx()
    {
        m_process.terminate();
        m_process.waitForFinished();
    }

    // Typed on a keyboard, these letters compose "漏水".
    static inline const QString letters = "x.4gjo3";

    // Another program with a text field, which has the focus as long as this object exists. fcitx learns
    // about it before the app's window does.
    class OtherField {
    public:
        OtherField()
        {
            qDBusRegisterMetaType<Hint>();
            qDBusRegisterMetaType<QList<Hint>>();
            auto create = call("/org/freedesktop/portal/inputmethod", "InputMethod1", "CreateInputContext");
            create << QVariant::fromValue(QList<Hint>{{"program", "other"}, {"display", "x11:"}});
            const QDBusMessage created = QDBusConnection::sessionBus().call(create);
            m_path = created.arguments().value(0).value<QDBusObjectPath>().path();
            QDBusConnection::sessionBus().call(call(m_path, "InputContext1", "FocusIn"));
        }
        ~OtherField() { QDBusConnection::sessionBus().call(call(m_path, "InputContext1", "DestroyIC")); }

    private:
        struct Hint {
            QString name, value;

            friend QDBusArgument &operator<<(QDBusArgument &message, const Hint &hint)
            {
                message.beginStructure();
                message << hint.name << hint.value;
                message.endStructure();
                return message;
            }
            friend const QDBusArgument &operator>>(const QDBusArgument &message, Hint &hint)
            {
                message.beginStructure();
                message >> hint.name >> hint.value;
                message.endStructure();
                return message;
            }
        };
        static QDBusMessage call(const QString &path, const QString &type, const QString &method)
        {
            return QDBusMessage::createMethodCall("org.fcitx.Fcitx5", path, "org.fcitx.Fcitx." + type,
                                                  method);
        }

        QString m_path;
    };

private:
    void write(const QString &name, const QByteArray &text)
    {
        QFile file(m_folder.filePath("fcitx5/" + name));
        if (!file.open(QFile::WriteOnly) || file.write(text) != text.size())
            qFatal("The test's folder can't be written to.");
    }

    QTemporaryDir m_folder;
    QProcess m_process;
};
