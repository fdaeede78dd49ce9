#pragma once

#include "capture/viewers/PictureViewer.h"
#include "platform/time/Event.h"

// The older viewer. It waits hidden and keeps the place and zoom of its picture for the next one of that
// size, until the user closes it.
class ShowPanel2 : public PictureViewer {
    Q_OBJECT

public:
    ShowPanel2();

    // While one is shown another takes its place only with Refresh.
    static void Show(const QImage &Sprite, const QString &Text = {}, bool Refresh = false);
    static void Hide();
    static bool IsShown() { return s_instance && s_instance->node()->active(); }
    static void SetTextFormat(TextFormat textFormat) { Instance()->PictureViewer::SetTextFormat(textFormat); }

    // Else the next picture is small and can't be moved, until the user closes the viewer.
    static inline bool Touchable = true;
    static inline Event<> OnClosed; // by the user

protected:
    void onCreate() override;
    void onPointerDown(const PointerEvent &event) override;

private:
    static ShowPanel2 *Instance();
    static inline Ref<ShowPanel2> s_instance;
};
