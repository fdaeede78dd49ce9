#pragma once

#include <QString>

// A random UUID without braces. QUuid::createUuid() asks the processor for each number, which takes longer
// than writing a small record.
QString newUUID();
