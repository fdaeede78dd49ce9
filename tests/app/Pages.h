#pragma once

#include "RunningApp.h"

// Taps and scrolls in the pages of a running app. Targets outside the screen are scrolled to first. Texts are
// compared without markup.
class Pages {
public:
    explicit Pages(RunningApp &app) : m_app(app) {}

    bool tap(const QString &text);             // a text or the name of a node
    bool tap(const QString &type, int number); // the nth widget of this type or name, from the upper left
    bool tick(const QString &text);            // the row that starts with this text
    bool fill(const QString &label, const QString &text);
    bool pick(const QString &label, const QString &choice);
    // `slot`: the type of the photo widget.
    bool addPhoto(const QString &slot, int number, const QString &file);
    bool accept(const QString &title); // taps 確定 in a dialog
    bool find(const QString &text);    // scrolls down a long list until the text is visible
    bool open(const QString &row);     // opens the view of a row
    bool goBack();
    bool openFilter(const QString &icon); // opens the filter panel
    bool scan(const QString &code);       // holds a code in front of the camera
    void pull();                          // pulls the list or page down to refresh it

    bool has(const QString &text);   // true if the text is on the screen now
    bool shows(const QString &text); // waits until the text is on the screen
    QStringList cards();             // title, state and summary of each report in the list

private:
    using Test = std::function<bool(const QJsonObject &)>;
    QList<QJsonObject> onScreen(const Test &test); // includes nodes that can be scrolled to
    // Scrolls to the node and taps it at `x`, or in the middle.
    bool reach(const Test &test, int number, std::optional<double> x = {});
    bool turns(const std::function<void()> &press); // true if another view opens
    void drag(double from, double to);

    RunningApp &m_app;
};
