#include "platform/web/SentText.h"

#include <QtTest>

class tst_SentText : public QObject {
    Q_OBJECT

private slots:
    // The events are the calls of a web view: what happens, the page, and its position in the history. An
    // "empty" page has no field for a text, and a "marked" one contains text and a mistake.
    void refusedTextsWaitForTheirForm_data()
    {
        QTest::addColumn<QString>("events");
        QTest::addColumn<QString>("result");
        const QString sent =
            "request, redirect, clear, show form#photos 0, type form#photos 0, send save 0, ";
        const QString signedIn = sent + "redirect, clear, refuse, request, redirect, clear, ";
        const QString error = sent + "clear, show empty form 1, refuse 1, ";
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
            {"sign-in, then a text that can't be restored", signedIn + "forget form 0, show form 2", ""},
            {"sign-in that sends the text", signedIn + "submit, send save 0, redirect, clear, show list 3",
             ""},
            {"sign-in that sends the text in vain", signedIn + "submit, send save 0, clear, refuse",
             "answered, waits here"},
            {"sign-in that sends something else",
             signedIn + "submit, send ticket 0, clear, show empty form 3, finish", "waits, returns to 0"},
            {"sign-in after a script has sent the text",
             "type form 0, request, clear, refuse, request, clear, submit, request, clear, show list 2",
             "waits"},
            {"sign-in whose next page has the address of the form",
             signedIn + "show empty form 2, submit, finish", "waits"},
            {"sign-in at the address of the text", signedIn + "send save 0, redirect, clear, show list 3",
             "waits"},

            {"two texts, then the first form", signedIn + second + "show form 4", "waits, returns to 0"},
            {"two texts, then the second form", signedIn + second + "show task 4", "waits, returns to 2"},
            {"two texts, then the second text", signedIn + second + "show task 4, show task 2", "waits"},

            {"error", error + "clear", "answered, waits, Close returns"},
            {"error, status first", sent + "refuse 1, clear, show form 1", "answered, waits, Close returns"},
            {"error without a page", sent + "refuse 1", "answered, waits, Close returns"},
            {"error, then another page", error + "request, clear, show list 2", "waits"},
            {"error, then the form", error + "request, clear, show form 2", "waits, returns to 0"},
            {"error with text", error + "type form 1", "typed, answered, waits here"},
            {"error with text, then success", error + "type form 1, request, redirect, clear, show list 2",
             ""},
            {"error that the view has left", error + "retry", "answered, waits"},
            {"error, then a further one", error + "retry, request, clear, show empty form 2, refuse 2",
             "waits"},
            {"error, then a page that is ready later",
             error + "request, clear, show empty form 2, request, finish", "waits"},
            {"error, then a form without a field", error + "request, clear, show empty form 2, finish",
             "waits, returns to 0"},
            {"error, then a form that is ready later", error + "request, finish, clear, show empty form 2",
             "waits, returns to 0"},
            {"error, then a form that loads on", error + "request, clear, show form 2, finish", "waits"},
            {"error, then a sign-in page", sent + "refuse 1, clear, refuse", "answered, waits here"},
            {"sign-in page with the status of an error", sent + "clear, refuse, refuse 1",
             "answered, waits here"},

            {"mistake", sent + "clear, show marked save 1", "answered, refused"},
            {"mistake after a redirect", sent + "redirect, clear, show marked form 1", "refused"},
            {"second mistake",
             sent + "clear, show marked save 1, type save 1, send save 0, clear, show marked save 2",
             "answered, refused"},
            {"marked without a text", "send search 0, clear, show marked list 0", ""},
            {"marked after a link", "type form 0, request, clear, show marked list 1", "answered"},
            {"marked after a redirect to another page", sent + "redirect, clear, show marked list 1", ""},
            {"marked from the start",
             "request, clear, show marked form 0, type form 0, send save 0, redirect, clear, show marked "
             "form 1",
             ""},
        };
        for (const auto &[name, events, result] : rows)
            QTest::newRow(name) << events << QString(result);
    }
    void refusedTextsWaitForTheirForm()
    {
        QFETCH(const QString, events);
        SentText text;
        int position = 0;        // of the visible page
        std::optional<int> next; // to which the view goes back
        for (const QString &event : events.split(", ")) {
            const QStringList words = event.split(' ');
            const SentText::Page page{"https://platform/" + words.value(words.size() - 2),
                                      words.last().toInt()};
            if (words[0] == "type")
                text.type(page);
            else if (words[0] == "request")
                text.request();
            else if (words[0] == "send")
                text.request(page.address);
            else if (words[0] == "submit")
                text.submit(true);
            else if (words[0] == "redirect")
                text.redirect();
            else if (words[0] == "clear")
                text.clear();
            else if (words[0] == "forget")
                text.forget(page.address);
            else if (words[0] == "show")
                next = text.show(page, words[1] != "empty", words[1] == "marked"), position = page.position;
            else if (words[0] == "finish")
                next = text.finish();
            else if (words[0] == "retry")
                text.retry();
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
        if (text.isMistaken())
            result << "refused";
        if (text.isWaiting())
            result << (text.lastForm().isEmpty() ? "waits here" : "waits");
        if (text.refusedBy(position).path() == "/form")
            result << "Close returns";
        if (next)
            result << "returns to " + QString::number(*next);
        QTEST(result.join(", "), "result");
    }
};

QTEST_GUILESS_MAIN(tst_SentText)
#include "tst_SentText.moc"
