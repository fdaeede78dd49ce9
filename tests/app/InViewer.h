#pragma once

#include "RunningApp.h"
#include "practice/PracticeCompany.h"
#include "practice/model/Buildings.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Facility.h"

#include <QJsonArray>
#include <QtTest>

// Controls the 3D view of a running app.
class InViewer {
protected:
    std::unique_ptr<PracticeCompany> m_company;
    std::unique_ptr<RunningApp> m_app;

    static constexpr const char *view = "Viewer/Safe/View/";

    // Starts the app beside a practice company, and signs in. `environment` is only for the app.
    bool enter(const QMap<QString, QString> &environment = {})
    {
        m_company = std::make_unique<PracticeCompany>();
        // Creates the model in advance, because this takes longer than the app's timeout in sanitised builds.
        m_company->changeBuildings([](Buildings &buildings) { buildings.model(); });
        m_app = std::make_unique<RunningApp>();
        for (const auto &[variable, value] : environment.toStdMap())
            m_app->set(variable, value);
        return m_app->enter(m_company->deployment(), "lin.shufen");
    }
    QJsonObject seen(const QString &guid = {}) const
    {
        QJsonObject question{{"do", "view"}};
        if (!guid.isNull())
            question["guid"] = guid;
        return m_app->ask(question);
    }
    // Waits until the viewer shows this floor in this mode, with all of its parts.
    bool isSeen(const QString &mode, const QString &floor) const
    {
        return QTest::qWaitFor(
            [&] {
                const QJsonObject now = seen();
                return now["mode"] == mode && now["floor"] == floor && now["parts"].toInt() > 0 &&
                       now["waiting"].toInt() == 0;
            },
            RunningApp::patience);
    }
    QJsonArray eye() const // position of the camera after it has stopped; empty after a timeout
    {
        QJsonArray before;
        const auto rests = [&] {
            QTest::qWait(300);
            m_app->node("Viewer"); // waits for a frame
            const QJsonArray now = seen()["eye"].toArray();
            return now == std::exchange(before, now);
        };
        return QTest::qWaitFor(rests, RunningApp::patience) ? before : QJsonArray();
    }
    bool isLandscape(bool landscape) const
    {
        const auto hasTurned = [&] {
            const QJsonArray screen = m_app->node(landscape ? "Viewer" : "Home")["rect"].toArray();
            return screen.size() == 4 && (screen[2].toDouble() > screen[3].toDouble()) == landscape &&
                   m_app->node("Viewer").isEmpty() != landscape;
        };
        return QTest::qWaitFor(hasTurned, RunningApp::patience);
    }
    QPointF middle(const QString &node) const
    {
        const QJsonArray rect = m_app->node(view + node)["rect"].toArray();
        return {rect[0].toDouble() + rect[2].toDouble() / 2, rect[1].toDouble() + rect[3].toDouble() / 2};
    }
    void tapNode(const QString &node) const
    {
        const QPointF at = middle(node);
        m_app->ask({{"do", "tap"}, {"at", QJsonArray{at.x(), at.y()}}});
    }
    void drag(QPointF from, QPointF to) const
    {
        m_app->ask({{"do", "drag"},
                    {"from", QJsonArray{from.x(), from.y()}},
                    {"to", QJsonArray{to.x(), to.y()}},
                    {"seconds", 0.4}});
    }
    DB_Facility pump() const
    {
        const auto pause = m_company->pause();
        const auto facilities = m_company->tables().all<DB_Facility>(27);
        return *std::ranges::find_if(facilities, [](const DB_Facility &each) {
            return each.name == "揚水泵浦" && !each.guid.isEmpty();
        });
    }
};
