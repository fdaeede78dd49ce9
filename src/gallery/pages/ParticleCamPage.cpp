/*
 * Sends particles from a button to a fixed point of the screen, at the start and at each click.
 */
#include "ui/helpers/ParticleCam.h"

#include "gallery/frame/Exhibit.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

using TessaroUI::UIButton;

EXHIBIT(ParticleCam)
{
    // Outlives the visit to the page. When the reference is empty, fly() loads a new object.
    static Ref<ParticleCam> particles;
    auto *button = UIButton::Load({.Text = "加入"});
    const auto fly = [button] {
        if (!particles)
            particles = ParticleCam::Load();
        // A twelfth of the width: 1200 pixels give 100.
        particles->Add(button->RectTransformToScreenSpace().center(),
                       {double(IOSDevices::WidthPX()) / 12, 78});
    };
    button->OnClick = fly;
    button->node()->setRaycastTarget(true);
    page.add("to the toolbar", button);
    fly();
}
