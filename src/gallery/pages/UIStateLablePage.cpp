/*
 * Shows state labels alone in their different states, then a checklist whose head and three rows
 * drive one another. Ticking the head writes to the items and updates the rows from them; ticking
 * a row counts the items that are on and sets the head's status from the result.
 */
#include "ui/widgets/bars/UIStateLable.h"

#include "gallery/frame/Exhibit.h"
#include "ui/widgets/pages/TessaroUIBox.h"
#include "ui/widgets/selectors/UISelector2.h"

using TessaroUI::UIBox;

static const auto switched = [](bool on) { Exhibit::told("OnValueChanged", on); };

// Returns the label so that a caller can set its status, or connect it to rows, once it is on the
// page.
static UIStateLable *show(Exhibit &page, const QString &caption, const UIStateLable::Arguments &arguments,
                          float height = UIBox::Height255)
{
    auto *strip = UIBox::Load();
    strip->SetHeight(height);
    auto *label = UIStateLable::Load(arguments);
    strip->AddChild(label);
    page.add(caption, strip);
    return label;
}

EXHIBIT(UIStateLable)
{
    const QuickViews states{{"異常:1", "#FF0000"}, {"正常:4", "#5CB85C"}, {"已修繕或處分:1", "#B365A3"}};
    show(page, "SetStatus 0", {"揚水泵浦", {{"設備數量:6", "#FF8000"}}, switched});
    show(page, "SetStatus 1", {"消防栓箱", states, switched})->SetStatus(TickBox::Minus);
    show(page, "SetStatus 2, low strip", {"全選 (12)", {}, switched}, UIBox::Height163)
        ->SetStatus(TickBox::Tick);
    show(page, "without OnValueChanged", {"低壓配電盤", {{"待巡檢:3", "#FF8000"}}});
    show(page, "text only", {"已養護項目"});
}

// A checklist that is connected to its head, as on the app's pages.
EXHIBIT(CheckList)
{
    using Item = UISelector2::Metadata;
    // Both lists are still empty when the head's callback captures them. It shares them, so it
    // sees the rows that are appended further below. Items and rows grow together, so one index
    // means the same row in both.
    const auto items = std::make_shared<QList<std::shared_ptr<Item>>>();
    const auto rows = std::make_shared<QList<Ref<UISelector2>>>();
    auto *head =
        show(page, "ticking rows and their head", {"揚水泵浦", {{"設備數量:3", "#FF8000"}}, [=](bool on) {
                                                       switched(on);
                                                       for (int i = 0; i < items->size(); ++i) {
                                                           items->at(i)->IsOn = on;
                                                           items->at(i)->MinusMode = false;
                                                           rows->at(i)->UpdateData(items->at(i));
                                                       }
                                                   }});
    // A shared pointer here would close a circle: the list holds the items, the items hold this
    // callback, and the callback would hold the list, so none of them would be freed.
    const auto count = [head, items = items.get()](bool) { // the head owns the items
        const auto ticked = std::ranges::count_if(*items, [](const auto &item) { return item->IsOn; });
        // With one of the three rows on, this passes 1 and 3; with none on, 0 and 3.
        head->SetStatus(TickBox::of(ticked, items->size()));
    };
    for (const char *name : {"3021", "3022", "3023"}) {
        *items << std::make_shared<Item>(
            Item{.Text0 = {.Text = name}, .Text1 = "A棟/B2/機房", .QuickViews = {{"待養護:2", "#FF8000"}}});
        *rows << UISelector2::Load();
        rows->last()->UpdateData(items->last());
        items->last()->OnValueChanged = count;
        page.add(rows->last().get());
    }
}
