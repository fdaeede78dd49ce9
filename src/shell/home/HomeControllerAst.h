#pragma once

#include "shell/home/HomeController.h"

// The home scene of the asset module.
class HomeControllerAst : public HomeController {
    Q_OBJECT

protected:
    QList<RegionEnum_all> regions() const override;
    std::shared_ptr<Database> database() const override;
};
