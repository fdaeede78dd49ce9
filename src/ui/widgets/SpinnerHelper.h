#pragma once

#include "platform/input/ScrollView.h"

// Pull to refresh for a scroll view. It shows a spinner above the content while that is pulled down.
// Releasing after a full pull runs the refresh, and the spinner stays until StopLoading().
class SpinnerHelper : public Component {
    Q_OBJECT

public:
    static int D();                                                // distance of a full pull in pixels
    static void INIT(Node *view, std::function<void()> OnLoading); // replaces an earlier callback

    std::function<void()> OnLoading; // the refresh; the page calls StopLoading() when it is done
    bool IsLoading() const { return m_loading; }
    bool IsPlay() const;

    void PlayLoading(); // starts the refresh if the content is fully pulled down
    void StopLoading(); // also closes the loading panel
    void StopAnim();

protected:
    void onCreate() override;

private:
    void follow();
    void PlayAnim();
    Node *picture() const { return m_spinner->children().constFirst(); }

    ScrollView *m_view = nullptr;
    Node *m_spinner = nullptr;
    bool m_loading = false;
};
