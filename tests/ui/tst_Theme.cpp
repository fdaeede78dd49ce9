#include "platform/tree/Templates.h"
#include "ui/UiTypes.h"
#include "ui/helpers/ColorRainbow.h"

#include <QDirIterator>
#include <QQmlEngine>
#include <QQmlPropertyMap>
#include <QRegularExpression>
#include <QTest>

class tst_Theme : public QObject {
    Q_OBJECT

private slots:
    // A number in place of a colour's name stays behind when the theme changes, and a wrong name paints
    // nothing.
    void templatesNameTheirColours()
    {
        registerUiTypes();
        const auto *theme =
            qobject_cast<QQmlPropertyMap *>(ColorRainbow::makeTheme(&Templates::engine(), {}));
        QList<QColor> named;
        for (const QString &name : theme->keys())
            named << theme->value(name).value<QColor>();

        static const QRegularExpression colour(R"(\bTheme\.(\w+)|(#[0-9A-Fa-f]{6,8}))");
        QDirIterator files(":/templates", {"*.qml"}, QDir::Files, QDirIterator::Subdirectories);
        QVERIFY(files.hasNext());
        while (files.hasNext()) {
            QFile file(files.next());
            QVERIFY(file.open(QFile::ReadOnly));
            for (const auto &found : colour.globalMatch(QString::fromUtf8(file.readAll()))) {
                const bool isRight = found.captured(2).isEmpty() ? theme->contains(found.captured(1))
                                                                 : !named.contains(QColor(found.captured(2)));
                QVERIFY2(isRight, qPrintable(file.fileName() + ": " + found.captured()));
            }
        }
    }
};

QTEST_MAIN(tst_Theme)
#include "tst_Theme.moc"
