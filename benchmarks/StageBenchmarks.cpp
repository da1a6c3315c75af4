/*
 * Measures what the stage costs for 10,000 sprites. Moving ones are stepped and visited by a
 * renderer, against a plain loop that computes the same corners; a step of a still stage is held
 * against a step of a moving one. Crowd opens the stage, fills it and draws it once before
 * anything is measured, and closes it when it goes. startOf and wayOf give both sides of the first
 * comparison the same paths.
 */
#include "Comparison.h"

#include "draw/Renderer.h"
#include "draw/Sprite.h"
#include "stage/Stage.h"

#include <cmath>

using namespace engine;

namespace {
constexpr int count = 10'000;
constexpr float pictureSize = 40;

// Rows of 100: sprite 250 is in column 50 of row 2 and starts at {350, 24}.
Vec2 startOf(int i) { return {float(i % 100) * 7, float(i / 100) * 12}; }
// Sprite 250 goes {15, 0}, as 250 % 7 is 5 and 250 % 5 is 0. Multiples of 35 have no way to go.
Vec2 wayOf(int i) { return {float(i % 7) * 3, float(i % 5) * 4}; }

// A stage full of sprites, and a renderer that we can stop before it calls GL.
class Crowd {
public:
    explicit Crowd(bool moving)
    {
        Stage& stage = Stage::get();
        stage.open({.visible = false});
        stage.replace(Scene::create());
        stage.step();
        const auto frame = Frame::create(makeTexture(), {{}, {pictureSize, pictureSize}});
        for (int i = 0; i < count; ++i) {
            auto sprite = Sprite::create(frame);
            sprite->setPosition(startOf(i));
            if (moving)
                sprite->run(action::forever(
                    action::sequence(action::moveBy(1, wayOf(i)), action::moveBy(1, -wayOf(i)))));
            stage.scene()->addChild(sprite);
        }
        // Step and draw once here: a still stage must have nothing left to draw when step() checks
        // it.
        stage.step();
        stage.draw();
    }
    ~Crowd() { Stage::get().close(); }

    static RefPtr<Texture> makeTexture()
    {
        Image image;
        image.width = image.height = int(pictureSize);
        // 40 * 40 * 4 = 6400 bytes of 255, an opaque white square.
        image.pixels.assign(std::size_t(image.width * image.height * 4), 255);
        return Texture::create(std::move(image));
    }
};

void movingSprites(benchmark::State& state)
{
    Crowd crowd(true);
    // Declared after the crowd, so it is destroyed before the stage closes.
    Renderer renderer;
    for (auto _ : state) {
        renderer.begin(Stage::get().designSize(), Stage::get().frameSize()); // drops what was not drawn
        measure(state, [&] {
            Stage::get().step();
            Stage::get().scene()->visit(renderer, {}, 1);
        });
    }
}

// What one would write for this one picture and nothing else.
void plainLoop(benchmark::State& state)
{
    std::vector<Renderer::Vertex> vertices(count * 4);
    std::vector<Vec2> starts, ways;
    for (int i = 0; i < count; ++i) {
        starts.push_back(startOf(i));
        ways.push_back(wayOf(i));
    }
    float time = 0;
    for (auto _ : state)
        measure(state, [&] {
            // One second there and one back, as the sprites' actions do. At 1.5 s the way is 2 -
            // 1.5 = 0.5.
            time = std::fmod(time + Stage::frame, 2.0f);
            const float way = time < 1 ? time : 2 - time;
            for (int i = 0; i < count; ++i) {
                const Vec2 middle = starts[i] + ways[i] * way;
                const float left = middle.x - pictureSize / 2, right = middle.x + pictureSize / 2;
                const float bottom = middle.y - pictureSize / 2, top = middle.y + pictureSize / 2;
                Renderer::Vertex* v = &vertices[std::size_t(i) * 4];
                v[0] = {left, bottom, 0, 1, {}};
                v[1] = {right, bottom, 1, 1, {}};
                v[2] = {left, top, 0, 0, {}};
                v[3] = {right, top, 1, 0, {}};
            }
            // The vertices are not used afterwards; without these two the compiler could leave out
            // the writes.
            benchmark::DoNotOptimize(vertices.data());
            benchmark::ClobberMemory();
        });
}

void step(benchmark::State& state, bool moving)
{
    Crowd crowd(moving);
    for (auto _ : state) {
        measure(state, [] { Stage::get().step(); });
        // Tested outside the measured time, and only for the still stage: the moving one is not
        // drawn here at all.
        if (!moving && Stage::get().draw())
            state.SkipWithError("a still screen is drawn again");
    }
}

const Comparison sprites("10,000 moving sprites / the same vertices in a loop", 25, movingSprites, plainLoop);
const Comparison still(
    "a step of a still screen / one in which all moves", 0.01, [](auto& state) { step(state, false); },
    [](auto& state) { step(state, true); });
} // namespace
