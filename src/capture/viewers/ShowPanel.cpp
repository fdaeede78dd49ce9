#include "capture/viewers/ShowPanel.h"

#include "core/settings/MainSetting.h"
#include "platform/graphics/Picture.h"
#include "platform/input/Pointer.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "ui/helpers/TessaroUIUtility.h"

constexpr double side = 800;  // units of the picture's longer side
constexpr double dClamp = 50; // units that stay between the edges of picture and screen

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
    panel->take({});
    const auto told = [panel](auto status) {
        const bool came = status == Tovrin::DownloadManager::Success;
        panel->take(came ? *panel->Tex2D : QImage()); // it still holds the one before
        panel->m_loading->setActive(false);
        panel->m_failed->setActive(!came);
    };
    panel->CC = panel->start(
        TessaroUI::Utility::LoadImageFromInternetOrTemp(MainSetting::TempPath(), url, panel->Tex2D, told));
}

ShowPanel *ShowPanel::open(const Options &options)
{
    const bool isNew = !m_Instance;
    if (isNew) {
        m_Instance = Templates::load<ShowPanel>("Welmar/ShowPanel");
        m_Instance->node()->setParentNode(Stage::root());
        Graphics::setText(m_Instance->m_text, options.Text);
        m_Instance->m_text->setActive(!options.Text.isEmpty());
        m_Instance->SetTextFormat(TextFormat::none);
    }
    m_Instance->m_minScale = options.minScale;
    m_Instance->m_maxScale = options.maxScale;
    if (options.Color)
        Graphics::setColor(m_Instance->m_TargetRT, *options.Color);
    return isNew || options.Refresh ? m_Instance.get() : nullptr;
}

void ShowPanel::onCreate()
{
    m_multiTouchBefore = Pointer::multiTouch();
    Pointer::setMultiTouch(true);
    CloseBTN->onClick.add([this] { DestroySelf(); });
}

void ShowPanel::onDestroy() { Pointer::setMultiTouch(m_multiTouchBefore); }

void ShowPanel::onRectChange()
{
    m_PreSize = {};
    ResetTargetImgSize();
}

void ShowPanel::SetTextFormat(TextFormat format)
{
    Graphics::setFontSize(m_text, int((format == TextFormat::none ? 40 : 22) * unit()));
}

void ShowPanel::take(const QImage &texture)
{
    CC.stop();
    m_failed->setActive(false);
    Graphics::picture(m_TargetRT)->setPhoto(texture);
    ResetTargetImgSize();
}

// A picture of the same size keeps the user's place and zoom.
void ShowPanel::ResetTargetImgSize()
{
    const QSizeF size(Graphics::picture(m_TargetRT)->implicitWidth(),
                      Graphics::picture(m_TargetRT)->implicitHeight());
    m_loading->setActive(size.isEmpty());
    if (!size.isEmpty() && size == m_PreSize)
        return;
    m_PreSize = size.toSize();
    const QSizeF shown = size.scaled(side * unit(), side * unit(), Qt::KeepAspectRatio);
    m_TargetRT->setSizeDelta({shown.width(), shown.height()});
    m_TargetRT->setAnchoredPosition({});
    m_TargetRT->setLocalScale({1, 1, 1});
}

void ShowPanel::onPointerDown(const PointerEvent &event) { m_fingers << Finger{event.id, event.position}; }

void ShowPanel::onPointerUp(const PointerEvent &event)
{
    m_fingers.removeIf([&](const Finger &finger) { return finger.ID == event.id; });
    if (m_fingers.size() > 1)
        return;
    m_fingers.clear(); // they never leave together: the last one would tear the picture along
    keepInReach();     // two fingers may hold it anywhere
}

void ShowPanel::onDrag(const PointerEvent &event)
{
    const auto moved = std::ranges::find(m_fingers, event.id, &Finger::ID);
    if (moved == m_fingers.end())
        return;
    const auto centre = [this] {
        QPointF sum;
        for (const Finger &finger : std::as_const(m_fingers))
            sum += finger.Pos;
        return sum / double(m_fingers.size());
    };
    const auto spread = [this](QPointF centre) {
        double sum = 0;
        for (const Finger &finger : std::as_const(m_fingers))
            sum += std::hypot(finger.Pos.x() - centre.x(), finger.Pos.y() - centre.y());
        return sum;
    };
    const QPointF from = centre();
    const double before = spread(from);
    moved->Pos = event.position;
    const QPointF to = centre();
    const double now = spread(to);
    move(from, to, before > 0 && now > 0 ? now / before : 1);
}

// What lay under the first point lies under the second one afterwards.
void ShowPanel::move(QPointF from, QPointF to, double ratio)
{
    const double before = double(m_TargetRT->localScale().x());
    const double scale = std::clamp(before * ratio, double(m_minScale), double(m_maxScale));
    const QPointF middle(node()->width() / 2, node()->height() / 2);
    m_TargetRT->setAnchoredPosition(to - middle +
                                    (m_TargetRT->anchoredPosition() + middle - from) * scale / before);
    m_TargetRT->setLocalScale({float(scale), float(scale), 1});
    if (m_fingers.size() == 1)
        keepInReach();
}

void ShowPanel::keepInReach()
{
    const double scale = double(m_TargetRT->localScale().x());
    const auto kept = [&](double place, double size, double room) {
        const double margin = dClamp * unit();
        const double over = (size * scale - room) / 2;
        const double limit = over < -margin ? -over - margin : over + margin;
        return std::clamp(place, -limit, limit);
    };
    const QPointF place = m_TargetRT->anchoredPosition();
    m_TargetRT->setAnchoredPosition({kept(place.x(), m_TargetRT->width(), node()->width()),
                                     kept(place.y(), m_TargetRT->height(), node()->height())});
}
