#pragma once

#include "platform/input/CanvasGroup.h"
#include "ui/helpers/SliderController.h"

// The settings of the 3D view.
class ConfigPanel : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *horizontal MEMBER S_H)
    Q_PROPERTY(Node *vertical MEMBER S_V)
    Q_PROPERTY(Node *fade MEMBER S_M)
    Q_PROPERTY(Node *height MEMBER S_VP)
    Q_PROPERTY(Node *pace MEMBER S_WA)
    Q_PROPERTY(Node *distanceText MEMBER load_distanceTXT)
    Q_PROPERTY(Node *pointText MEMBER view_pointTXT)

public:
    std::function<void()> OnDistance; // the distance at which components are loaded has changed
    std::function<void()> OnFade;     // the distance at which services are visible through walls has changed
    std::function<void(float Height)> OnHeight; // the eye height has changed

    bool Shown() const;
    void SetShown(bool shown);
    void Follow(float Height); // updates the eye height after another control has changed it

protected:
    void onStart() override;

private:
    void bind(Node *row, const QString &caption, double value, std::function<void(double)> store);

    Node *S_H = nullptr, *S_V = nullptr, *S_M = nullptr, *S_VP = nullptr, *S_WA = nullptr;
    Node *load_distanceTXT = nullptr, *view_pointTXT = nullptr;
};
