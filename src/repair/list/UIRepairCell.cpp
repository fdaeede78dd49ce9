/*
 * Fills a card with the data of a report and keeps its state text within the photo. onCreate()
 * registers one click handler, which calls whatever UpdateData() stored last, so a cell can take
 * over another report without registering again. The size of the state depends on its text and on
 * the width of the photo, which arrive separately; fitState() therefore runs after either has
 * changed.
 */
#include "repair/list/UIRepairCell.h"

#include "core/texts/Translator.h"
#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"
#include "ui/helpers/ButtonHelper.h"
#include "ui/scaling/Extensions.h"
#include "ui/widgets/display/CellPhoto.h"

static const QColor RED(221, 28, 36), GREEN(57, 171, 74), BLUE(41, 155, 210), ORANGE(224, 138, 17),
    GREY("#808080");

static QColor colorOf(const QString &status)
{
    // The keys are untranslated, so the colour must be looked up with item.Status and not with the
    // translated text. Any other status becomes grey.
    static const QMap<QString, QColor> colors{
        {"新案件", RED},    {"等待驗收", RED}, {"申請驗收", ORANGE}, {"驗收未通過", ORANGE}, {"新件", ORANGE},
        {"未結案", ORANGE}, {"處理中", BLUE},  {"執行", BLUE},       {"驗收通過", GREEN},    {"結案", GREEN}};
    return colors.value(status, GREY);
}

void UIRepairCell::onCreate()
{
    node()->component<ButtonHelper>()->onClick.add([this] {
        // OnClick is empty before the first UpdateData(), and calling an empty std::function would
        // throw.
        if (OnClick)
            OnClick();
    });
}

void UIRepairCell::UpdateData(const std::any &Data)
{
    // The cast throws unless Data holds exactly this type of shared pointer.
    const auto &item = *std::any_cast<std::shared_ptr<RepairCell::Metadata>>(Data);
    OnClick = item.OnClick;
    Graphics::setText(TitleTXT, item.Title);
    Graphics::setText(StatusTXT, Translator::Translate("[[" + item.Status + "]]"));
    fitState();
    Graphics::setColor(m_tag, item.Interactable ? colorOf(item.Status) : GREY);
    Graphics::setText(m_reporter, Translator::Translate("[[提報人員]]: ") + item.Reporter);
    const QString date = Translator::Translate("[[日期]]: ") + item.Date.toString("yyyy-MM-dd HH:mm");
    Graphics::setText(m_date, item.Interactable ? date : Translator::Translate("[[離線提報]]"));
    const QString source =
        Translator::Translate("[[來源]]: ") + "<color=#" + item.SourceColor + '>' + item.Source + "</color>";
    // The text is emptied for pending reports, otherwise a cell used again would still show the
    // source of its previous report.
    Graphics::setText(m_source, item.Interactable ? source : QString());
    m_well->component<CellPhoto>()->Show(item.URL);
    SetInteractable(item.Interactable);
}

void UIRepairCell::setRoomOfState(double width)
{
    m_roomOfState = width;
    fitState();
}

// Keeps the state on the photo: large letters shrink until it fits in one line or, if they would then be
// smaller than normal ones, until each word fits.
void UIRepairCell::fitState() const
{
    // Points beside the text, up to the edges of the photo: see UIRepairCell.qml.
    constexpr double paddings = 24;
    const double room = m_roomOfState - Extensions::ToPixel(paddings, true, {}, false);
    // The width is 0 until it has been set, and dividing it up then would give a useless factor.
    if (!StatusTXT || room <= 0)
        return;
    Label *state = Graphics::label(StatusTXT);
    const double line = room / state->widestLine(), scale = m_well->parentNode()->scale();
    // Example with a room of 200, a widest line of 250, letters of 20 and a scale of 1: `line` is
    // 0.8 and gives letters of 16. If the least size is 18, the widest word decides instead; at
    // 160 it gives 1.25, which is capped at 1, so text is never enlarged.
    const bool isReadable = line * state->letters() * scale >= state->leastLetters();
    state->shrink(std::min(1.0, isReadable ? line : room / state->widestWord()));
}
