#include "platform/tree/Templates.h"
#include "ui/UiTypes.h"
#include "ui/helpers/ColorRainbow.h"

#include <QDirIterator>
#include <QMetaProperty>
#include <QQmlEngine>
#include <QRegularExpression>
#include <QTest>

class tst_Theme : public QObject {
    Q_OBJECT

private slots:
    // Templates must refer to the theme's colours by valid names. A number wouldn't change with the theme.
    void templatesNameTheirColours()
    {
        registerUiTypes();
        const QObject *theme = ColorRainbow::makeTheme(&Templates::engine(), {});
        QList<QColor> named;
        for (int i = 0; i < theme->metaObject()->propertyCount(); ++i)
            named << theme->metaObject()->property(i).read(theme).value<QColor>();

        static const QRegularExpression written(R"(\bTheme\.(\w+)|(#[0-9A-Fa-f]{6,8}))");
        QDirIterator files(":/templates", {"*.qml"}, QDir::Files, QDirIterator::Subdirectories);
        QVERIFY(files.hasNext());
        while (files.hasNext()) {
            QFile file(files.next());
            QVERIFY(file.open(QFile::ReadOnly));
            const QString text = QString::fromUtf8(file.readAll());
            const bool seesTheme = text.contains("import Caretaker\n");
            for (const auto &found : written.globalMatch(text)) {
                const QString name = found.captured(1), number = found.captured(2);
                const bool isRight = name.isEmpty() ? !named.contains(QColor(number))
                                                    : seesTheme && theme->property(name.toUtf8()).isValid();
                QVERIFY2(isRight, qPrintable(file.fileName() + ": " + found.captured()));
            }
        }
    }
};

QTEST_MAIN(tst_Theme)
#include "tst_Theme.moc"
