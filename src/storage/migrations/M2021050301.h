#pragma once

#include "storage/migrations/DB_Migration_Base.h"

// Makes the next synchronisation download all repair reports and stock changes again.
class M2021050301 : public DB_Migration_Base {
public:
    M2021050301() : DB_Migration_Base("M2021050301") {}

protected:
    void UP() override;
};
