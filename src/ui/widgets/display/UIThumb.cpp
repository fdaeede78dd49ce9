/*
 * Loads a small picture and shows it in place of a placeholder. Load only stores the addresses;
 * the request starts in onStart, and its status decides in show which of the two is seen.
 */
#include "ui/widgets/display/UIThumb.h"

#include "core/settings/MainSetting.h"
#include "platform/graphics/Picture.h"
#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "ui/helpers/TessaroUIUtility.h"

using Tovrin::DownloadManager;

UIThumb *UIThumb::Load(const QString &URLThumb, const QString &URLFullSize)
{
    auto *thumb = UIBase::Load<UIThumb>();
    thumb->URLThumb = URLThumb;
    thumb->URLFullSize = URLFullSize;
    return thumb;
}

QString UIThumb::Cache() { return MainSetting::TempPath() + "/Repair"; }

void UIThumb::onStart()
{
    // The event is shared by all thumbnails, so listeners know the photo only by this address.
    node()->component<Button>()->onClick.add([this] { OnOpen.raise(URLFullSize); });
    const auto told = [this](auto status) { show(status == DownloadManager::Success); };
    // The loader shares Tex2D, which show reads only after success.
    start(TessaroUI::Utility::LoadImageFromInternetOrTemp(Cache(), URLThumb, Tex2D, told, true));
}

void UIThumb::show(bool success)
{
    m_placeholder->setActive(!success);
    if (success)
        Graphics::picture(node()->children().first())->setPhoto(*Tex2D);
}
