/*
 * Shows the floor dial and the floor sign together, with a small list of floors standing in for a
 * building. The dial's steps change its text, a tap on either reports to the foot line, and two
 * buttons fade the sign.
 */
#include "planned/viewer/FloorSignCtrl.h"

#include "gallery/frame/Exhibit.h"
#include "platform/rect/LayoutGroup.h"
#include "platform/tree/Tweens.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

using TessaroUI::UIButton;

EXHIBIT(FloorSignCtrl)
{
    Node *ground = page.ground("in place of the dial; a tap asks for the list of floors", 202, "#DCE8F2");
    ground->component<LayoutGroup>()->remove();
    Node *floors = Templates::load("gallery/Floors");
    floors->setParentNode(ground);
    auto *dial = floors->componentBelow<CarouselController>();
    auto *sign = floors->componentBelow<FloorSignCtrl>();
    // The index lives in the copy that OnStep holds, which is why the lambda is mutable.
    const auto step = [dial, floor = 3](bool up) mutable {
        const QStringList names{"B2", "B1", "1F", "2F", "3F"};
        floor += up ? 1 : -1;
        dial->SetFoorText(names[floor]);
        // Disables the step up at index 4 and the step down at 0, which keeps the index within the
        // five names.
        dial->SetSteps(floor < names.size() - 1, floor > 0);
    };
    dial->OnStep = step;
    // Sets the first state by a step down: 3 becomes 2, so the dial starts at "1F" with both
    // directions enabled.
    dial->OnStep(false);
    dial->OnFloor = sign->OnFloor = [] { Exhibit::told("OnFloor"); };
    Tweens::after(floors, 0, [sign] { sign->FadeIn(); }); // after it has been positioned
    page.add(UIButton::Load({.Text = "FadeIn", .OnClick = [sign] { sign->FadeIn(); }}));
    page.add(UIButton::Load({.Text = "FadeOut", .OnClick = [sign] { sign->FadeOut(); }}));
}
