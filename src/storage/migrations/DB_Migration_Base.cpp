/*
 * Logs the name of a step; the overrides call this first.
 */
#include "storage/migrations/DB_Migration_Base.h"

#include "core/tools/Debug2.h"

void DB_Migration_Base::UP() { Debug2::LogWarning("Migration : " + m_name); }
