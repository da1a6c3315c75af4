#pragma once

#include "controls/TableView.h"
#include "layout/LayoutReader.h"
#include "stage/Layer.h"

#include <array>
#include <map>

// Shows every node kind, style and control in each of the six languages: where the look is judged. Shows any
// other layout too, without its class.
class Gallery : public engine::Layer, public engine::LayoutOwner {
public:
    static engine::RefPtr<Gallery> create(const std::string& layoutName, int language); // 1 to 6

    bool bindMember(std::string_view name, engine::Node* node) override;
    engine::Control::Handler findHandler(std::string_view name) override;
    void keepTimelines(engine::RefPtr<engine::Timelines> timelines) override;
    void layoutLoaded() override;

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

    engine::RefPtr<engine::Timelines> m_timelines;
    std::map<std::string, Texts, std::less<>> m_texts;
    std::map<std::string, engine::Node*, std::less<>> m_nodes;
    int m_language = 1;
    int m_page = 0;
};
