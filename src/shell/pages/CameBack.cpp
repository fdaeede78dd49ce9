#include "shell/pages/CameBack.h"

#include "platform/device/Device.h"
#include "platform/time/Guard.h"

void CameBack::tell(Node *list, std::function<void()> act)
{
    auto *listener = list->add<CameBack>();
    listener->m_header = PageBase::Target().StatusGroup;
    listener->m_depth = listener->m_header->Depth();
    listener->m_act = std::move(act);
}

void CameBack::onCreate()
{
    m_resumed = Device::onPause().add([this](bool paused) {
        if (!paused)
            act();
    });
    m_back = PageBase::WentBack.add([this] {
        m_slide.stop();
        m_slide = start(afterSlide());
    });
}

void CameBack::onDestroy()
{
    Device::onPause().remove(m_resumed);
    PageBase::WentBack.remove(m_back);
}

Task CameBack::afterSlide() const
{
    co_await seconds(UIMoveable::MoveDuration);
    act();
}

void CameBack::act() const
{
    if (m_act && running() && m_header->Depth() == m_depth)
        guarded("A list", m_act);
}
