#pragma once

#include <QString>

// A migration step, which runs once for the databases of each community after an update of the app. Names
// consist of "M", the date and a two-digit number; steps run in the order of their names.
class DB_Migration_Base {
public:
    explicit DB_Migration_Base(const QString &name) : m_name(name) {}
    virtual ~DB_Migration_Base() = default;

    // Runs all pending steps. Called whenever a database has been opened. The last step is stored in the
    // repair database, in row "ver" of LO_Param.
    static void GoUP();

protected:
    virtual void UP();

private:
    const QString m_name;
};
