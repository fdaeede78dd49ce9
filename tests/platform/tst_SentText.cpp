/*
 * Replays the calls of a web view as short scripts and checks what is remembered about a text that
 * a user typed and sent. Each row of the table pairs a script with the expected state. The test
 * turns each event into one call on a fresh SentText and then joins the state into words. Nothing
 * is loaded, so the order of the calls alone decides the result. A second test makes some of these
 * calls directly to see where closing a page leads.
 */
#include "platform/web/SentText.h"

#include <QtTest>

class tst_SentText : public QObject {
    Q_OBJECT

private slots:
    // The events are the calls of a web view: what happens, the page, and its position in the history. A
    // "marked" page contains text and a mistake.
    void refusedTextsWaitForTheirForm_data()
    {
        QTest::addColumn<QString>("events");
        QTest::addColumn<QString>("result");
        // The common beginning: a form opens at position 0, gets a text and sends it to the
        // address "save". The form's address carries a fragment that the later form lacks, and
        // rows such as "sign-in, then the form" still expect the two to match.
        const QString sent =
            "request, redirect, clear, show form#photos 0, type form#photos 0, send save 0, ";
        // The text is answered by a redirect to a sign-in page at position 1, and one more
        // redirected request follows. A row continues with the page that then becomes visible.
        const QString signedIn = sent + "redirect, clear, sign-in 1, request, redirect, clear, ";
        const QString error = sent + "clear, show form 1, error 1, ";
        // A second text, typed at position 2 in another form, meets a sign-in page while the first
        // one still waits.
        const QString second = "show task 2, type task 2, request, clear, sign-in 3, request, clear, ";
        // An empty result means that none of the states holds. In "sign-in, then the form" the
        // text was typed at position 0 and the form appears again at position 2, so "waits at 0,
        // asks" names the place of the text and not that of the visible page. With two texts the
        // later one comes first, and the form of the earlier one asks nothing until the later one
        // is discarded or shown again. "accepted" and "accepted with a redirect" differ by the
        // redirect alone, and the answer without one gives "answered".
        const std::tuple<const char *, QString, const char *> rows[] = {
            {"typed", "show form 0, type form 0", "typed"},
            {"accepted", sent + "clear, show list 1", "answered"},
            {"accepted with a redirect", sent + "redirect, clear, show list 1", ""},
            {"accepted with an error", sent + "redirect, clear, show list 1, error 1", ""},
            {"accepted, then an error", sent + "clear, show list 1, request, clear, show list 2, error 2",
             ""},
            {"accepted, then a new form", sent + "redirect, clear, show list 1, request, clear, show form 2",
             ""},

            {"sign-in, then another page", signedIn + "show list 2", "waits at 0"},
            {"sign-in, then the form", signedIn + "show form 2", "waits at 0, asks"},
            {"sign-in, then text in the form", signedIn + "show form 2, type form 2", "typed, waits at 0"},
            {"sign-in, then the form and a request", signedIn + "show form 2, request", "waits at 0"},
            {"sign-in, then the text", signedIn + "show form 2, show form 0", ""},
            {"sign-in, then the text is discarded", signedIn + "show form 2, discard, show form 3", ""},
            {"sign-in, then a text that can't be restored", signedIn + "forget form 0, show form 2", ""},
            {"sign-in instead of the text", signedIn + "show form 2, request, clear, sign-in 0", ""},
            {"sign-in that replaces the form", sent + "redirect, clear, sign-in 0, request, show form 1",
             "lost"},
            {"sign-in that sends the text", signedIn + "submit, send save 0, redirect, clear, show list 3",
             ""},
            {"sign-in that sends the text in vain", signedIn + "submit, send save 0, clear, sign-in 3",
             "answered, waits at 0"},
            {"sign-in that sends something else", signedIn + "submit, send ticket 0, clear, show form 3",
             "waits at 0, asks"},
            {"sign-in after a script has sent the text",
             "type form 0, request, clear, sign-in 1, request, clear, submit, request, clear, show list 2",
             "waits at 0"},
            {"sign-in at the address of the text", signedIn + "send save 0, redirect, clear, show list 3",
             "waits at 0"},

            {"two texts, then the first form", signedIn + second + "show form 4", "waits at 2"},
            {"two texts, then the second form", signedIn + second + "show task 4", "waits at 2, asks"},
            {"two texts, the second one discarded",
             signedIn + second + "show task 4, discard, request, clear, show form 5", "waits at 0, asks"},
            {"two texts, then the second text", signedIn + second + "show task 4, show task 2", "waits at 0"},

            {"wanted, then the form", error + "want, request, clear, show form 2", "waits at 0, returns"},
            {"wanted while signing in", sent + "clear, sign-in 1, want, request, clear, show form 2",
             "waits at 0, returns"},
            {"wanted while typing", error + "type form 1, want, request, clear, show form 2",
             "answered, waits at 0, asks"},
            {"wanted, then discarded",
             signedIn + second + "want, request, clear, show task 4, discard, request, clear, show form 5",
             "waits at 0, asks"},
            {"wanted, then sent again",
             error + "want, request, show form 0, type form 0, send save 0, clear, error 1, request, clear, "
                     "show form 2",
             "waits at 0, asks"},

            {"error", error + "clear", "answered, waits at 0, refused here"},
            {"error, status first", sent + "error 1, clear, show form 1",
             "answered, waits at 0, refused here"},
            {"error without a page", sent + "error 1", "answered, waits at 0, refused here"},
            {"error, then another page", error + "request, clear, show list 2", "waits at 0"},
            {"error, then the form", error + "request, clear, show form 2", "waits at 0, asks"},
            {"error with text", error + "type form 1", "typed, answered, waits at 0"},
            {"error with text, then success",
             error + "type form 1, send save 0, redirect, clear, show list 2", ""},
            {"error with a search", error + "type form 1, send search 0, redirect, clear, show list 2",
             "waits at 0"},
            {"error, then a further one", error + "request, clear, show form 2, error 2", "waits at 0, asks"},
            {"error, then a sign-in page", sent + "error 1, clear, sign-in 1", "answered, waits at 0"},
            {"sign-in page with the status of an error", sent + "clear, sign-in 1, error 1",
             "answered, waits at 0"},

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
        int position = 0; // of the visible page
        bool isLost = false;
        for (const QString &event : events.split(", ")) {
            const QStringList words = event.split(' ');
            // The last two words are the address and the position: "show marked save 1" gives
            // "save" at 1. For an event of one word, such as "clear", value() gets the index -1
            // and returns an empty string instead of failing, and the number becomes 0. The calls
            // for such events don't use the page.
            const SentText::Page page{"https://platform/" + words.value(words.size() - 2),
                                      words.last().toInt()};
            // A "send" passes on the address to which the text goes, a "request" doesn't. The last
            // branch takes whatever has no branch of its own, so a misspelt event would pass for a
            // sign-in page.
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
            else if (words[0] == "want")
                text.want();
            else if (words[0] == "discard")
                text.discard();
            else if (words[0] == "forget")
                text.forget(page.address);
            else if (words[0] == "show")
                text.show(page, words[1] == "marked"), position = page.position;
            else
                isLost |= !text.refuse(position = page.position,
                                       words[0] == "error" ? SentText::Error : SentText::SignIn);
        }
        // The words are added in a fixed order, and the expected results must keep it.
        QStringList result;
        if (text.isTyped())
            result << "typed";
        if (text.isAnswered())
            result << "answered";
        // A mark counts if it appears in answer to a text. A form that was marked before the text
        // was sent, or another marked page after a redirect, doesn't give this state.
        if (text.isMistaken())
            result << "refused";
        if (text.isWaiting())
            result << "waits at " + QString::number(text.position());
        // An error that is still visible gives this. After a sign-in page, a further load or new
        // typing it is gone. path() leaves out the fragment of the form's address.
        if (text.refusedBy(position).path() == "/form")
            result << "refused here";
        // After want() the form gives "returns" instead of "asks", unless the user had typed in
        // the page with the error, or has since discarded a text or sent one again.
        if (text.isForm())
            result << (text.isWanted() ? "returns" : "asks");
        if (isLost)
            result << "lost";
        QTEST(result.join(", "), "result");
    }

    // "Close" leads back to a waiting text, unless the user types or signs in.
    void closeLeadsToTheForm()
    {
        SentText text;
        text.type({QUrl("https://platform/form"), 0});
        text.request();
        text.clear();
        text.refuse(1, SentText::SignIn);
        // No way back is offered while the sign-in page is visible, though the text already waits.
        QCOMPARE(text.lastForm(), QUrl());
        text.request();
        text.show({QUrl("https://platform/list"), 2}, false);
        QCOMPARE(text.lastForm().path(), "/form");
        text.type({QUrl("https://platform/list"), 2});
        QCOMPARE(text.lastForm(), QUrl());
    }
};

QTEST_GUILESS_MAIN(tst_SentText)
#include "tst_SentText.moc"
