#pragma once

#include "shell/pages/PageBase.h"

// Holds the place of a page that isn't there yet.
class PageStandIn : public PageBase {
    Q_OBJECT

public:
    void INIT() override;

protected:
    void Tell(const QString &why); // in place of what it told

private:
    Node *m_page = nullptr;
};
