/*
 * Checks how long things from the factories live: an animation outlasts its data, a pooled sprite
 * has one user at a time, and a name leads to a node only while that node is alive. The factories
 * are singletons, so whatever stays in them can reach the next test.
 */
#include "GameTest.h"

#include "GameUI/BaseLayer/EffectSprite.h"
#include "GameUI/SelectLayer/MultiSelectDialog.h"
#include "LibZelkor/Factory/ClassFactory.h"
#include "LibZelkor/Factory/LoadingResHelper.h"
#include "LibZelkor/Factory/MyPoolManager.h"
#include "LibZelkor/Factory/SpriteFactory.h"

using FactoryTest = GameTest;

TEST_F(FactoryTest, AnimationsLiveOnWithoutTheirDataAndLeaveTheirClockWhenTheyDie)
{
    auto* files = LoadingResHelper::getInstance();
    auto* sprites = SpriteFactory::getInstance();
    EXPECT_FALSE(files->loadBonesAtlasData("armature/effect/nothing"));
    EXPECT_FALSE(sprites->getArmatureDisplay("nothing", "wait_1"));

    ASSERT_TRUE(files->loadBonesAtlasData("armature/effect/jinbisg"));
    auto glint = sprites->getArmatureDisplay("jinbisg", "wait_1");
    ASSERT_TRUE(glint);
    // From here on no new display can be made, while the one already made has to keep playing.
    files->removeBonesAtlasData("armature/effect/jinbisg");
    EXPECT_FALSE(sprites->getArmatureDisplay("jinbisg", "wait_1"));
    add(glint);
    step(0.1f);
    EXPECT_TRUE(glint->isPlaying());
    glint->removeFromParent();
    // Drops the last reference held here. A clock that still knew the animation would touch a dead
    // object in the next step.
    glint = {};
    step(0.1f); // the clock goes on without it
    EXPECT_TRUE(files->loadBonesAtlasData("armature/effect/jinbisg"));
}

TEST_F(FactoryTest, ReturnedSpritesAreHandedOutAgainToOneUserEach)
{
    const auto first = EffectSprite::create(FootprintEffect);
    ASSERT_TRUE(first);
    add(first);
    first->toDestroy();
    // Returned twice on purpose: if the pool kept it twice, both calls below would hand out the
    // same sprite.
    first->toDestroy();
    EXPECT_EQ(EffectSprite::create(FootprintEffect), first);
    EXPECT_NE(EffectSprite::create(FootprintEffect), first);
    MyPoolManager::getInstance()->clean();
}

TEST_F(FactoryTest, ANameLeadsToTheLatestLivingNode)
{
    auto* names = ClassFactory::getInstance();
    auto old = Node::create(), next = Node::create();
    names->registObjectName("Screen", "button", old);
    names->registObjectName("Screen", "button", next);
    // The older node dies after its name has passed to the next one, and must not take the entry
    // with it.
    old = {};
    EXPECT_EQ(names->getObjectByName("Screen", "button"), next.get());
    next = {};
    EXPECT_FALSE(names->getObjectByName("Screen", "button"));

    auto screen = MultiSelectDialog::createInstance(Ludo);
    // The same with real dialogs, where the successor is built while the first one still lives.
    const auto successor = MultiSelectDialog::createInstance(Ludo);
    screen = {};
    EXPECT_TRUE(names->getObjectByName("LocalMultiChooseDialog", "loadGameControl"));
    EXPECT_FALSE(names->getObjectByName("Nowhere", "button"));
}
