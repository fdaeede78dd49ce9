#include "capture/viewers/UIPhoto.h"

#include "capture/viewers/ShowPanel.h"
#include "core/settings/MainSetting.h"
#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"
#include "ui/helpers/TessaroUIUtility.h"

UIPhoto *UIPhoto::Load(const QString &URL)
{
    auto *page = UIBase::Load<UIPhoto>();
    page->URL = URL;
    return page;
}

void UIPhoto::onStart()
{
    auto *button = node()->component<Button>();
    button->setInteractable(false);
    button->onClick.add([this] { ShowPanel::Show(*Tex2D, {}); });
    const auto told = [this, button](auto status) {
        const bool success = status == Tovrin::DownloadManager::Success;
        button->setInteractable(success);
        m_failed->setActive(!success);
        Graphics::picture(m_photo)->setPhoto(*Tex2D);
    };
    start(TessaroUI::Utility::LoadImageFromInternetOrTemp(MainSetting::TempPath() + "/Repair", URL, Tex2D,
                                                          told));
    UIBase::onStart();
}
