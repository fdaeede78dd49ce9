/*
 * Pages for taking, picking and sizing photos. Each button opens the real screen, and its callback
 * reports to the foot line. Where an image comes back, the callback also hands it to the function
 * from wall(), which displays it on the page.
 */
#include "capture/camera/PhotoPicker.h"
#include "capture/camera/UIPhotoPickerPanel.h"
#include "gallery/frame/Exhibit.h"
#include "planned/capture/ResizeWin.h"
#include "planned/capture/VYCamera.h"
#include "platform/graphics/Picture.h"
#include "platform/rect/LayoutGroup.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/scaling/Fill.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

using TessaroUI::UIButton;

// Creates an area for photos and returns a function that shows one.
static std::function<void(const QImage &)> wall(Exhibit &page)
{
    Node *ground = page.ground("what came back", 360);
    // Without the layout group the ground no longer arranges its children, so the shot can be
    // placed freely.
    ground->component<LayoutGroup>()->remove();
    Node *shot = Templates::load("gallery/Shot");
    shot->setParentNode(ground);
    // The function may be called after the page has been closed, so it holds a Ref and does
    // nothing once the shot is gone.
    return [shot = Ref(shot)](const QImage &photo) {
        if (shot)
            Fill::photo(shot.get(), photo);
    };
}

EXHIBIT(UIPhotoPickerPanel)
{
    // The capture calls wall() while the page is being built, not on the tap. The photo area is
    // thus added before the button, and repeated photos go to the same shot.
    const auto open = [show = wall(page), canvas = page.page()->node()] {
        UIPhotoPickerPanel::Load(TessaroUI::Utility::FindCanvasRoot(canvas),
                                 [show](int width, int height, const QByteArray &JPEG) {
                                     // Only the number of bytes is told; the data itself is
                                     // decoded for the wall in the next step.
                                     Exhibit::told("OnComplete", width, height, int(JPEG.size()));
                                     show(QImage::fromData(JPEG));
                                 });
    };
    page.add("the sheet", UIButton::Load({.Text = "拍照", .OnClick = open}));
}

EXHIBIT(PhotoPicker)
{
    // Takes an offer and returns the click handler for it, with the offer copied inside. An empty
    // offer keeps the defaults of its fields.
    const auto open = [](PhotoPicker::Offer offer) {
        return [offer] {
            PhotoPicker::Load(offer,
                              [](const QStringList &paths) { Exhibit::told("OnComplete", paths.join(' ')); });
        };
    };
    page.add("a photo", UIButton::Load({.Text = "圖片", .OnClick = open({})}));
    page.add("several files",
             UIButton::Load({.Text = "檔案", .OnClick = open({.OnlyPhotos = false, .Several = true})}));
}

EXHIBIT(VYCamera)
{
    const auto open = [show = wall(page)] {
        VYCamera::Load([show](const QImage &photo) {
            Exhibit::told("Callback", photo.width(), photo.height());
            show(photo);
        });
    };
    page.add("the screen", UIButton::Load({.Text = "拍照", .OnClick = open}));
}

EXHIBIT(ResizeWin)
{
    // Binds a callback's name and returns the callback. Keeping the bare pointer is fine for
    // string literals, which live as long as the program.
    const auto told = [](const char *what) { return [what](double size) { Exhibit::told(what, size); }; };
    // Each mode gets its own ground, so both can be tried side by side on one page.
    for (const auto mode : {ResizeWin::ModeEnum::Text, ResizeWin::ModeEnum::Circle}) {
        Node *ground = page.ground("a size, by the slider; a tap tells it", 260);
        ground->component<LayoutGroup>()->remove();
        ResizeWin::Load(12, 96, 48, ground, told("Callback"), true, mode, QColor("#F5BE41"),
                        told("OnValueChanged"));
    }
}
