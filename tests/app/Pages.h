#pragma once

#include "RunningApp.h"

// Taps and scrolls in the pages of a running app. Targets outside the screen are scrolled to first. Texts are
// compared without markup.
class Pages {
public:
    explicit Pages(RunningApp &app) : m_app(app) {}

    bool tap(const QString &text);             // taps the node with this text or name
    bool tap(const QString &type, int number); // taps a widget of this type or name; `number` counts from 0
    bool tick(const QString &text);            // ticks the row whose first line is this text
    bool fill(const QString &label, const QString &text);
    bool pick(const QString &label, const QString &choice);
    bool choose(const QString &choice); // in the open picker
    bool pickDay(const QDate &day);     // in the open calendar, which must not show a later month
    // Adds a photo in the widget with this type (`slot`) and number, counted from 0.
    bool addPhoto(const QString &slot, int number, const QString &file);
    // Waits for the dialog with this title, and taps the button.
    bool answer(const QString &title, const QString &button);
    bool accept(const QString &title) { return answer(title, "確定"); }
    bool find(const QString &text); // scrolls down a long list until it contains the text
    bool open(const QString &row);  // opens the view of a row
    bool goBack();
    bool openFilter(const QString &icon); // taps this icon until the filter panel opens
    bool scan(const QString &code);       // opens the scanner, and simulates a code in front of the camera
    void pull();                          // pulls the list or page down to refresh it

    bool has(const QString &text);   // true if the page contains the text now, even if it must be scrolled to
    bool shows(const QString &text); // waits until the page contains the text
    bool showsPhotos(int count);     // waits until the page contains this number of photos, all loaded
    QStringList cards();             // the texts of each report's card in the list

private:
    using Test = std::function<bool(const QJsonObject &)>;
    QList<QJsonObject> onScreen(const Test &test); // matching nodes, even above or below the visible area
    // Scrolls to the node and taps it at `x`, or in the middle.
    bool reach(const Test &test, int number, std::optional<double> x = {});
    bool turns(const std::function<void()> &press); // presses until a view opens or closes
    void drag(double from, double to);

    RunningApp &m_app;
};
