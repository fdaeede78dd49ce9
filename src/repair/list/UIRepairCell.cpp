#include "repair/list/UIRepairCell.h"

#include "core/settings/MainSetting.h"
#include "core/texts/Translator.h"
#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"
#include "ui/helpers/TessaroUIUtility.h"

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
    node()->component<Button>()->onClick.add([this] {
        if (OnClick)
            OnClick();
    });
}

void UIRepairCell::SetStatus(StatusEnum status)
{
    if (std::exchange(m_status, status) != status)
        emit statusChanged();
}

void UIRepairCell::UpdateData(const std::any &Data)
{
    const auto &item = *std::any_cast<std::shared_ptr<RepairCell::Metadata>>(Data);
    OnClick = item.OnClick;
    Graphics::setText(TitleTXT, item.Title);
    Graphics::setText(StatusTXT, Translator::Translate("[[" + item.Status + "]]"));
    Graphics::setColor(m_tag, item.Interactable ? colorOf(item.Status) : GREY);
    QString summary = Translator::Translate("[[提報人員]]: ") + item.Reporter + '\n';
    if (item.Interactable)
        summary += Translator::Translate("[[日期]]: ") + item.Date.toString("yyyy-MM-dd HH:mm") + '\n' +
                   Translator::Translate("[[來源]]: ") + "<color=#" + item.SourceColor + '>' + item.Source +
                   "</color>";
    else
        summary += Translator::Translate("[[離線提報]]");
    Graphics::setText(ContentTXT, summary);
    loadPhoto(item.URL);
    SetInteractable(item.Interactable);
}

void UIRepairCell::loadPhoto(const QString &URL)
{
    using Result = Tovrin::DownloadManager::DownloadStatusEnum;
    LoadTask.stop();
    SetStatus(Loading);
    Tex2D = std::make_shared<QImage>(); // what still comes for a former row finds nobody
    LoadTask = start(TessaroUI::Utility::LoadImageFromInternetOrTemp(
        MainSetting::TempPath() + "/Repair", URL, Tex2D,
        [this](Result result) {
            if (result == Result::Success)
                Graphics::picture(Photo)->setPhoto(*Tex2D);
            SetStatus(result == Result::Success   ? HasPhoto
                      : result == Result::NotInit ? Noimage
                                                  : Disconnected);
        },
        true));
}
