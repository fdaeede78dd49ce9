#pragma once

#include "capture/viewers/PictureViewer.h"
#include "platform/time/Event.h"

// The older viewer. After Hide() it keeps position and zoom for the next picture of the same size, until the
// user closes it.
class ShowPanel2 : public PictureViewer {
    Q_OBJECT

public:
    ShowPanel2();

    // While a picture is shown, another one only replaces it with Refresh.
    static void Show(const QImage &Sprite, const QString &Text = {}, bool Refresh = false);
    static void Hide();
    static bool IsShown() { return s_instance && s_instance->node()->active(); }
    static void SetTextFormat(TextFormat textFormat) { Instance()->PictureViewer::SetTextFormat(textFormat); }

    // If false, the next picture is small and can't be moved until the user closes the viewer.
    static inline bool Touchable = true;
    static inline Event<> OnClosed; // raised when the user closes the viewer

protected:
    void onCreate() override;
    void onPointerDown(const PointerEvent &event) override;

private:
    static ShowPanel2 *Instance();
    static inline Ref<ShowPanel2> s_instance;
};
