#pragma once

#include "shell/pages/PageBase.h"

// A placeholder for a page that doesn't exist yet.
class PageStandIn : public PageBase {
    Q_OBJECT

public:
    void INIT() override;

protected:
    void Tell(const QString &why); // replaces the text

private:
    Node *m_page = nullptr;
};
