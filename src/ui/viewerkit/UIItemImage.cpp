/*
 * Builds a menu row around a picture that is given directly or downloaded. Both ways end in show,
 * which stores the picture in Tex2D, displays it and sets the height of the row; a null picture is
 * replaced by the placeholder. During a download the row is disabled, and it is enabled again
 * whether or not the download succeeds.
 */
#include "ui/viewerkit/UIItemImage.h"

#include "core/VYAB.h"
#include "core/settings/MainSetting.h"
#include "platform/graphics/Picture.h"
#include "platform/input/Button.h"
#include "platform/tree/Templates.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/Hippo.h"

#include <QPainter>

static constexpr float highest = 144; // points

// An icon in the middle of an empty picture.
static QImage placeholder()
{
    // At 3 pixels per point the picture is 264 / 3 = 88 points high, the lowest height that show
    // gives a row by itself. The icon has 28 points and starts at (264 - 84) / 2 = 90 pixels.
    constexpr int side = 264, icon = 84, density = 3; // pixels, and those of a point
    QImage picture(side, side, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter(&picture).drawImage(
        QPoint(side - icon, side - icon) / 2,
        Picture::draw(VYAB::Icon("New_Noimage"), {icon, icon}, ColorRainbow::Color("disabled")));
    picture.setDevicePixelRatio(density);
    return picture;
}

UIItemImage *UIItemImage::Load_Image(const Arguments &arguments)
{
    auto *row = Templates::load<UIItemImage>("UI/UIItemBase/UIItemImage");
    row->m_height = arguments.Height;
    if (!arguments.URL.isEmpty() && !row->m_height)
        row->m_height = highest; // or the rows below would jump once it comes
    row->SetMainColor(arguments.MainColor.value_or(ColorRainbow::Color(IColorEnum::Gray224)));
    Graphics::setColor(row->m_picture, arguments.ImageColor.value_or(Qt::white));
    if (arguments.OnClick)
        row->node()->component<::Button>()->onClick.add(
            [row, OnClick = arguments.OnClick] { OnClick(*row->Tex2D); });
    if (arguments.OnClick_Trash) {
        row->addPart("Trash");
        row->node()->child("Trash")->component<::Button>()->onClick.add(
            [row, OnClick = arguments.OnClick_Trash] { OnClick(row); });
    }
    if (arguments.URL.isEmpty()) {
        row->show(arguments.Tex2D);
        return row;
    }
    row->SetInteractable(false); // until the picture is there
    const auto told = [row](auto status) {
        row->SetInteractable(true);
        row->show(status == Tovrin::DownloadManager::Success ? *row->Tex2D : QImage());
    };
    row->start(TessaroUI::Utility::LoadImageFromInternetOrTemp(MainSetting::TempPath() + "/Menu",
                                                               arguments.URL, row->Tex2D, told));
    return row;
}

void UIItemImage::show(const QImage &picture)
{
    *Tex2D = picture.isNull() ? placeholder() : picture;
    Fill::photo(m_picture, *Tex2D);
    const float height = float(Tex2D->deviceIndependentSize().height());
    // Without a fixed height, a picture of 60 points gives 88, one of 100 gives 100 and one of 200
    // gives 144.
    node()->component<Hippo>()->Set({.Height = m_height.value_or(std::clamp(height, 88.f, highest))});
}
