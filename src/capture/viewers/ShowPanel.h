#pragma once

#include "capture/viewers/PictureViewer.h"
#include "core/settings/MainSetting.h"
#include "platform/time/Task.h"

#include <QColor>

// The app's picture viewer. There is one at a time.
class ShowPanel : public PictureViewer {
    Q_OBJECT
    Q_PROPERTY(Node *failed MEMBER m_failed)

public:
    ShowPanel() : PictureViewer(800, 800) {}

    struct Options {
        QString Text = {};
        bool Refresh = false; // replaces the current picture
        std::optional<QColor> Color = {};
        float minScale = 0.5;
        float maxScale = 5;
        QString Cache = MainSetting::TempPath(); // folder of the cache
    };
    static void Show(const QImage &texture, const Options &options);
    static void ShowFromCacheOrInternet(const QString &url, const Options &options);

    static ShowPanel *Instance() { return m_Instance.get(); } // null if it is closed

protected:
    void onCreate() override;

private:
    static ShowPanel *open(const Options &options); // null if the current picture stays
    void take(const QImage &texture);

    static inline Ref<ShowPanel> m_Instance;

    Node *m_failed = nullptr;
    std::shared_ptr<QImage> Tex2D = std::make_shared<QImage>(); // picture that is being loaded
    TaskHandle CC;                                              // task that loads it
};
