#pragma once

#include "TestDevice.h"
#include "storage/outbox/WorkMessages.h"

// The base of tests in which this device and others change the same rows of a practice company.
class SharedRows {
protected:
    void begin()
    {
        m_folder = std::make_unique<QTemporaryDir>();
        m_company = std::make_unique<PracticeCompany>();
        m_device = std::make_unique<TestDevice>(m_folder->path(), m_company->deployment());
        QVERIFY(TestDevice::signIn(m_company->codeFor("lin.shufen")));
        m_told.clear();
        const auto listen = [this](const QString &text) { m_told << text; };
        m_listeners = {WorkMessages::arrived.add(listen), WorkMessages::saved.add(listen)};
    }
    void end()
    {
        WorkMessages::arrived.remove(m_listeners.first);
        WorkMessages::saved.remove(m_listeners.second);
        QCOMPARE(m_company->notes(), QStringList());
        m_device.reset();
        m_company.reset();
    }

    static std::shared_ptr<Database> enter(OAuthController::HomeType module,
                                           TestDevice::Caller caller = TestDevice::Caller::current())
    {
        OAuthController::homeType = module;
        OAuthController::SetCOMID(27); // the community of all()
        TestDevice::close();
        const auto database = module == OAuthController::RSC ? DB_TableBase_rsc::I() : DB_TableBase_ast::I();
        TestDevice::synchronise(database, caller);
        return database;
    }

    // These functions change rows on the server, like other users.
    template<class Record> Record add(const Record &row)
    {
        const auto pause = m_company->pause();
        return m_company->tables().add(row);
    }
    template<class Record, class Change> void change(const RowKey &key, const Change &change)
    {
        const auto pause = m_company->pause();
        m_company->tables().change<Record>(key, change);
    }
    template<class Record> void remove(const RowKey &key)
    {
        const auto pause = m_company->pause();
        m_company->tables().remove<Record>(key);
    }

    // Changes rows on the server once, directly before it processes a request whose path ends with `path`.
    // The first `spares` of these requests are ignored.
    void meanwhile(const QString &path, std::function<void(ServerTables &)> work, int spares = 0)
    {
        m_company->beforeAnswers([=, this, left = spares + 1](const SeenRequest &request) mutable {
            if (left > 0 && request.path.endsWith(path) && --left == 0)
                work(m_company->tables());
        });
    }

    template<class Record> std::optional<Record> atServer(const RowKey &key)
    {
        const auto pause = m_company->pause();
        const Record *row = m_company->tables().find<Record>(key);
        return row ? std::optional(*row) : std::nullopt;
    }
    template<class Record> QList<Record> all()
    {
        const auto pause = m_company->pause();
        return m_company->tables().all<Record>(27);
    }

    const QString done = "同步完成";
    QStringList m_told; // the messages about changes by others
    std::unique_ptr<PracticeCompany> m_company;

private:
    std::pair<Event<QString>::Id, Event<QString>::Id> m_listeners;
    std::unique_ptr<QTemporaryDir> m_folder;
    std::unique_ptr<TestDevice> m_device;
};
