#pragma once

#include "RunningApp.h"

// Uses the pages of a running app as a thumb does: what isn't on the screen is scrolled to first. Texts are
// compared without their colours and marks.
class Pages {
public:
    explicit Pages(RunningApp &app) : m_app(app) {}

    bool tap(const QString &text);             // or the name of a node
    bool tap(const QString &type, int number); // the widget of this type or name, counted from the upper left
    bool tick(const QString &text);            // the row that begins with it
    bool fill(const QString &label, const QString &text);
    bool pick(const QString &label, const QString &choice);
    bool addPhoto(const QString &slot, int number, const QString &file); // into such a widget
    bool accept(const QString &title);                                   // a dialog's 確定
    bool find(const QString &text);                                      // further down a long list
    bool open(const QString &row);                                       // the view that it leads to
    bool goBack();
    bool openFilter(const QString &icon); // its sheet
    bool scan(const QString &code);       // on the page with the camera
    void pull();                          // the shown list or page down

    bool has(const QString &text);   // now, on the screen
    bool shows(const QString &text); // soon
    QStringList cards();             // title, state and summary of each report in the list

private:
    using Test = std::function<bool(const QJsonObject &)>;
    QList<QJsonObject> onScreen(const Test &test);                          // and above or below it
    bool reach(const Test &test, int number, std::optional<double> x = {}); // taps there, or in its middle
    bool turns(const std::function<void()> &press);                         // to another view
    void drag(double from, double to);

    RunningApp &m_app;
};
