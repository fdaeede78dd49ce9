/*
 * Checks which addresses count as valid, then types into real input fields to see that the filter
 * colours the text, turns it into lower case and keeps the cursor in place. The second part needs
 * an active window, because the fields take the focus and receive input events.
 */
#include "core/CoreTypes.h"
#include "core/EmailFilter.h"
#include "platform/input/InputField.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

#include <QQuickWindow>
#include <QTest>

class tst_EmailFilter : public QObject {
    Q_OBJECT

private slots:
    void addresses_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<bool>("valid");
        QTest::newRow("dot and plus") << "Ann.b+1@Example.COM" << true;
        QTest::newRow("quoted") << R"("ann b"@x.tw)" << true;
        QTest::newRow("quoted at sign") << R"("ann@b"@x.tw)" << true;
        // The backslash escapes the second quotation mark, so the quoted part never ends.
        QTest::newRow("open quote") << R"("ann\"@x.tw)" << false;
        QTest::newRow("IPv4") << "ann@[192.168.0.1]" << true;
        QTest::newRow("half an IPv4") << "ann@[192.168.0]" << false;
        // Letters beyond ASCII are accepted in the domain but not in the name before the at sign.
        QTest::newRow("Chinese domain") << "ann@公司.tw" << true;
        QTest::newRow("Chinese name") << "王小明@x.tw" << false;
        QTest::newRow("two dots") << "a..b@x.tw" << false;
        QTest::newRow("dot first") << ".ann@x.tw" << false;
        QTest::newRow("dot last") << "ann.@x.tw" << false;
        QTest::newRow("no dot in the domain") << "ann@x" << false;
        QTest::newRow("short end") << "ann@x.t" << false;
        QTest::newRow("two at signs") << "ann@b@x.tw" << false;
        QTest::newRow("no at sign") << "ann.x.tw" << false;
        QTest::newRow("empty") << "" << false;
        QTest::newRow("blank") << " \t" << false;
        // Only the last character makes this one invalid. A pattern that backtracks a lot could
        // take very long here.
        QTest::newRow("endless") << "ann@" + QString(100'000, 'a') + "!" << false;
    }

    void addresses()
    {
        QFETCH(QString, text);
        QFETCH(bool, valid);
        QCOMPARE(EmailFilter::IsValidEmail(text), valid);
    }

    void fieldColoursShowWhetherTheAddressIsValid()
    {
        registerCoreTypes();
        Stage::open();
        QVERIFY(QTest::qWaitForWindowActive(Stage::window()));
        // The same steps for the single-line and the multi-line element of Qt Quick, which the
        // filter has to treat alike.
        for (const QByteArray element : {"TextInput", "TextEdit"}) {
            Templates::provide("Field",
                               "import QtQuick\nimport Caretaker\nNode { InputField { element: field } "
                               "EmailFilter {} " +
                                   element + " { id: field; text: 'Ann@x' } }");
            Node *node = Templates::load("Field");
            node->setParentNode(Stage::root());
            node->component<InputField>()->focus();
            // Declared within the loop and captured by reference, so the node with its listener
            // must be destroyed before the round ends.
            QString told;
            node->component<InputField>()->onValueChanged.add([&](const QString &text) { told = text; });
            QQuickItem *field = node->component<InputField>()->element();
            QCOMPARE(field->property("color"), QColor(253, 55, 52));
            // The address is coloured as invalid from the start, but its capital letter stays
            // until something is typed.
            QCOMPARE(field->property("text"), "Ann@x");
            const auto type = [field](int at, const QString &text) {
                // Commits the text as an input method would, at the given cursor position, so the
                // field handles it as typed input and not as a property set by code.
                QInputMethodEvent typed;
                typed.setCommitString(text);
                field->setProperty("cursorPosition", at);
                QCoreApplication::sendEvent(field, &typed);
            };
            // Position 5 is the end of "Ann@x". The result is a valid address, which changes the
            // colour, and the whole text becomes lower case, not just the new part.
            type(5, ".Tw");
            QCOMPARE(field->property("color"), QColor(57, 181, 74));
            QCOMPARE(field->property("text"), "ann@x.tw");
            type(2, "N");
            QCOMPARE(field->property("text"), "annn@x.tw");
            QCOMPARE(told, "annn@x.tw");
            // The "N" goes in at 2, so the cursor belongs at 3. Replacing the text with its
            // lower-case form must not send it to the end.
            QCOMPARE(field->property("cursorPosition"), 3);
            node->destroyNow();
        }
        Stage::close();
    }
};

QTEST_MAIN(tst_EmailFilter)
#include "tst_EmailFilter.moc"
