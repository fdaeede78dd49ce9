#include "capture/scan/ScannerView.h"

#include "capture/labels/QRData.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/camera/CodeReader.h"
#include "ui/notifications/UINotification.h"

ScannerView::ScannerView() = default;
ScannerView::~ScannerView() = default;

// Opens the camera only now, because the region may not have been visible when the view was created.
void ScannerView::onStart()
{
    m_opened = true;
    open();
}

void ScannerView::onEnable()
{
    if (m_opened)
        open();
}

void ScannerView::onDisable()
{
    m_reader.reset();
    m_view->show({});
}

void ScannerView::open()
{
    m_reader = std::make_unique<CodeReader>();
    m_reader->camera.onPicture.add([this] { m_view->show(m_reader->camera.picture()); });
    m_reader->camera.onFail.add([this] {
        if (OnFail)
            OnFail();
    });
    m_reader->onStatusChanged.add([this] {
        if (m_reader->status() != CodeReader::Paused || !OnRead)
            return;
        LastScanned.clear();
        m_reader->scan([this](const QStringList &texts) { read(texts); });
    });
}

void ScannerView::read(const QStringList &texts)
{
    // Equipment often has a code of its maker beside the label.
    const auto label = std::ranges::find_if(texts, TessaroUI::Utility::IsLabel);
    const QString text = label == texts.end() ? texts.first() : *label;
    const auto told = OnRead; // a copy, because the callback may stop reading
    if (std::exchange(LastScanned, text) != text && told)
        told(text);
}

void ScannerView::StopReading()
{
    OnRead = {};
    if (m_reader)
        m_reader->stop();
}

void ScannerView::TellNoCamera()
{
    Debug2::LogWarning("Camera not found!");
    UINotification::Show(Translator::Translate(NoCamera));
}
