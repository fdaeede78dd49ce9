#pragma once

#include "platform/input/Floating.h"
#include "platform/time/Task.h"

// Tells that a page is empty, and moves up where something floats over its text.
class Placard : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *icon MEMBER m_icon)
    Q_PROPERTY(Node *text MEMBER m_text)

protected:
    void onCreate() override;
    void onStart() override { start(place()); }
    void onRectChange() override { start(place()); }
    void onDestroy() override;

private:
    Task place();

    Node *m_icon = nullptr, *m_text = nullptr;
    int m_listener = 0;
};
