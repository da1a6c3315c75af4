/*
 * Posts feedbackSent once its layout has loaded; an open MailDialog then empties its text box.
 */
#include "GameUI/Rank/FeedbackSentNoticeDialog.h"

#include "Data/Messages.h"
#include "Service/Game/Screens.h"

static const Answers<FeedbackSentNoticeDialog> door{screens::feedbackSent};

void FeedbackSentNoticeDialog::onNodeLoaded() { post(messages::feedbackSent); }
