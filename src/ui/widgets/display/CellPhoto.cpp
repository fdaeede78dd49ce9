/*
 * Loads the photo of a URL in a task and reports the progress as a status. Each new Show stops the
 * previous load and gives the next one its own image, which reaches the picture only on success.
 */
#include "ui/widgets/display/CellPhoto.h"

#include "core/settings/MainSetting.h"
#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"
#include "ui/helpers/TessaroUIUtility.h"

void CellPhoto::SetStatus(StatusEnum status)
{
    if (std::exchange(m_status, status) != status)
        emit statusChanged();
}

void CellPhoto::Show(const QString &URL)
{
    using Result = Tovrin::DownloadManager::DownloadStatusEnum;
    // The same URL is skipped only if its photo is shown; after a failure, or during a load, it is
    // loaded again.
    if (std::exchange(m_url, URL) == URL && m_status == HasPhoto)
        return; // the photo hasn't changed
    LoadTask.stop();
    if (URL.isEmpty())
        return SetStatus(Noimage);
    SetStatus(Loading);
    Tex2D = std::make_shared<QImage>(); // ignore a photo that is still loading for the previous row
    LoadTask = start(TessaroUI::Utility::LoadImageFromInternetOrTemp(
        MainSetting::TempPath() + m_folder, URL, Tex2D,
        [this](Result result) {
            if (result == Result::Success)
                Graphics::picture(m_photo)->setPhoto(*Tex2D);
            SetStatus(result == Result::Success ? HasPhoto : Disconnected);
        },
        true));
}
