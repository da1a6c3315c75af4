/*
 * Shows a layout in a chosen language and fills its empty nodes with controls that the layout
 * itself cannot name. Once the layout is loaded, the text table is read, the controls are added if
 * there is a place for them, and the language is set last, so that the new controls are translated
 * too. Buttons of the layout reach the language, page and tab methods through findHandler.
 */
#include "Gallery.h"

#include "LibZelkor/Util/MultiColorLabel.h"
#include "controls/Button.h"
#include "controls/EditBox.h"
#include "controls/ScrollBar.h"
#include "controls/TableView.h"
#include "files/Files.h"
#include "files/Json.h"

using namespace engine;

namespace {
// Names of timelines, in the order in which turnPage plays them.
constexpr std::array pages{"TlKit", "TlParts", "TlControls", "TlWidgets"};
// Both the column names in the text table and the numbering: English is 1, Tamil is 6. The count
// must match the size of Texts, which readTexts fills by the same index.
constexpr std::array languages{"English", "Indonesian", "Marathi", "Hindi", "Gujarati", "Tamil"};
constexpr int rows = 30;

void addBar(Node& holder, ScrollView* list)
{
    auto bar = ScrollBar::create(list, "SwitchTank_Nation_2.png", "SwitchButton.png");
    bar->setPosition(0, holder.size().height / 2);
    holder.addChild(bar);
}
} // namespace

RefPtr<Gallery> Gallery::create(const std::string& layoutName, int language)
{
    auto gallery = createObject<Gallery>();
    // 0 becomes 1 and 9 becomes 6, so that m_language - 1 is an index into Texts. It is set before
    // the layout is read because layoutLoaded uses it.
    gallery->m_language = std::clamp(language, 1, int(languages.size())); // 0: the player's choice
    layout::read(layoutName, {}, gallery);
    return gallery;
}

// --- What the layout asks for

Control::Handler Gallery::findHandler(std::string_view name)
{
    // The layout gives each language button its number, 1 to 6, as its tag.
    if (name == "onLanguage")
        return [this](Ref* sender, ControlEvent) { setLanguage(dynamic_cast<Node*>(sender)->tag()); };
    if (name == "onNext")
        return [this](Ref*, ControlEvent) { turnPage(1); };
    if (name == "onTab")
        return [this](Ref* sender, ControlEvent) { chooseTab(sender); };
    // Another layout may ask for handlers that only its own class has; its buttons then do
    // nothing.
    return [](Ref*, ControlEvent) {};
}

void Gallery::layoutLoaded()
{
    // The texts come first, as the table's cells look them up when they are made.
    readTexts();
    if (getNodeFromMap("tableNode")) {
        addList();
        addMessageField();
        addEffects();
        addWidgets();
    }
    setLanguage(m_language);
}

// --- Languages and pages

void Gallery::readTexts()
{
    rapidjson::Document table;
    // Without a readable table m_texts stays empty, and plain labels keep the text of the layout.
    if (!json::parse(table, files::readText("data/LanguageInfo.json")))
        return;
    for (const auto& row : json::member(table, "data")->GetArray())
        for (std::size_t i = 0; i < languages.size(); ++i)
            m_texts[json::getText(row, "nodeName")][i] = json::getText(row, languages[i]);
}

void Gallery::setLanguage(int language)
{
    m_language = language;
    translate(*this);
}

// A label whose name is a key of the table shows the text that stands there.
void Gallery::translate(Node& branch)
{
    // A label whose name is not in the table is left as it is, hence find and not [], which would
    // add an entry.
    if (auto* label = dynamic_cast<Label*>(&branch))
        if (const auto texts = m_texts.find(label->name()); texts != m_texts.end())
            label->setText(texts->second[std::size_t(m_language - 1)]);
    // Here [] does add an entry for an unknown name, and the label gets an empty text. The walk
    // stops at such a label and does not go into its children.
    if (auto* colors = dynamic_cast<MultiColorLabel*>(&branch))
        return colors->setString(m_texts[colors->name()][std::size_t(m_language - 1)]);
    for (const auto& child : branch.children())
        translate(*child);
}

void Gallery::turnPage(int by)
{
    // After the last page comes the first: (3 + 1) % 4 is 0.
    m_page = (m_page + by) % int(pages.size());
    getTimelineManager()->play(pages[std::size_t(m_page)]);
}

void Gallery::chooseTab(Ref* sender)
{
    auto* chosen = dynamic_cast<Button*>(sender);
    // Buttons with the same name under the same parent form one group. The chosen one is disabled
    // and the rest enabled; buttons with other names are left alone.
    for (const auto& node : chosen->parent()->children())
        if (auto* tab = dynamic_cast<Button*>(node.get()); tab && tab->name() == chosen->name())
            tab->setEnabled(tab != chosen);
}

// --- Controls that no layout names

void Gallery::addList()
{
    auto kitSlider = Slider::create("Slider_track.png", "Slider_fill.png", "Slider_thumb.png");
    kitSlider->setSize(getNodeFromMap("sliderNode")->size());
    kitSlider->setAnchor({0, 0});
    kitSlider->setValue(0.64f);
    getNodeFromMap("sliderNode")->addChild(kitSlider);
    auto longList = ScrollView::create(getNodeFromMap("barNode")->size());
    // Three views of content give the bar something to scroll. Only the bar is put on the screen,
    // not this list.
    longList->setContentSize(longList->viewSize() * 3);
    addBar(*getNodeFromMap("barNode"), longList);

    Node& holder = *getNodeFromMap("tableNode");
    const Size row{holder.size().width, 130};
    auto table = TableView::create(holder.size(),
        {
            .count = [] { return rows; },
            .sizeAt = [row](int) { return row; },
            .cellAt =
                [this](TableView* table, int index) {
                    // A cell that has scrolled out of use is taken again if there is one. Only a
                    // new cell needs the row layout, which gets tag 1 so that it can be found
                    // below in either case.
                    auto cell = table->freeCell();
                    if (!cell) {
                        cell = TableCell::create();
                        cell->addChild(layout::read("GalleryRow"), 0, 1);
                    }
                    // Set on each call, since a reused cell still shows the head of its former
                    // row. Row 0 shows AvatarHead_1.png.
                    for (const auto& node : cell->child(1)->children())
                        if (auto* head = dynamic_cast<Sprite*>(node.get());
                            head && head->name() == "headSprite")
                            head->setFrame("AvatarHead_" + std::to_string(index + 1) + ".png");
                    // setLanguage reaches only the cells that hang in the tree at that moment, so
                    // a cell takes the current language whenever it is filled.
                    translate(*cell);
                    return cell;
                },
            .touched = {},
        });
    holder.addChild(table);

    addBar(*getNodeFromMap("tableBarNode"), table);
}

void Gallery::addMessageField()
{
    Node& holder = *getNodeFromMap("messageNode");
    auto box = EditBox::create(holder.size(), NineSlice::create("AllPurpose_Blank.png"));
    box->setName("message");
    box->setAnchor({0, 0});
    box->setFont("Fonts/Dirty Headline.ttf", 30);
    box->setPlaceholderFont("Fonts/Dirty Headline.ttf", 30);
    box->setPlaceholder("Type a message");
    holder.addChild(box);
}
