#pragma once

#include "platform/tree/Component.h"

struct Motion;

// Rules over a part of the tree: how opaque it is, whether its controls react, whether it catches touches.
// Each counts together with those of the groups above. Transparent things are touched all the same.
class CanvasGroup : public Component {
    Q_OBJECT
    Q_PROPERTY(double alpha READ alpha WRITE setAlpha)
    Q_PROPERTY(bool interactable READ interactable WRITE setInteractable NOTIFY interactableChanged)
    Q_PROPERTY(bool blocksRaycasts READ blocksRaycasts WRITE setBlocksRaycasts)

public:
    double alpha() const { return m_alpha; }
    void setAlpha(double alpha);
    void fade(double to, Motion motion); // tweens "alpha" of the node

    // Controls that aren't interactable still swallow the touch.
    bool interactable() const { return m_interactable; }
    void setInteractable(bool interactable);
    static bool allowsInput(const Node *node); // no group at or above it says otherwise

    // Without it the touch goes to what lies behind.
    bool blocksRaycasts() const { return m_blocksRaycasts; }
    void setBlocksRaycasts(bool blocks) { m_blocksRaycasts = blocks; }

signals:
    void interactableChanged();

protected:
    void onCreate() override { setAlpha(m_alpha); }

private:
    double m_alpha = 1;
    bool m_interactable = true;
    bool m_blocksRaycasts = true;
};
