#pragma once

#include "core/texts/Translator.h"
#include "platform/time/Guard.h"
#include "ui/notifications/UINotification.h"

// Shows a message if a photo can't be stored. The caller must then keep its previous state.
class PhotoFailure {
public:
    // Calls `keep`. Returns false after an exception.
    template<class Callback> static bool told(Callback &&keep)
    {
        if (guarded("Keeping a photo", std::forward<Callback>(keep)))
            return true;
        UINotification::Show(Translator::Translate("[[照片儲存失敗]]"));
        return false;
    }
};
