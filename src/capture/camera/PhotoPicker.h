#pragma once

#include "capture/camera/PhotoPickerList.h"

// A page with the photos on the device, from which the user picks one. For web pages, it can also offer other
// files, and let the user select several.
class PhotoPicker : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *title MEMBER m_title)
    Q_PROPERTY(Node *close MEMBER m_close)
    Q_PROPERTY(Button *back MEMBER m_back)
    Q_PROPERTY(Node *folder MEMBER m_folderName)
    Q_PROPERTY(Node *noPhotos MEMBER m_noPhotos)
    Q_PROPERTY(Node *listArea MEMBER m_listArea)
    Q_PROPERTY(Node *foot MEMBER m_foot)
    Q_PROPERTY(Node *done MEMBER m_done)

public:
    struct Offer {
        bool OnlyPhotos = true;
        bool Several = false;
    };
    // The list of paths is empty if the user cancels. Null if a picker is already open.
    static PhotoPicker *Load(Offer Offered, std::function<void(const QStringList &paths)> OnComplete);

    // Lets the user pick a photo. The path is empty if they cancel. Does nothing if a picker is already open.
    static void Open(std::function<void(const QString &path)> OnSucceed);

    void Cancel() { Complete({}); }

protected:
    void onCreate() override;
    void onDestroy() override;

private:
    void Fill();
    void Enter(const QString &folder);
    Task Show(QString folder);
    void Click(const std::shared_ptr<DeviceFile> &file);
    void ShowCount();
    void Complete(const QStringList &paths);

    static inline Ref<PhotoPicker> Instance;

    Offer m_offer;
    std::function<void(const QStringList &)> m_onComplete;
    PhotoPickerList *m_list = nullptr;
    QString m_folder;
    TaskHandle m_opening;           // of the folder
    QHash<QString, double> m_first; // the first visible file of the folders above
    QStringList m_selected;

    Node *m_title = nullptr;
    Node *m_close = nullptr;
    Button *m_back = nullptr;
    Node *m_folderName = nullptr;
    Node *m_noPhotos = nullptr; // a text for folders that only contain folders
    Node *m_listArea = nullptr;
    Node *m_foot = nullptr;
    Node *m_done = nullptr;
};
