/*
 * Loads one photo through the cache of the thumbnails when the page starts, then shows it or a
 * failure sign. A tap opens the same URL in ShowPanel from the same cache.
 */
#include "capture/viewers/UIPhoto.h"

#include "capture/viewers/ShowPanel.h"
#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/widgets/display/UIThumb.h"

UIPhoto *UIPhoto::Load(const QString &URL)
{
    auto *page = UIBase::Load<UIPhoto>();
    // Must be set before onStart, which loads from it.
    page->URL = URL;
    return page;
}

void UIPhoto::onStart()
{
    auto *button = node()->component<Button>();
    // A tap has no effect until the load has succeeded.
    button->setInteractable(false);
    button->onClick.add([this] { ShowPanel::ShowFromCacheOrInternet(URL, {.Cache = UIThumb::Cache()}); });
    const auto told = [this, button](auto status) {
        const bool success = status == Tovrin::DownloadManager::Success;
        button->setInteractable(success);
        m_failed->setActive(!success);
        Graphics::picture(m_photo)->setPhoto(*Tex2D);
    };
    const QSizeF screen = Stage::root()->size();
    const int seen = int(std::min(screen.width(), screen.height()));
    start(TessaroUI::Utility::LoadImageFromInternetOrTemp(UIThumb::Cache(), URL, Tex2D, told, false, seen));
    UIBase::onStart();
}
