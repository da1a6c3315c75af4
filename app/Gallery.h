#pragma once

#include "LibZelkor/ObjectBase/LayoutBase.h"

#include <array>
#include <map>

// Shows every node kind, style and control in each of the six languages: where the look is judged. Shows any
// other layout too, without its class.
class Gallery : public LayoutBase {
public:
    static engine::RefPtr<Gallery> create(const std::string& layoutName, int language); // 1 to 6

    engine::Control::Handler findHandler(std::string_view name) override;
    void layoutLoaded() override;
    void onEnter() override { LayoutBase::onEnter(); }
    void onExit() override { LayoutBase::onExit(); }

private:
    using Texts = std::array<std::string, 6>;

    void setLanguage(int language);
    void readTexts();
    void translate(engine::Node& branch);
    void turnPage(int by);
    void chooseTab(engine::Ref* sender);
    void addList();
    void addMessageField();
    void addEffects();
    void addWidgets();

    std::map<std::string, Texts, std::less<>> m_texts;
    int m_language = 1;
    int m_page = 0;
};
