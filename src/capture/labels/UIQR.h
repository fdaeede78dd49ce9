#pragma once

#include "ui/widgets/TessaroUIBase.h"

// Shows a text as a QR code.
class UIQR : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *close MEMBER CloseBTN)
    Q_PROPERTY(Node *picture MEMBER rawImage)

public:
    static UIQR *Load(const QString &data); // null if one is already open

protected:
    void onCreate() override;

private:
    static inline Ref<UIQR> s_open;

    Node *CloseBTN = nullptr;
    Node *rawImage = nullptr;
};
