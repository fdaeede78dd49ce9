#pragma once

#include "storage/migrations/DB_Migration_Base.h"

// The repair reports and the log of stock changes are fetched anew.
class M2021050301 : public DB_Migration_Base {
public:
    M2021050301() : DB_Migration_Base("M2021050301") {}

protected:
    void UP() override;
};
