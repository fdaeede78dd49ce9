#include "platform/camera/PhotoLibrary.h"

#include "platform/camera/StandIn.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

#include <QDir>
#include <QImageReader>
#include <QQuickWindow>
#include <QStandardPaths>
#include <QUrl>

#include <utility>

Access &PhotoLibrary::access()
{
    static Access access;
    return access;
}

// Cameras write the endings of their files in capital letters.
static QString picturesOnly()
{
    QStringList patterns;
    for (const QByteArray &format : QImageReader::supportedImageFormats()) {
        QString ending;
        for (const QChar letter : QString::fromLatin1(format))
            ending +=
                letter.isLetter() ? QStringLiteral("[%1%2]").arg(letter.toLower(), letter.toUpper()) : letter;
        patterns << "*." + ending;
    }
    return '(' + patterns.join(' ') + ')';
}

namespace {

// Since version 6.8, Qt opens its own file dialog as a separate window, whose size and frame depend on the
// desktop. While this object exists, dialogs stay inside the app's window.
class InsideWindow : public QObject {
public:
    InsideWindow() { Stage::window()->installEventFilter(this); }

private:
    bool eventFilter(QObject *, QEvent *event) override
    {
        if (event->type() == QEvent::ChildAdded)
            static_cast<QChildEvent *>(event)->child()->setProperty("popupType", 0); // Popup.Item
        return false;
    }
};

} // namespace

void PhotoLibrary::open(const QString &title, std::function<void(const QString &path)> picked)
{
    static Ref<Node> shown;
    if (shown)
        return;
    shown = Templates::load("device/PhotoLibrary");
    shown->setParentNode(Stage::root());
    const auto answer = [picked = std::move(picked)](const QString &path) {
        std::exchange(shown, {})->destroy(); // deferred, but the library can be opened again immediately
        picked(path);
    };
    if (StandIn::picked)
        return QTimer::singleShot(0, shown.get(), [=] { answer(*StandIn::picked); });
    auto *dialog = shown->findChild<QObject *>("Dialog");
    dialog->setProperty("parentWindow", QVariant::fromValue<QWindow *>(Stage::window()));
    dialog->setProperty("title", title);
    // The dialog shows the filter as it is, so it begins with a name.
    dialog->setProperty("nameFilters", QStringList(title + ' ' + picturesOnly()));
    if (const QString folder = QStandardPaths::writableLocation(QStandardPaths::PicturesLocation);
        QDir(folder).exists())
        dialog->setProperty("currentFolder", QUrl::fromLocalFile(folder));
    // The dialog has no public C++ class.
    const auto chosen = [dialog] {
        const QUrl file = dialog->property("selectedFile").toUrl();
        return file.isLocalFile() ? file.toLocalFile() : file.toString();
    };
    const auto listen = [&](const char *signal, std::function<void()> react) {
        auto *relay = new QTimer(dialog);
        relay->setSingleShot(true);
        relay->callOnTimeout(std::move(react));
        QObject::connect(dialog, signal, relay, SLOT(start()));
    };
    listen(SIGNAL(accepted()), [=] { answer(chosen()); });
    listen(SIGNAL(rejected()), [=] { answer({}); });
    const InsideWindow inside;
    QMetaObject::invokeMethod(dialog, "open");
}
