/*
 * Lays a picture over the scene that names the goods and hands one word back to the caller. The
 * layout's handlers and the Back key both end in answer().
 */
#include "StoreStandIn.h"

#include "stage/Stage.h"
#include "text/Label.h"

void StoreStandIn::ask(const std::string& goods, Answer onAnswer)
{
    constexpr int aboveAll = 100;
    auto store = createObject<StoreStandIn>();
    store->m_onAnswer = std::move(onAnswer);
    layout::read("StoreStandIn", {}, store);
    dynamic_cast<Label*>(store->getNodeFromMap("goodsLabel"))->setText(goods);
    store->addTouchEventListener();
    store->setSwallow(true);
    store->setHearsKeys(true);
    Stage::get().scene()->addChild(store, aboveAll);
}

Control::Handler StoreStandIn::findHandler(std::string_view name)
{
    return [this, word = std::string(name)](Ref*, ControlEvent) { answer(word); };
}

bool StoreStandIn::onKeyReleased(Key key)
{
    if (key == Key::Back)
        answer("cancelled");
    return true;
}

void StoreStandIn::answer(const std::string& word)
{
    // Keeps the object alive when removeFromParent() lets go of it. The exchange empties
    // m_onAnswer, so a second press tells nothing.
    const RefPtr<StoreStandIn> self(this);
    if (const auto tell = std::exchange(m_onAnswer, {})) {
        removeFromParent();
        tell(word);
    }
}
