#include "repair/list/UIRepairCell.h"

#include "core/texts/Translator.h"
#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"
#include "ui/helpers/ButtonHelper.h"
#include "ui/scaling/Dinosaur.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/display/CellPhoto.h"
#include "ui/widgets/pages/UIGridLayout.h"
#include "ui/widgets/rows/LabelColumn.h"

static const QColor RED(221, 28, 36), GREEN(57, 171, 74), BLUE(41, 155, 210), ORANGE(224, 138, 17),
    GREY("#808080");

static QColor colorOf(const QString &status)
{
    static const QMap<QString, QColor> colors{
        {"新案件", RED},    {"等待驗收", RED}, {"申請驗收", ORANGE}, {"驗收未通過", ORANGE}, {"新件", ORANGE},
        {"未結案", ORANGE}, {"處理中", BLUE},  {"執行", BLUE},       {"驗收通過", GREEN},    {"結案", GREEN}};
    return colors.value(status, GREY);
}

void UIRepairCell::onCreate()
{
    node()->component<ButtonHelper>()->onClick.add([this] {
        if (OnClick)
            OnClick();
    });
}

// A grid of one column has wide, low cells. None grows as much as large texts do: then all in it gets smaller
// together.
void UIRepairCell::place()
{
    constexpr float perInch = 6;
    constexpr double photoWidth = 0.3;
    const QSizeF cell = UIGridLayout::CellSize();
    if (std::exchange(m_cell, cell) == cell)
        return;
    const bool isLow = UIGridLayout::CalculateColRow().Columns == 1;
    const float letters = float(IOSDevices::TextScale()) / 100;
    const float texts = 112 * letters, needed = isLow ? texts + 10 : texts + 58 * letters;
    const double part = std::min(1.0, cell.height() / double(Extensions::ToPixel(needed, true, perInch)));
    m_content->setLocalScale({float(part), float(part), 1});
    m_content->setSizeDelta(QPointF(cell.width(), cell.height()) * (1 / part - 1));

    m_well->setAnchorMax({isLow ? photoWidth : 1., 1});
    Node *placeholder = m_well->child("Placeholder");
    const QPointF besideTag(isLow ? 0.5 : 0.88, 0.5);
    placeholder->setAnchorMin(besideTag);
    placeholder->setAnchorMax(besideTag);
    m_texts->setAnchorMin({isLow ? photoWidth : 0., 0});
    m_texts->setAnchorMax({1, isLow ? 1. : 0.});
    m_well->component<Hippo>()->Set({.Right = isLow ? 0 : 12, .Bottom = isLow ? 10 : texts + 4});
    m_texts->component<Hippo>()->Set({.Height = texts});
    constexpr float besideState = 12 + 28; // points of the photo's part
    m_roomOfState = cell.width() / part * (isLow ? photoWidth : 1) -
                    double(Extensions::ToPixel(isLow ? besideState : besideState + 12, true, perInch));
}

// A long one gets smaller letters or a second line, to stay on its photo.
void UIRepairCell::showState(const QString &state)
{
    const float one = 22, two = 2 + 0.36f * float(IOSDevices::TextScale()); // points
    const auto show = [&](const QString &text) {
        StatusTXT->component<Dinosaur>()->Redraw();
        Graphics::setText(StatusTXT, text);
        m_tag->component<Hippo>()->Set({.Height = text.contains('\n') ? two : one});
        return m_roomOfState / LabelColumn::widest(StatusTXT, '\n');
    };
    double part = show(state);
    if (part < 0.85 && state.contains(' '))
        part = show(QString(state).replace(state.lastIndexOf(' '), 1, '\n'));
    if (part < 1)
        Graphics::setFontSize(StatusTXT, int(Graphics::label(StatusTXT)->font().pixelSize() * part));
}

void UIRepairCell::UpdateData(const std::any &Data)
{
    const auto &item = *std::any_cast<std::shared_ptr<RepairCell::Metadata>>(Data);
    place();
    OnClick = item.OnClick;
    Graphics::setText(TitleTXT, item.Title);
    showState(Translator::Translate("[[" + item.Status + "]]"));
    Graphics::setColor(m_tag, item.Interactable ? colorOf(item.Status) : GREY);
    Graphics::setText(m_reporter, Translator::Translate("[[提報人員]]: ") + item.Reporter);
    const QString date = Translator::Translate("[[日期]]: ") + item.Date.toString("yyyy-MM-dd HH:mm");
    Graphics::setText(m_date, item.Interactable ? date : Translator::Translate("[[離線提報]]"));
    const QString source =
        Translator::Translate("[[來源]]: ") + "<color=#" + item.SourceColor + '>' + item.Source + "</color>";
    Graphics::setText(m_source, item.Interactable ? source : QString());
    m_well->component<CellPhoto>()->Show(item.URL);
    SetInteractable(item.Interactable);
}
