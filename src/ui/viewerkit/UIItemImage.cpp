#include "ui/viewerkit/UIItemImage.h"

#include "core/VYAB.h"
#include "core/settings/MainSetting.h"
#include "platform/graphics/Picture.h"
#include "platform/input/Button.h"
#include "platform/rect/AspectRatioFitter.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Templates.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/scaling/Hippo.h"

UIItemImage *UIItemImage::Load_Image(const Arguments &arguments)
{
    auto *row = Templates::load<UIItemImage>("UI/UIItemBase/UIItemImage");
    row->m_height = arguments.Height;
    row->SetMainColor(arguments.MainColor.value_or(ColorRainbow::Color(IColorEnum::Gray224)));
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
    *Tex2D = picture;
    const Sprite missing = VYAB::Icon("New_Noimage");
    const QSizeF size = picture.isNull() ? missing.size() : QSizeF(picture.size());
    if (picture.isNull())
        Graphics::picture(m_picture)->setSprite(missing);
    else
        Graphics::picture(m_picture)->setPhoto(picture);
    m_picture->component<AspectRatioFitter>()->setAspectRatio(size.width() / size.height());
    node()->component<Hippo>()->Set(
        {.Height = m_height.value_or(std::clamp(float(size.height()), 88.f, 144.f))});
}
