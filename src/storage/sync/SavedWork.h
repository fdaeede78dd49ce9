#pragma once

#include "core/signin/OAuthController.h"
#include "storage/outbox/Outbox.h"

// What a page saves in one go. Create it before saving, and then pass it to LoadingSignals::sending().
class SavedWork {
public:
    explicit SavedWork(std::shared_ptr<Database> database);

    const std::shared_ptr<Database> database;

    // The message about what became of it after a synchronisation. It says whether the records are saved on
    // this device, as people would otherwise enter them again. Empty if everything is fine, or if a card
    // tells the user why a record can't be sent.
    QString outcome(bool hasFailed) const;

    // The message for a record that is still on this device. Without a reason, there was no response.
    static QString keptText(const QString &reason = {});

private:
    QStringList unsent(Outbox::State state) const; // its entries
    QString reasonFor(const QStringList &waiting) const;

    const OAuthController::HomeType m_module = OAuthController::homeType;
    const int m_number; // see Database::saving
    static inline int s_count = 0;
};
