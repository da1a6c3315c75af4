#include "GameUI/Rank/FeedbackSentNoticeDialog.h"

#include "GameUI/Rank/MailDialog.h"
#include "Service/Game/Screens.h"

static const Answers<FeedbackSentNoticeDialog> door{
    screens::feedbackSent, []() -> LayoutLayer* {
        if (auto* form = SceneManager::isNodeAlreadyAdded<MailDialog>())
            form->emptyForm(); // the server has got it
        return SceneManager::open<FeedbackSentNoticeDialog>();
    }};
