#pragma once

#include "storage/records/PhotoFiles.h"
#include "ui/widgets/TessaroUIBase.h"

#include <QImage>

// A box for a new photo, which is stored as a file.
class UIPhotoPickerItem : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *reset MEMBER Reset)
    Q_PROPERTY(Node *photo MEMBER Photo)
    Q_PROPERTY(Node *logo MEMBER Logo)

public:
    static UIPhotoPickerItem *Load() { return UIBase::Load<UIPhotoPickerItem>(); }

    QString GetPICPhoto() const { return FileName; } // path of the file; empty without a photo
    const QImage &Tex2D() const { return m_texture; }
    void OnReset(); // deletes the photo after the user has confirmed

protected:
    void onCreate() override;
    void onDestroy() override { m_held.paths.clear(); }

private:
    void take(const QByteArray &JPEG);
    void show();

    QImage m_texture;
    QString FileName = "";   // never null, which JSON would distinguish from an empty text
    PhotoFiles::Held m_held; // keeps the file while this exists
    Node *Reset = nullptr;
    Node *Photo = nullptr;
    Node *Logo = nullptr;
};
