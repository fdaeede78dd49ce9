#pragma once

#include <QTimer>

// Opens the on-screen keyboard of Phosh while a text field is edited, also in web pages. Other keyboards are
// opened by Qt, which doesn't know the Wayland protocol of this one.
class PhoshKeyboard : public QObject {
public:
    PhoshKeyboard();
    ~PhoshKeyboard() override;
    void onPress() { m_isClosed = false; }

private:
    void follow();
    void setVisible(bool visible);

    QTimer m_hiding;
    QTimer m_following; // until follow() is called once more
    bool m_visible = false;
    bool m_isClosed = false; // by the user, until they touch the app again
    Subscription m_height;
};
