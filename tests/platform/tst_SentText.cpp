#include "platform/web/SentText.h"

#include <QtTest>

class tst_SentText : public QObject {
    Q_OBJECT

private slots:
    // The events are the calls of a web view: what happens, the page, and its position in the history.
    void refusedTextsWaitForTheirForm_data()
    {
        QTest::addColumn<QString>("events");
        QTest::addColumn<QString>("result");
        const QString sent = "request, redirect, clear, show form#photos 0, type form#photos 0, request, ";
        const QString signedIn = sent + "redirect, clear, refuse, request, redirect, clear, ";
        const QString error = sent + "clear, show form 1, refuse 1, ";
        const QString second = "show task 2, type task 2, request, clear, refuse, request, clear, ";
        const std::tuple<const char *, QString, const char *> rows[] = {
            {"typed", "show form 0, type form 0", "typed"},
            {"accepted", sent + "clear, show list 1", "answered"},
            {"accepted with a redirect", sent + "redirect, clear, show list 1", ""},
            {"accepted with an error", sent + "redirect, clear, show list 1, refuse 1", ""},
            {"accepted, then an error", sent + "clear, show list 1, request, clear, show list 2, refuse 2",
             ""},

            {"sign-in, then another page", signedIn + "show list 2", "waits"},
            {"sign-in, then the form", signedIn + "show form 2", "waits, returns to 0"},
            {"sign-in, then the text", signedIn + "show form 2, show form 0", ""},
            {"sign-in, then a text that can't be restored", signedIn + "forget form, show form 2", ""},

            {"two texts, then the first form", signedIn + second + "show form 4", "waits, returns to 0"},
            {"two texts, then the second form", signedIn + second + "show task 4", "waits, returns to 2"},
            {"two texts, then the second text", signedIn + second + "show task 4, show task 2", "waits"},

            {"error", error + "clear", "answered, waits, Close returns"},
            {"error, status first", sent + "refuse 1, clear, show form 1", "answered, waits, Close returns"},
            {"error without a page", sent + "refuse 1", "answered, waits, Close returns"},
            {"error, then another page", error + "request, clear, show list 2", "waits"},
            {"error, then the form", error + "request, clear, show form 2", "waits, returns to 0"},
            {"error with text", error + "type form 1", "typed, answered, waits"},
            {"error with text, then success", error + "type form 1, request, redirect, clear, show list 2",
             ""},
            {"error, then a sign-in page", sent + "refuse 1, clear, refuse", "answered, waits"},
            {"sign-in page with the status of an error", sent + "clear, refuse, refuse 1", "answered, waits"},
        };
        for (const auto &[name, events, result] : rows)
            QTest::newRow(name) << events << QString(result);
    }
    void refusedTextsWaitForTheirForm()
    {
        QFETCH(const QString, events);
        SentText text;
        int position = 0; // of the visible page
        int way = 0;      // from there to a text
        for (const QString &event : events.split(", ")) {
            const QStringList words = event.split(' ');
            const SentText::Page page{"https://platform/" + words.value(1), words.last().toInt()};
            if (words[0] == "type")
                text.type(page);
            else if (words[0] == "request")
                text.request();
            else if (words[0] == "redirect")
                text.redirect();
            else if (words[0] == "clear")
                text.clear();
            else if (words[0] == "forget")
                text.forget(page.address);
            else if (words[0] == "show")
                way = text.show(page) - (position = page.position);
            else if (words.size() > 1)
                text.refuse(position = page.position);
            else
                text.refuse();
        }
        QStringList result;
        if (text.isTyped())
            result << "typed";
        if (text.isAnswered())
            result << "answered";
        if (text.isWaiting())
            result << "waits";
        if (text.refusedBy(position) == QUrl("https://platform/form"))
            result << "Close returns";
        if (way)
            result << "returns to " + QString::number(position + way);
        QTEST(result.join(", "), "result");
    }
};

QTEST_GUILESS_MAIN(tst_SentText)
#include "tst_SentText.moc"
