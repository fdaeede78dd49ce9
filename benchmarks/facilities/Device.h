/*
 * Puts a signed-in device on the region 資產設備 under a newly loaded page root, and on destruction
 * resets the pages before destroying that root, so that a benchmark can create one device after
 * another.
 */
#pragma once

#include "SignedIn.h"

#include "facilities/FacilitiesRoom.h"
#include "platform/tree/Templates.h"
#include "shell/pages/PageBase.h"
#include "storage/queries/db_inter.h"

// A device that shows the region 資產設備.
class Device12 : public SignedIn {
public:
    Device12() : SignedIn("dorel", {"equip", "patrol_check"})
    {
        enterFacilities();
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::資產設備);
    }
    ~Device12()
    {
        PageBase::Reset();
        root->destroyNow();
        db_inter::CleanCategoryCache();
    }
    Q_DISABLE_COPY_MOVE(Device12)

    Node *root = nullptr;
};
