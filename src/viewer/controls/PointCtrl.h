/*
 * Declares the component that starts its endless animation in onStart.
 */
#pragma once

#include "platform/tree/Component.h"

// A pulsing point on a map.
class PointCtrl : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *wave MEMBER Wave1RT)
    Q_PROPERTY(Node *point MEMBER PointRT)

public:
    static PointCtrl *Load(Node *parent);

protected:
    void onStart() override { PlayWave(); }

private:
    void PlayWave();

    // Both must be set through the properties before onStart, as PlayWave animates them.
    Node *Wave1RT = nullptr, *PointRT = nullptr;
};
