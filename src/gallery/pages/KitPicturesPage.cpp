/*
 * Shows two strips of pictures and a map on one page. fill() adds four photos, each made from a
 * colour, to either strip, and its template argument picks the widget that shows them.
 */
#include "bimkit/pictures/ui_image_view.h"
#include "gallery/frame/KitPage.h"
#include "planned/bimkit/pictures/ui_camera_shot.h"
#include "planned/bimkit/pictures/ui_image_view_draw.h"
#include "planned/bimkit/pictures/ui_image_view_item.h"
#include "planned/bimkit/pictures/ui_map.h"

using namespace ui_corvane;

// Works on the type that both strips can be passed as. Picture has to accept the IMG attribute.
template<class Picture> static void fill(ui_image_view_action *strip)
{
    for (const char *color : {"#7A8B99", "#B08968", "#6A994E", "#577590"}) {
        const QImage photo(Exhibit::photo(color));
        strip->AddChild(makeKit<Picture>({ui_image_view_img::Attribute::IMG(photo)}));
    }
}

EXHIBIT(KitPictures)
{
    auto *pictures = openKitPage(page, "Pictures");
    using Shot = ui_camera_shot::Attribute;
    // Both captions are set, but just the camera button is enabled.
    auto *shot = makeKit<ui_camera_shot>({Shot::CameraTxt("拍照"), Shot::PictureTxt("選擇圖片"),
                                          Shot::EnableCameraBTN(true), Shot::EnablePicBTN(false)});
    pictures->AddChild(shot);
    fill<ui_image_view_draw>(shot);
    auto *view = makeKit<ui_image_view>({});
    pictures->AddChild(view);
    fill<ui_image_view_item>(view);
    pictures->AddChild(makeKit<ui_map>({}));
}
