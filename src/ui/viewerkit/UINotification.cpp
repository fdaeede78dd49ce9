#include "viewerkit/UINotification.h"

#include "pickers/WelmarUtility.h"
#include "tree/Scenes.h"
#include "viewerkit/PushCell.h"
#include "viewerkit/UIUtility.h"

void UINotification::Show(const QString &Text)
{
    if (!s_instance) {
        s_instance = UIUtility::Load<UINotification>();
        Scenes::keepAlive(s_instance->node());
    }
    Node *content = s_instance->m_ContentRT;
    Welmar::Utility::DestroyImmediateAllChild(content);
    PushCell::Load(Text)->setParentNode(content);
}
