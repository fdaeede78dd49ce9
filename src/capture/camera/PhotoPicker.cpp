/*
 * Lets the user walk through the device's folders and hands the chosen paths to a callback exactly
 * once. Load() stores the offer and the callback, then Fill() builds the list and enters the first
 * folder. Enter() starts a task that reads the folder and fills the list, and Click() leads
 * deeper, selects or completes. Completing, cancelling and being destroyed all take the callback
 * out of m_onComplete, so whichever comes first answers.
 */
#include "capture/camera/PhotoPicker.h"

#include "core/texts/Translator.h"
#include "platform/camera/StandIn.h"
#include "platform/input/Button.h"
#include "platform/time/Beside.h"
#include "platform/tree/Graphics.h"
#include "shell/pages/PageBase.h"
#include "ui/scaling/Hippo.h"
#include "ui/widgets/pages/Sheet.h"

#include <QCoreApplication>
#include <QFileInfo>
#include <QTimer>

void PhotoPicker::Open(std::function<void(const QString &path)> OnSucceed)
{
    // A preset path replaces the page. It is delivered through the event loop, so the callback
    // runs after Open() has returned, as it does with a real pick.
    if (StandIn::picked)
        return QTimer::singleShot(0, qApp, [=] { OnSucceed(*StandIn::picked); });
    // An empty list, as after cancelling, yields an empty path here.
    Load({}, [=](const QStringList &paths) { OnSucceed(paths.value(0)); });
}

PhotoPicker *PhotoPicker::Load(Offer Offered, std::function<void(const QStringList &paths)> OnComplete)
{
    if (Instance)
        return nullptr;
    auto *picker = Templates::load<PhotoPicker>("Welmar/PhotoPicker");
    Instance = picker;
    picker->m_offer = Offered;
    picker->m_onComplete = std::move(OnComplete);
    // Needs the offer, which decides on title, foot, list and first folder.
    picker->Fill();
    picker->node()->component<Sheet>()->rise(nullptr);
    return picker;
}

void PhotoPicker::onCreate()
{
    m_close->component<Button>()->onClick.add([this] { Cancel(); });
    m_back->onClick.add([this] { Enter(DeviceFiles::above(m_folder)); });
    m_done->component<Button>()->onClick.add([this] { Complete(m_selected); });
}

// A web page waits until its request for files is answered.
void PhotoPicker::onDestroy()
{
    if (const auto complete = std::exchange(m_onComplete, {}))
        complete({});
    UIBase::onDestroy();
}

void PhotoPicker::Fill()
{
    const QString title = m_offer.OnlyPhotos ? "[[請選擇圖片]]" : "[[請選擇檔案]]";
    Graphics::setText(m_title, Translator::Translate(title));
    m_foot->setActive(m_offer.Several);
    if (m_offer.Several)
        m_listArea->component<Hippo>()->Set({.Bottom = m_foot->component<Hippo>()->Height});
    ShowCount();
    m_list = PhotoPickerList::Load(!m_offer.OnlyPhotos, m_offer.Several);
    m_list->OnClick = [this](const auto &file) { Click(file); };
    m_list->node()->setParentNode(m_listArea);
    Enter(m_offer.OnlyPhotos ? DeviceFiles::photos() : DeviceFiles::home());
}

void PhotoPicker::Enter(const QString &folder)
{
    m_folder = folder;
    const bool isHome = folder == DeviceFiles::home();
    m_back->setInteractable(!isHome);
    Graphics::setText(m_folderName,
                      isHome ? Translator::Translate("[[家目錄]]") : QFileInfo(folder).fileName());
    m_noPhotos->setActive(false);
    // Drops a read that is still under way, so that its files can't end up in the folder entered
    // now.
    m_opening.stop();
    m_opening = start(Show(folder));
}

// Takes the folder by value, because the task outlives the call that started it.
Task PhotoPicker::Show(QString folder)
{
    const auto read = [folder, onlyPhotos = m_offer.OnlyPhotos] {
        return DeviceFiles::in(folder, onlyPhotos);
    };
    const DeviceFiles::List files = co_await beside(read);
    for (const auto &file : files)
        file->isSelected = m_selected.contains(file->path);
    m_list->SetMetaDatas(files);
    // Returns to the place where the user left this folder, and forgets it. A folder without an
    // entry gives 0, the start.
    m_list->ShowFrom(m_first.take(folder));
    if (files.isEmpty())
        PageBase::ShowNoData(m_list->node(), m_offer.OnlyPhotos ? "[[沒有照片]]" : "[[沒有檔案]]");
    else
        m_noPhotos->setActive(m_offer.OnlyPhotos && files.last()->isFolder());
}

void PhotoPicker::Click(const std::shared_ptr<DeviceFile> &file)
{
    if (m_opening.running())
        return; // it is in the folder that the user has just left
    if (file->isFolder()) {
        // Remembered for the way back: leaving home at position 12 makes it open at 12 again.
        m_first[m_folder] = m_list->First();
        return Enter(file->path);
    }
    if (!m_offer.Several)
        return Complete({file->path});
    file->isSelected = !file->isSelected;
    if (file->isSelected)
        m_selected << file->path;
    else
        m_selected.removeOne(file->path);
    ShowCount();
}

void PhotoPicker::ShowCount()
{
    const QString done = Translator::Translate("[[完成]]"), count = QString::number(m_selected.size());
    Graphics::setText(m_done, m_selected.isEmpty() ? done : done + " (" + count + ')');
    m_done->component<Button>()->setInteractable(!m_selected.isEmpty());
}

void PhotoPicker::Complete(const QStringList &paths)
{
    const auto complete = std::exchange(m_onComplete, {});
    if (!complete)
        return; // it is already closing
    // Released before the callback runs, so that the callback can open another picker.
    Instance = {};
    node()->component<Sheet>()->fall();
    complete(paths);
}
