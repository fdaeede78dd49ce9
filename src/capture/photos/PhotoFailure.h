#pragma once

#include "core/texts/Translator.h"
#include "platform/time/Guard.h"
#include "ui/notifications/UINotification.h"

// Photos are kept as files. Where that fails, the user hears of it, and what shows the photo stays as it was.
class PhotoFailure {
public:
    // Whether it went well.
    template<class Callback> static bool told(Callback &&keep)
    {
        if (guarded("Keeping a photo", std::forward<Callback>(keep)))
            return true;
        UINotification::Show(Translator::Translate("[[照片儲存失敗]]"));
        return false;
    }
};
