/*
 * Opens the filter strip and the question dialog, taps their buttons and checks that an answer is
 * reported once and that only one of each is open at a time. find() looks up buttons by object
 * name, and the callbacks write to told, which init() empties. Opening and closing take time, so
 * the tests let it pass between taps. The stage is shared, and filterCanReopenAfterASceneChange()
 * needs the strip that the test before it leaves open.
 */
#include "planned/ui/Question.h"

#include "Finger.h"
#include "core/texts/Translator.h"
#include "planned/ui/UIFilter.h"
#include "planned/ui/WelmarUIDialog.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"
#include "ui/UiTypes.h"
#include "ui/viewerkit/UIItemBase.h"

#include <QtTest>

using UIPemblo::UIFilter;
using Welmar::UI::UIDialog;

class tst_Question : public QObject {
    Q_OBJECT

    QStringList told;

    static Node *find(const QString &name, const Node *below = Stage::root())
    {
        // Searches each child with everything below it before the next sibling and returns the
        // first match, so a name that occurs twice needs a narrower start node.
        for (Node *child : below->children()) {
            if (Node *found = child->objectName() == name ? child : find(name, child))
                return found;
        }
        return nullptr;
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Templates::provide("scenes/Next", "import Caretaker\nNode { Node { name: 'Page' } }");
        Clock::stepByHand(true);
        Stage::open();
    }

    void init() { told.clear(); }
    void cleanupTestCase() { Stage::close(); }

    void filterIgnoresTheSecondTapOnDone()
    {
        auto *row = UIItemBase::Load_Text({.Text = "typed"});
        // Reads the widget only when Done is tapped, so the row must still exist at that moment.
        UIFilter *strip = UIFilter::Load({.OnClick_RightBTN = [&] { told << row->Text(); }});
        strip->AddChild(row);
        strip->AddChild(UIItemBase::Load_Text({.Text = "above"}), 0);
        QCOMPARE(row->node()->siblingIndex(), 1);
        // While a strip is open, Load() returns null.
        QVERIFY(!UIFilter::Load({}));
        pass(0.25);
        QCOMPARE(Graphics::text(find("Cancel")), Translator::Translate("[[取消]]"));
        // Kept as a point, so that the second tap doesn't depend on the button still being there.
        const QPointF done = middleOf(find("Done"));
        tap(done);
        pass(0.1);
        // The strip is still closing after 0.1 s: it ignores the tap and blocks a new one. At 0.25
        // s it is gone.
        tap(done);
        QVERIFY(!UIFilter::Load({}));
        pass(0.15);
        QCOMPARE(told, QStringList("typed"));
        QVERIFY(UIFilter::Load({}));
    }

    void filterCanReopenAfterASceneChange()
    {
        QVERIFY(!UIFilter::Load({}));
        // The open strip goes with its scene, without a tap, and must not block the next one.
        Scenes::load("Next");
        Clock::step();
        UIFilter *strip = UIFilter::Load({.LeftText = "no",
                                          .LeftColor = QColor(Qt::red),
                                          .OnClick_LeftBTN = [&] { told << "left"; },
                                          .OnClick_RightBTN = [&] { told << "right"; },
                                          .InteractableLeftBTN = false});
        Clock::step();
        Node *button = find("Cancel");
        QCOMPARE(Graphics::text(button), "no");
        // Ignored because the button starts disabled; only the tap after SetInteractableLeft()
        // counts.
        tap(button);
        strip->SetInteractableLeft(true);
        QCOMPARE(Graphics::color(find("Done")), QColor("#005E93"));
        tap(button);
        pass(0.25);
        QCOMPARE(told, QStringList("left"));
    }

    void widgetsThatAreTooManyScroll()
    {
        UIFilter *strip = UIFilter::Load({});
        for (int row = 0; row < 20; ++row)
            strip->AddChild(UIItemBase::Load_Text({}));
        Clock::step();
        const Node *view = find("View"), *last = find("Content", view)->children().last();
        // Far more than needed, so that the list comes to rest at its end, where the last row's
        // bottom edge meets that of the view.
        drag(middleOf(view), {0, -2000});
        pass(2);
        QCOMPARE(qRound(middleOf(last).y() + last->height() / 2),
                 qRound(middleOf(view).y() + view->height() / 2));
        // Would otherwise still be open in the next test.
        strip->node()->destroyNow();
    }

    void oneQuestionAtATime()
    {
        const auto ask = [this](const QString &title) {
            // The callback runs after ask() has returned, so it needs its own copy of the title.
            UIDialog::Load({.Title = title, .OnClick_RightBTN = [this, title] { told << title; }});
        };
        ask("first");
        // Dropped and not queued: told contains only the first title in the end.
        ask("second");
        Clock::step();
        const QPointF ok = middleOf(find("OK"));
        tap(ok); // ignored while the dialog fades in
        ask("third");
        pass(0.1);
        tap(ok);
        pass(0.15);
        QVERIFY(!UIDialog::Instance());
        ask("fourth");
        Clock::step();
        QCOMPARE(Graphics::text(find("Title")), "fourth");
        // Closes the dialog without an answer, so the callback isn't called.
        UIDialog::Instance()->DestroySelft();
        pass(0.25);
        QVERIFY(!UIDialog::Instance());
        QCOMPARE(told, QStringList("first"));
    }
};

QTEST_MAIN(tst_Question)
#include "tst_Question.moc"
