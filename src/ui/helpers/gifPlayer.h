#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/tree/Component.h"

#include <QHash>
#include <QStringList>

// Plays a numbered sequence of sprites on the picture in its first child.
class gifPlayer : public Component {
    Q_OBJECT
    Q_PROPERTY(QString bundle MEMBER Bundle)
    Q_PROPERTY(QStringList resourcesPath MEMBER ResourcesPath)
    Q_PROPERTY(float scale MEMBER Scale)
    Q_PROPERTY(int loopCount MEMBER LoopCount)
    Q_PROPERTY(bool pinpong MEMBER Pinpong)
    Q_PROPERTY(QString format MEMBER Format)
    Q_PROPERTY(int startFrame MEMBER StartFrame)
    Q_PROPERTY(int endFrame MEMBER EndFrame)
    Q_PROPERTY(float duration MEMBER Duration)

public:
    QString Bundle;            // the folder of the sheets
    QStringList ResourcesPath; // the sheets
    QHash<QString, Sprite> Data;
    float Scale = 1;
    int LoopCount = 0;   // loops still to play, for ever below 0
    bool Pinpong = true; // forward, then backward
    QString Format;      // a sprite's name; {0} is the frame's number with five digits
    int StartFrame = 0;
    int EndFrame = 0;
    float Duration = 0; // seconds of one pass
    int Dir = 1;
    int Frame = -1;
    float TimeStep = 0;
    std::function<void()> OnComplete;  // at the end of every loop
    std::function<void(int)> OnUpdate; // after each frame that is shown
    int FCount = 0;                    // frames left in this loop

    void Play();
    void SetSprite(int frame);

protected:
    void onStart() override;
    void onDestroy() override;

private:
    void step();

    double m_due = 0; // time of the next frame; timers are too imprecise to add up their intervals
};
