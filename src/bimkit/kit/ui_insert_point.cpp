/*
 * Registers children in LibID under unique ids and hangs them into the node tree.
 */
#include "bimkit/kit/ui_insert_point.h"

#include "core/tools/Debug2.h"
#include "platform/tree/Node.h"

using namespace ui_corvane;

bool ui_insert_point::Insert(ui_bim *child, Node *place)
{
    if (LibID.contains(child->ui_id)) {
        Debug2::LogWarning("無法插入, ui_id=" + child->ui_id + "重複");
        // The refused child is destroyed, so the caller must not use its pointer afterwards.
        child->DestroyImmediateSelf(false);
        return false;
    }
    LibID[child->ui_id] = child;
    child->node()->setParentNode(place);
    return true;
}

bool ui_insert_point::DestroyChild(const QString &ui_id)
{
    ui_bim *child = Find(ui_id);
    // Refuses a widget outside this view port; inside it, depth doesn't matter.
    if (!child || !ViewPortTransform->isAncestorOf(child->node()))
        return false;
    child->DestroyImmediateSelf(true);
    return true;
}
