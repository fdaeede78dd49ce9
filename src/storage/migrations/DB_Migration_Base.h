#pragma once

#include <QString>

// A step that runs once in each community, when its databases meet a newer version of the app. The names are
// M, the date and a number of two digits: their order is the order of the steps.
class DB_Migration_Base {
public:
    explicit DB_Migration_Base(const QString &name) : m_name(name) {}
    virtual ~DB_Migration_Base() = default;

    // Applies what is due, whenever a database was opened. The repair database notes the last step in
    // LO_Param, row "ver".
    static void GoUP();

protected:
    virtual void UP();

private:
    const QString m_name;
};
