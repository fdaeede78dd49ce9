/*
 * Connects the platform's classes to the two places that need them: Templates learns the types
 * that it may meet in templates, and Stage gets the function that handles its events. Run it at
 * startup, before the first template is loaded.
 */
#include "platform/Types.h"

#include "platform/camera/CameraView.h"
#include "platform/graphics/Label.h"
#include "platform/graphics/Picture.h"
#include "platform/graphics/PolylineView.h"
#include "platform/graphics/Shadow.h"
#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/input/Floating.h"
#include "platform/input/InputField.h"
#include "platform/input/NativeInput.h"
#include "platform/input/Pointer.h"
#include "platform/input/ScrollView.h"
#include "platform/input/Slider.h"
#include "platform/input/Toggle.h"
#include "platform/rect/AspectRatioFitter.h"
#include "platform/rect/Canvas.h"
#include "platform/rect/CanvasScaler.h"
#include "platform/rect/ContentSizeFitter.h"
#include "platform/rect/FlowLayoutGroup.h"
#include "platform/rect/GridLayoutGroup.h"
#include "platform/rect/HorizontalLayoutGroup.h"
#include "platform/rect/LayoutElement.h"
#include "platform/rect/TableLayoutGroup.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "platform/web/PageInput.h"
#include "platform/web/WebView.h"

void registerPlatformTypes()
{
    // A new class that templates use must be added to this list, in addition to its header above.
    // ToggleGroup and VerticalLayoutGroup have no include line of their own, because their
    // declarations come with the other headers.
    Templates::know<AspectRatioFitter, Button, CameraView, Canvas, CanvasGroup, CanvasScaler,
                    ContentSizeFitter, Floating, FlowLayoutGroup, GridLayoutGroup, HorizontalLayoutGroup,
                    InputField, Label, LayoutElement, NativeInput, Node, PageInput, Picture, PolylineView,
                    ScrollView, Shadow, Slider, TableLayoutGroup, Toggle, ToggleGroup, VerticalLayoutGroup,
                    WebView>();
    Stage::giveEventsTo(Pointer::handle);
}
