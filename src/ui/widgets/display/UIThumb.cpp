#include "widgets/display/UIThumb.h"

#include "input/Button.h"
#include "search/TessaroUIUtility.h"
#include "settings/MainSetting.h"
#include "tree/Graphics.h"
#include "tree/Picture.h"

using Tovrin::DownloadManager;

UIThumb *UIThumb::Load(const QString &URLThumb, const QString &URLFullSize)
{
    auto *thumb = UIBase::Load<UIThumb>();
    thumb->URLThumb = URLThumb;
    thumb->URLFullSize = URLFullSize;
    return thumb;
}

void UIThumb::onStart()
{
    node()->component<Button>()->onClick.add([this] { OnOpen.raise(URLFullSize); });
    const auto told = [this](auto status) { show(status == DownloadManager::Success); };
    start(TessaroUI::Utility::LoadImageFromInternetOrTemp(MainSetting::TempPath() + "/Repair", URLThumb,
                                                          Tex2D, told, true));
}

void UIThumb::show(bool success)
{
    m_placeholder->setActive(!success);
    if (success)
        Graphics::picture(node()->children().first())->setPhoto(*Tex2D);
}
