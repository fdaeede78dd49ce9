#pragma once

#include "platform/input/ScrollView.h"
#include "platform/time/Task.h"

// Pull to refresh: beside a scroll view it shows a spinner above the content that is pulled down. A full pull
// turns it; letting go then runs the refresh, once until StopLoading(). So long the content leaves it room.
class SpinnerHelper : public Component {
    Q_OBJECT

public:
    static int D();                                                // pixels of a full pull
    static void INIT(Node *view, std::function<void()> OnLoading); // replaces an earlier refresh

    std::function<void()> OnLoading; // the refresh; the page calls StopLoading() when it is done
    bool IsLoading() const { return m_loading; }
    bool IsPlay() const { return m_turning.running(); }

    void PlayLoading(); // as if it had been let go
    void StopLoading(); // and takes the loading panel away
    void StopAnim() { m_turning.stop(); }

protected:
    void onCreate() override;

private:
    void follow();

    ScrollView *m_view = nullptr;
    Node *m_spinner = nullptr;
    TaskHandle m_turning;
    bool m_loading = false;
};
