/*
 * Numbers the kinds of mail that the list tells apart.
 */
#pragma once

enum EM_MAIL_TYPE { PlayersMail = 1, GiftMail = 2, ChallengeMail = 3, NoticeMail = 5 };
