#include "ui/helpers/Tutorial.h"

#include "gallery/frame/Exhibit.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

// Opens the tutorial at once, while the button runs the same function again.
EXHIBIT(Tutorial)
{
    page.add("how facilities are collected for a report",
             TessaroUI::UIButton::Load({.Text = "open", .OnClick = Tutorial::Load}));
    Tutorial::Load();
}
