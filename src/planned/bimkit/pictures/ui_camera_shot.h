/*
 * Declares a strip of pictures whose two buttons each have a caption, a click event and an on/off
 * switch. The text and node pointers are filled through the Q_PROPERTY members; they must be set
 * before onCreate connects the buttons and before a caption is read or written. Attribute offers
 * the same setters and events as options, so that a strip can be configured from a list.
 */
#pragma once

#include "bimkit/pictures/ui_image_view_action.h"

namespace ui_corvane {

// A strip of pictures, with a button for the camera and one for the photo library. The listeners of their
// events take or pick the picture.
class ui_camera_shot : public ui_image_view_action {
    Q_OBJECT
    Q_PROPERTY(ui_corvane::ui_fix_text *cameraText MEMBER CamTxt)
    Q_PROPERTY(ui_corvane::ui_fix_text *pictureText MEMBER PicTxt)
    Q_PROPERTY(Node *camera MEMBER CameraBTN)
    Q_PROPERTY(Node *picture MEMBER PicBTN)

public:
    Event<QString> OnClick_CameraBTN, OnClick_PicBTN; // with the widget's id

    QString CameraTxt() const { return CamTxt->text(); }
    void SetCameraTxt(const Caption &caption, std::optional<FOCUS> Focus = {})
    {
        CamTxt->SetText(caption, Focus);
    }
    QString PictureTxt() const { return PicTxt->text(); }
    void SetPictureTxt(const Caption &caption, std::optional<FOCUS> Focus = {})
    {
        PicTxt->SetText(caption, Focus);
    }

    // Returns the value last given to the setter, without asking the button; it is false until the
    // setter is called. EnablePicBTN() works in the same way.
    bool EnableCameraBTN() const { return m_cameraOn; }
    void SetEnableCameraBTN(bool on);
    bool EnablePicBTN() const { return m_pictureOn; }
    void SetEnablePicBTN(bool on);

    // Meant for after a removal: entries that are gone are dropped, and the others get ids from
    // their place in the list. Two remaining pictures of a widget with id shot become shot_view_0
    // and shot_view_1, so an id noted earlier may no longer fit.
    void Rename_items_ui_id(); // renumbers the remaining pictures

    struct Attribute : ui_image_view_action::Attribute {
        using Shot = ui_camera_shot;
        using Focus = std::optional<FOCUS>;
        using Listener = std::function<void(QString)>;
        // The overloads for a text and for a Words value both wrap their argument in a Caption, so
        // one setter serves both.
        static AttributeOption CameraTxt(const QString &text, Focus Focus = {})
        {
            return {165, &Shot::SetCameraTxt, Caption(text), Focus};
        }
        static AttributeOption PictureTxt(const QString &text, Focus Focus = {})
        {
            return {166, &Shot::SetPictureTxt, Caption(text), Focus};
        }
        static AttributeOption EnableCameraBTN(bool on) { return {167, &Shot::SetEnableCameraBTN, on}; }
        static AttributeOption EnablePicBTN(bool on) { return {168, &Shot::SetEnablePicBTN, on}; }
        // Action receives the widget's id, so one listener can serve several strips.
        static AttributeOption OnClick_CameraBTN(const Listener &Action)
        {
            return {169, &Shot::OnClick_CameraBTN, Action};
        }
        static AttributeOption OnClick_PicBTN(const Listener &Action)
        {
            return {170, &Shot::OnClick_PicBTN, Action};
        }
        static AttributeOption CameraTxt(Words word, Focus Focus = {})
        {
            return {171, &Shot::SetCameraTxt, Caption(word), Focus};
        }
        static AttributeOption PictureTxt(Words word, Focus Focus = {})
        {
            return {172, &Shot::SetPictureTxt, Caption(word), Focus};
        }
    };

protected:
    void onCreate() override;

private:
    ui_fix_text *CamTxt = nullptr, *PicTxt = nullptr;
    Node *CameraBTN = nullptr, *PicBTN = nullptr;
    bool m_cameraOn = false, m_pictureOn = false;
};

} // namespace ui_corvane
