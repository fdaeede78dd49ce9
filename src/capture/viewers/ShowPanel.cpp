/*
 * Opens the single picture viewer with a given image or one loaded by URL. Both ways first ask
 * open for the viewer, which returns null if the current picture stays, and then hand the image to
 * take. Taking an image stops a load that is still running, so an older download can't replace it.
 */
#include "capture/viewers/ShowPanel.h"

#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "ui/helpers/TessaroUIUtility.h"

void ShowPanel::Show(const QImage &texture, const Options &options)
{
    if (ShowPanel *panel = open(options))
        panel->take(texture);
}

void ShowPanel::ShowFromCacheOrInternet(const QString &url, const Options &options)
{
    ShowPanel *panel = open(options);
    if (!panel)
        return;
    // Stops the previous load before the next one writes to the same Tex2D.
    panel->take({});
    const auto told = [panel](auto status) {
        const bool came = status == Tovrin::DownloadManager::Success;
        panel->take(came ? *panel->Tex2D
                         : QImage()); // after a failure it still contains the previous picture
        // These come after take, which hides the failure sign and, with an empty picture, shows
        // the loading sign.
        panel->m_loading->setActive(false);
        panel->m_failed->setActive(!came);
    };
    panel->CC =
        panel->start(TessaroUI::Utility::LoadImageFromInternetOrTemp(options.Cache, url, panel->Tex2D, told));
}

ShowPanel *ShowPanel::open(const Options &options)
{
    const bool isNew = !m_Instance;
    if (isNew) {
        m_Instance = Templates::load<ShowPanel>("Welmar/ShowPanel");
        m_Instance->node()->setParentNode(Stage::root());
        m_Instance->setCaption(options.Text);
    }
    m_Instance->m_minScale = options.minScale;
    m_Instance->m_maxScale = options.maxScale;
    if (options.Color)
        Graphics::setColor(m_Instance->m_TargetRT, *options.Color);
    return isNew || options.Refresh ? m_Instance.get() : nullptr;
}

void ShowPanel::onCreate()
{
    CloseBTN->onClick.add([this] { DestroySelf(); });
}

void ShowPanel::take(const QImage &texture)
{
    CC.stop();
    m_failed->setActive(false);
    setPicture(texture);
}
