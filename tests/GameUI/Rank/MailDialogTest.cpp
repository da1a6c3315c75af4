/*
 * Feeds the mail dialog with made-up letters and answers its requests. The dialog is opened first
 * and the list posted after it, as the mails reach it by message; rewards come the same way. The
 * records are shared with the dialog, so a test reads from its own list which mail has been
 * marked. The state of the red dot is checked after leaving.
 */
#include "GameUI/Rank/MailDialog.h"

#include "Data/ArrayBaseNet.h"
#include "Data/MailRewardNet.h"
#include "Data/Messages.h"
#include "GameUI/Rank/MailCell.h"
#include "GameUI/Rank/MailTypes.h"
#include "PeerTest.h"

using testing::HasSubstr;

namespace {

// The id decides some of the rest: odd ones are accepted, mail 1 is from today and mail 5 is four
// days old.
RefPtr<MailNet> mail(int id, int type, bool isDone, const std::string& content)
{
    const auto mail = MailNet::createInstance();
    mail->setId(std::to_string(id));
    mail->setType(type);
    mail->setName("Ravi");
    mail->setHead("AvatarHead_2.png");
    mail->setIsReward(isDone);
    mail->setIsAccept(id % 2);
    mail->setReward("500");
    mail->setRewardType("1");
    mail->setDaysAgo(id - 1);
    mail->setContent(content);
    return mail;
}

class MailDialogTest : public PeerTest {
protected:
    MailDialogTest()
    {
        // m_home is the observer and lives as long as the test, so m_dot holds the last message
        // even when the dialog is gone.
        observe(m_home.get(), messages::updataRed, [this](const std::string& dot) { m_dot = dot; });
    }
    void open(const RecordList<MailNet>& mails, EM_MAIL_TAB tab = Mails)
    {
        ASSERT_TRUE(SceneManager::open<MailDialog>(tab));
        const auto list = ArrayBaseNet<MailNet>::createInstance();
        list->setValue(mails);
        post(messages::initMailnetData, *list);
        step(0.5f);
    }
    void leave()
    {
        step(0.4f);
        tap("onBack");
        step(0.5f);
    }
    // Type 1 answers for one mail, by its id; type 2 answers a claim of all and needs none.
    static void reward(int type, const std::string& mail = "")
    {
        const auto reward = MailRewardNet::createInstance();
        reward->setId(mail);
        reward->setType(type);
        post(messages::mailRewardSuccess, *reward);
    }

    RefPtr<Node> m_home = Node::create();
    std::string m_dot;
};

} // namespace

TEST_F(MailDialogTest, MarksTheMailWhoseRewardHasCome)
{
    const RecordList<MailNet> mails{mail(1, PlayersMail, false, "mailCoins"),
        mail(2, GiftMail, false, "mailWelcome"), mail(3, ChallengeMail, true, "accepted your challenge."),
        mail(4, ChallengeMail, false, "mailChallenge"),
        mail(5, NoticeMail, false, "Snakes & Ladders has new boards. Have fun!")};
    open(mails);
    capture("mail.png");
    tap("claimGiftControl");
    receive(1027);
    EXPECT_THAT(body, HasSubstr(R"("id":"2")"));
    step(0.4f);
    tap("claimCoinsControl"); // while the other one is on its way
    reward(1, "2");
    EXPECT_TRUE(mails[1]->getIsReward());
    EXPECT_FALSE(mails[0]->getIsReward());
    leave();
    EXPECT_EQ(m_dot, "mail_1");

    open(mails);
    tap("claimAllControl");
    receive(1027);
    EXPECT_THAT(body, HasSubstr(R"("type":2)")) << "the press in between was not sent";
    reward(2);
    leave();
    EXPECT_EQ(m_dot, "mail_0");
}

TEST_F(MailDialogTest, KeepsNoMoreRowsThanFitTheScreen)
{
    speak(6);
    for (const int count : {0, 1, 10, 300}) {
        RecordList<MailNet> mails;
        // The types go round as 2, 3, 4, 5, 1, so ten mails show each kind twice.
        for (int i = 1; i <= count; ++i)
            mails.push_back(mail(i, i % 5 + 1, false, i % 2 ? "mailCoins" : "mailWelcome"));
        open(mails);
        int rows = 0;
        const std::function<void(const Node&)> countRows = [&](const Node& node) {
            rows += dynamic_cast<const MailCell*>(&node) != nullptr;
            for (const auto& child : node.children())
                countRows(*child);
        };
        countRows(*Stage::get().scene());
        // The bound is the same for 10 and for 300 mails: cells exist for what fits the screen,
        // not for each record.
        EXPECT_LE(rows, 6);
        EXPECT_EQ(Stage::get().findShown("noMailTextLabel") != nullptr, count == 0);
        capture("mail-tamil-" + std::to_string(count) + ".png");
        leave();
    }
}

TEST_F(MailDialogTest, TheFormIsEmptyOnceTheServerHasIt)
{
    open({}, Feedback);
    capture("feedback.png");
    auto* box = dynamic_cast<EditBox*>(find<Node>("feedbackInputNode")->children().front().get());
    ASSERT_TRUE(box);
    // Blanks alone must send nothing, or the first 1038 to arrive would carry them and not the
    // words below.
    box->setText("  ");
    tap("sendFeedbackControl");
    step(0.4f);
    box->setText(" More snakes! ");
    tap("sendFeedbackControl");
    receive(1038);
    EXPECT_THAT(body, HasSubstr(R"("value":"More snakes!")"));
    // Only the text that is sent loses its outer blanks. The box keeps what was typed until
    // feedbackSent, so a request that fails costs the player nothing.
    EXPECT_EQ(box->text(), " More snakes! ");
    screens::feedbackSent();
    EXPECT_EQ(box->text(), "");
    step(0.5f);
    capture("feedback-sent.png");
}
