#pragma once

#include "platform/input/Floating.h"
#include "platform/time/Task.h"
#include "shell/pages/NoData.h"

// The text on an empty page. It moves up if something floats above it.
class Placard : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *icon MEMBER m_icon)
    Q_PROPERTY(Node *text MEMBER m_text)

public:
    // Shows the state of these tables. `Read` is called after they have been downloaded.
    void Follow(const NoData::Tables &tables, const std::function<void()> &Read);

protected:
    void onCreate() override;
    void onStart() override { start(place()); }
    void onRectChange() override { start(place()); }

private:
    Task place();
    void follow();

    Node *m_icon = nullptr, *m_text = nullptr;
    NoData::Tables m_tables;
    std::function<void()> m_read;
    std::shared_ptr<Database> m_database; // null unless it waits for a download
};
