/*
 * Passes clicks on two buttons on as events with the widget's id, switches each button on or off,
 * and renumbers the remaining pictures in both m_items and LibID.
 */
#include "planned/bimkit/pictures/ui_camera_shot.h"

#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"

using namespace ui_corvane;

// A button that is off is dimmed to 0.4 and also lets touches through, because its group stops
// blocking raycasts.
static void enable(const Node *button, bool on)
{
    button->component<Button>()->setInteractable(on);
    auto *group = button->component<CanvasGroup>();
    group->setAlpha(on ? 1 : 0.4);
    group->setInteractable(on);
    group->setBlocksRaycasts(on);
}

void ui_camera_shot::onCreate()
{
    CameraBTN->component<Button>()->onClick.add([this] { OnClick_CameraBTN.raise(ui_id); });
    PicBTN->component<Button>()->onClick.add([this] { OnClick_PicBTN.raise(ui_id); });
}

void ui_camera_shot::SetEnableCameraBTN(bool on) { enable(CameraBTN, m_cameraOn = on); }
void ui_camera_shot::SetEnablePicBTN(bool on) { enable(PicBTN, m_pictureOn = on); }

void ui_camera_shot::Rename_items_ui_id()
{
    m_items.removeIf([](const auto &item) { return !item; });
    // All old ids are removed before a new one is set. With ids ending in 1 and 0, in that order,
    // a single loop would register the first picture under 0 and then remove that entry as the
    // second one's old id.
    for (const auto &item : m_items)
        LibID.remove(item->ui_id);
    for (qsizetype i = 0; i < m_items.size(); ++i) {
        m_items[i]->ui_id = QString("%1_view_%2").arg(ui_id).arg(i);
        LibID[m_items[i]->ui_id] = m_items[i].get();
    }
}
