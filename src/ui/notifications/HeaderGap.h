#pragma once

#include "platform/tree/Node.h"

// Places its node in the header of whatever is open, where the title is. It searches for the header's buttons
// after each frame, so that no page needs to know about messages. The parent must fill the safe area. The
// node has a CanvasGroup, because messages are invisible to the search.
class HeaderGap : public Component {
    Q_OBJECT

protected:
    void onEnable() override;
    void onDisable() override;

private:
    struct Room {
        double left, right;
    };
    void place();
    Room search() const; // in the coordinates of the parent

    static inline QList<const HeaderGap *> s_all;

    Subscription m_frames;
};
