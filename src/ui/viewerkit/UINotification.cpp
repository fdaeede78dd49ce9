/*
 * Keeps one notification node, loaded when there is none, and empties its content before the new
 * message goes in.
 */
#include "ui/viewerkit/UINotification.h"

#include "platform/tree/Scenes.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/viewerkit/PushCell.h"
#include "ui/viewerkit/UIUtility.h"

void UINotification::Show(const QString &Text)
{
    if (!s_instance) {
        s_instance = UIUtility::Load<UINotification>();
        // Without this a scene change would take the node along.
        Scenes::keepAlive(s_instance->node());
    }
    Node *content = s_instance->m_ContentRT;
    Welmar::Utility::DestroyImmediateAllChild(content);
    PushCell::Load(Text)->setParentNode(content);
}
