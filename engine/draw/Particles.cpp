/*
 * Plays a shower of particles read from a property list. A timer set up in onEnter advances the
 * living ones, removes those whose life is over and adds new ones at an even rate; draw then shows
 * each as a turned, tinted picture. All state lies in Parts, shared by timer and draw.
 */
#include "draw/Particles.h"

#include "base/Log.h"
#include "files/PropertyList.h"
#include "stage/Rest.h"

#include <numbers>
#include <random>

namespace engine {

namespace {
constexpr float degree = std::numbers::pi_v<float> / 180;

// Glitter must not change the dice: it has its own source of chance.
float chance(float from, float to)
{
    static std::minstd_rand source;
    return std::uniform_real_distribution<float>(from, to)(source);
}

// A list of 10 and 2 picks from 8 to 12. The spread is made positive because the distribution
// needs its lower bound first.
struct Range {
    float mean = 0, spread = 0;
    float pick() const { return chance(mean - spread, mean + spread); }
    static Range of(const Value& list) { return {list[0].toFloat(), std::abs(list[1].toFloat())}; }
};

struct Particle {
    Vec2 position, speed;
    float size, sizeChange; // a second
    float rotation, spin;
    float age, life;
};
} // namespace

struct Particles::Parts {
    RefPtr<Frame> picture;
    int most = 0;
    float seconds = -1;
    Vec2 gravity;
    float drag = 0; // of the air: 1 leaves a third of the speed after a second
    Color4 color, colorEnd;
    bool add = false;
    Range life, speed, angle, size, sizeEnd, spin;

    std::vector<Particle> living;
    float played = 0;
    float owed = 0; // parts of a particle that are due
    bool playing = true;

