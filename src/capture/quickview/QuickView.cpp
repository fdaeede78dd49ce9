/*
 * Builds the common part of a quick view from top to bottom: the photos if there are any, a row
 * for each way, then the identity rows. Load() returns the sheet so that the caller can append its
 * own fields to the same page. Instance refers to the open sheet, which blocks a second one and
 * lets the static FadeOut() close it from a row.
 */
#include "capture/quickview/QuickView.h"

#include "capture/forms/RecordPhotos.h"
#include "core/texts/Translator.h"
#include "shell/views/SubPage.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/rows/TextRow.h"
#include "ui/widgets/rows/UITextTextXL.h"

static void addWays(SubPage &page, const QList<QuickView::Way> &ways)
{
    for (const QuickView::Way &way : ways) {
        // Copies the action, because the row can be clicked long after Load() has returned and the
        // arguments are gone.
        const auto go = [OnClick = way.OnClick](auto) {
            QuickView::FadeOut();
            OnClick();
        };
        page.rule();
        const auto *row =
            page.add(UITextTextXL::Load({.Left = Translator::Translate(way.Label),
                                         .Right = Translator::Translate(way.Value),
                                         .ColorRight = ColorRainbow::Color(ColorRainbow::PrimaryColor),
                                         .Icon = VYAB::Icon("New_ArrowR"),
                                         .OnClick = go}));
        if (way.Value.isEmpty())
            TextRow(row->node()).dropValue();
    }
}

UIRecordSheet *QuickView::Load(const Arguments &arguments)
{
    if (Instance)
        return nullptr;
    Instance = UIRecordSheet::Load(arguments.PreCanvas, arguments.Title, arguments.Name);
    SubPage page(Instance->Page());
    if (!arguments.Photos.isEmpty()) {
        page.rule();
        page.add(UIPhotoSlider::Load(RecordPhotos::Places(arguments.Photos)));
    }
    addWays(page, arguments.Ways);
    page.gap();
    for (const auto &[label, value] : arguments.Identity) {
        // Compares addresses, not texts, to leave out the line before the first row: three rows
        // get two lines, even if their labels are equal.
        if (&label != &arguments.Identity.first().first)
            page.line();
        page.add(UITextTextXL::Load({.Left = Translator::Translate(label),
                                     .Right = Translator::Translate(value),
                                     .ColorRight = QColor(102, 103, 103)}));
    }
    page.rule();
    return Instance.get();
}

void QuickView::FadeOut()
{
    if (Instance)
        Instance->FadeOut();
}
