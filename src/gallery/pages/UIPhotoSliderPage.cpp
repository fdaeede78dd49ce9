/*
 * Shows photo sliders for looking and for editing, with notes and with photos in special states,
 * then the picker item alone and a slider bound to a form. Editable sliders report their changes
 * through told(), while the form is asked for its names after a change.
 */
#include "capture/photos/UIPhotoSlider.h"

#include "capture/forms/FormPhotos.h"
#include "capture/photos/UIPhotoPickerItem.h"
#include "gallery/frame/Exhibit.h"

// A missing JPEG is reported as -1, which tells it apart from an empty one of size 0.
static void told(const UIPhotoCell::Change &change)
{
    Exhibit::told("OnChanged", change.Index, change.JPEG.isNull() ? -1 : int(change.JPEG.size()),
                  change.Note);
}

EXHIBIT(UIPhotoSlider)
{
    // Thumbnail and full size are the same plain colour, so a slot can be recognised by it.
    const auto photo = [](int index, const char *color) {
        return UIPhotoCell::Photo{.Index = index,
                                  .URLThumb = Exhibit::photo(color),
                                  .URLFullSize = Exhibit::photo(color),
                                  .Note = "揚水泵浦"};
    };
    const UIPhotoSlider::Photos photos{photo(0, "#39AB4A"), photo(1, "#299BD2"), photo(2, "#E08A11")};
    page.add("to be looked at", UIPhotoSlider::Load(photos));
    // The added fourth photo has an index but no URL, so the slider also has an empty slot after
    // the three filled ones.
    page.add("to be edited", UIPhotoSlider::Load(photos + UIPhotoSlider::Photos{{.Index = 3}}, true, told));
    page.add("with notes", UIPhotoSlider::Load({{.Index = 0, .Note = "養護前", .NoteName = "養護前"},
                                                {.Index = 1, .Note = "養護中", .NoteName = "養護中"},
                                                {.Index = 2, .Note = "養護後", .NoteName = "養護後"}},
                                               true, told, true));
    // Copies of an ordinary photo with one flag changed, so that the flag is the only thing that
    // sets the state apart.
    auto shared = photo(0, "#B365A3");
    shared.Duplicate = true;
    auto waiting = photo(0, "#E08A11");
    waiting.Waits = true;
    // The photos come in the order of the caption. "gone" names no photo, which stands in for one
    // that can't be fetched, and the last one is left at its defaults.
    page.add(
        "shared, waiting for a place, without a signal, none yet",
        UIPhotoSlider::Load({shared, waiting, {.URLThumb = "gone", .URLFullSize = "gone"}, {}}, true, told));
    page.add("none", UIPhotoSlider::Load({{}, {}}));
}

EXHIBIT(UIPhotoPickerItem)
{
    Node *ground = page.ground("three slots", 120, Qt::white);
    for (int i = 0; i < 3; ++i)
        UIPhotoPickerItem::Load()->node()->setParentNode(ground);
}

EXHIBIT(FormPhotos)
{
    const auto photos = std::make_shared<FormPhotos>();
    // The index is the number of photos already added, so the three get 0, 1 and 2.
    for (const char *name : {"養護前", "養護中", "養護後"})
        photos->Add({.Index = int(photos->Photos().size()), .Note = name, .NoteName = name});
    // Holds the form by shared pointer and reads it when called, so the names reported are the
    // current ones.
    const auto told = [photos] { Exhibit::told("OnChanged", photos->NamesAsJson()); };
    page.add("of a form", FormPhotos::Load(photos, told, true));
}
