#include "planned/ui/items/UIItemImage.h"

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

// The picture that is shown if there is none: an icon on a transparent background.
static QImage placeholder()
{
    constexpr int side = 264, icon = 84, density = 3; // pixels, and pixels per point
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
    constexpr float highest = 144; // points
    auto *row = Templates::load<UIItemImage>("UI/UIItemBase/UIItemImage");
    if (arguments.OnClick_Trash) {
        row->addPart("Trash");
        row->node()->child("Trash")->component<::Button>()->onClick.add(
            [row, OnClick = arguments.OnClick_Trash] { OnClick(row); });
    }
    Download picture{arguments.URL, arguments.Height, arguments.ImageColor, arguments.OnClick,
                     arguments.MainColor};
    if (picture.URL.isEmpty()) {
        row->show(arguments.Tex2D, picture, highest);
    } else {
        if (!picture.Height)
            picture.Height = highest;
        row->setHeight(*picture.Height); // so that the rows below don't move when the picture is loaded
        row->Load(picture);
    }
    return row;
}

void UIItemImage::Load(const Download &picture)
{
    constexpr float highest = 176; // points
    CLoad.stop();
    SetInteractable(false); // until the picture is loaded
    const auto told = [this, picture](auto status) {
        SetInteractable(true);
        show(status == Tovrin::DownloadManager::Success ? *Tex2D : QImage(), picture, highest);
    };
    CLoad = start(TessaroUI::Utility::LoadImageFromInternetOrTemp(MainSetting::TempPath() + "/Menu",
                                                                  picture.URL, Tex2D, told));
}

void UIItemImage::show(const QImage &image, const Download &look, float highest)
{
    *Tex2D = image.isNull() ? placeholder() : image;
    Fill::photo(m_picture, *Tex2D);
    Graphics::setColor(m_picture, look.ImageColor.value_or(Qt::white));
    SetMainColor(look.MainColor.value_or(ColorRainbow::Color(IColorEnum::Gray224)));
    const float height = float(Tex2D->deviceIndependentSize().height());
    setHeight(look.Height.value_or(std::clamp(height, 88.f, highest)));
    Event<> &onClick = node()->component<::Button>()->onClick;
    onClick.clear();
    if (look.OnClick)
        onClick.add([this, OnClick = look.OnClick] { OnClick(*Tex2D); });
}

void UIItemImage::setHeight(float points) { node()->component<Hippo>()->Set({.Height = points}); }