    void emit(Size area);
    void advance(float seconds, Size area);
};

Particles::Particles()
    : m_parts(std::make_unique<Parts>())
{
    setAnchor({0.5f, 0.5f});
}

// Defined here because Parts is complete only in this file, and unique_ptr needs that to delete
// it.
Particles::~Particles() = default;

RefPtr<Particles> Particles::create(std::string_view propertyList)
{
    const Value list = readPropertyList(propertyList);
    auto picture = frames::named(list["picture"].toText());
    auto particles = picture ? createObject<Particles>() : RefPtr<Particles>();
    if (!particles) {
        log("the particles %.*s or their picture are missing", int(propertyList.size()), propertyList.data());
        return {};
    }
    Parts& parts = *particles->m_parts;
    parts.picture = std::move(picture);
    parts.most = list["count"].toInt();
    // Without an entry the time is negative, which means without end.
    parts.seconds = list["seconds"].toFloat(-1);
    parts.gravity = {list["gravity"][0].toFloat(), list["gravity"][1].toFloat()};
    parts.drag = list["drag"].toFloat();
    parts.color = colorFromText(list["color"].toText()).value_or(Color4());
    // Without an end colour the first one stays for the whole life.
    parts.colorEnd = colorFromText(list["colorEnd"].toText()).value_or(parts.color);
    parts.add = list["add"].toBool();
    parts.life = Range::of(list["life"]);
    parts.speed = Range::of(list["speed"]);
    parts.angle = Range::of(list["angle"]);
    parts.size = Range::of(list["size"]);
    parts.sizeEnd = Range::of(list["sizeEnd"]);
    parts.spin = Range::of(list["spin"]);
    particles->setSize({list["area"][0].toFloat(), list["area"][1].toFloat()});
    return particles;
}

void Particles::restart()
{
    m_parts->living.clear();
    m_parts->played = m_parts->owed = 0;
    m_parts->playing = true;
    changed();
}

// Only the adding ends; advance goes on moving and ageing the living ones.
void Particles::stop() { m_parts->playing = false; }
bool Particles::isPlaying() const { return m_parts->playing; }
int Particles::count() const { return int(m_parts->living.size()); }

void Particles::onEnter()
{
    every("particles", 0, [this](float seconds) {
        if (isResting(*this))
            return;
        // Asked before the step as well, so that the step in which the last one ends is also
        // reported and it vanishes from the picture.
        const bool seen = count() > 0;
        m_parts->advance(seconds, size());
        if (seen || count() > 0)
            changed();
    });
    Node::onEnter();
}

void Particles::Parts::emit(Size area)
{
    // The least life keeps the division for the size change away from zero. From size 20 to 10 in
    // 2 seconds it is -5 a second.
    const float life = std::max(this->life.pick(), 0.05f), size = std::max(this->size.pick(), 0.0f);
    // Angle 0 points along y and 90 along x: sine goes to x and cosine to y.
    const float way = angle.pick() * degree, speed = this->speed.pick();
    living.push_back({{chance(0, area.width), chance(0, area.height)},
        {std::sin(way) * speed, std::cos(way) * speed}, size, (std::max(sizeEnd.pick(), 0.0f) - size) / life,
        spin.mean || spin.spread ? chance(0, 360) : 0, spin.pick(), 0, life});
}

void Particles::Parts::advance(float elapsed, Size area)
{
    for (Particle& particle : living) {
        particle.age += elapsed;
        // The exponential makes the drag independent of the step: two steps of half a second slow
        // as much as one of a whole second. The position below uses the speed already changed.
        particle.speed = particle.speed * std::exp(-drag * elapsed) + gravity * elapsed;
        particle.position = particle.position + particle.speed * elapsed;
        particle.size += particle.sizeChange * elapsed;
        particle.rotation += particle.spin * elapsed;
    }
    // Before the adding, so that the ended ones make room in the same step. It also keeps the age
    // in draw below the whole life.
    std::erase_if(living, [](const Particle& particle) { return particle.age >= particle.life; });
    if (!playing)
        return;
    // Evenly, so that the greatest number is reached when the first ones end, or the shower does.
    const float time = seconds >= 0 ? std::min(seconds, life.mean) : life.mean;
    // With 50 particles, a life of 2 and a step of 0.1 seconds, 2.5 are due: two are added and 0.5
    // is carried to the next step.
    owed += elapsed * float(most) / std::max(time, 0.05f);
    // What is due is used up even when the shower is full, or a backlog would burst out later.
    for (; owed >= 1; --owed)
        if (int(living.size()) < most)
            emit(area);
    played += elapsed;
    playing = seconds < 0 || played < seconds;
}

void Particles::draw(Renderer& renderer, const Transform& stageTransform, float opacity)
{
    const Frame& picture = *m_parts->picture;
    // The picture is one unit wide and as high as its proportions ask, 0.5 for 100 by 50, so a
    // particle's size is its width.
    const float height = picture.size().height / std::max(picture.size().width, 0.001f);
    const Color3 tint = color();
    for (const Particle& particle : m_parts->living) {
        const float age = particle.age / particle.life;
        // Blends by age and then multiplies by the tint; alpha passes 255 there and so stays
        // untinted.
        const auto mix = [&](std::uint8_t from, std::uint8_t to, std::uint8_t tint) {
            return std::uint8_t(std::lerp(float(from), float(to), age) * float(tint) / 255);
        };
        const Color4 &from = m_parts->color, &to = m_parts->colorEnd;
        const Color4 color(mix(from.r, to.r, tint.r), mix(from.g, to.g, tint.g), mix(from.b, to.b, tint.b),
            mix(from.a, to.a, 255));
        // The size is multiplied in here, so one transform both turns and scales.
        const float sine = std::sin(particle.rotation * degree) * particle.size;
        const float cosine = std::cos(particle.rotation * degree) * particle.size;
        const Transform place{cosine, -sine, sine, cosine, particle.position.x, particle.position.y};
        renderer.picture(*picture.texture(), picture.area(), {{-0.5f, -height / 2}, {1, height}},
            stageTransform * place, premultiplied(color, opacity), m_parts->add ? Blend::Add : Blend::Normal,
            isGray());
    }
}

} // namespace engine
