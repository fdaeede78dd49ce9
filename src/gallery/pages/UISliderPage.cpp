/*
 * Shows sliders over a short range, at the upper bound, over long numbers with a negative start,
 * and with both colours given. They all report their changes through one shared callback.
 */
#include "planned/ui/UISlider.h"

#include "gallery/frame/Exhibit.h"

EXHIBIT(UISlider)
{
    const auto tell = [](float value) { Exhibit::told("OnChanged", value); };
    const auto add = [&page](const char *caption, const UISlider *slider) {
        page.caption(caption);
        page.add(slider->node());
    };
    add("0 to 10", UISlider::Load(0, 10, 5, tell));
    add("at its end", UISlider::Load(2, 20, 20, tell));
    add("long numbers", UISlider::Load(-1234.5f, 98765.4f, 20000, tell));
    add("colours", UISlider::Load(0, 1, 0.25f, tell, QColor("#39AB4A"), QColor("#39AB4A")));
}
