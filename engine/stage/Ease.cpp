/*
 * Turns a name into a curve that maps the share of time passed to the share of the way done. The
 * basic curves all start slowly; `in` uses them as they are, `out` turns them round and `inOut`
 * joins both halves. The table in `easeByName` pairs the names with these forms.
 */
#include "stage/Action.h"

#include "base/Log.h"

#include <cmath>
#include <map>
#include <numbers>

namespace engine {

namespace {
constexpr float pi = std::numbers::pi_v<float>;

float even(float f) { return f; }

// The slow start of each curve; its other forms are this one mirrored.
float sine(float f) { return 1 - std::cos(f * pi / 2); }
float quad(float f) { return f * f; }
float cubic(float f) { return f * f * f; }
// Negative while f is below about 0.63, so the motion first backs away: f = 0.5 gives about -0.09.
float back(float f) { return f * f * (2.70158f * f - 1.70158f); }
float elastic(float f)
{
    constexpr float period = 0.3f;
    // The ends are returned as they are, because the formula gives about -0.0005 at 0. In between,
    // the swing doubles with each tenth of the time.
    return f <= 0 || f >= 1 ? f : -std::exp2(10 * (f - 1)) * std::sin((f - 1 - period / 4) * 2 * pi / period);
}
float bounceOut(float f)
{
    constexpr float steepness = 7.5625f;
    // A piece of parabola: used up to `end`, with its lowest value `low` at `middle`.
    struct Arc {
        float end, middle, low;
    };
    // The first arc rises to 1 at f = 1/2.75. The later ones dip to 0.75, 0.9375 and 0.984375 and
    // come back to 1. The order matters, as the first arc whose end lies beyond f is taken.
    for (const Arc arc : {Arc{1 / 2.75f, 0, 0}, Arc{2 / 2.75f, 1.5f / 2.75f, 0.75f},
             Arc{2.5f / 2.75f, 2.25f / 2.75f, 0.9375f}})
        if (f < arc.end)
            return steepness * (f - arc.middle) * (f - arc.middle) + arc.low;
    const float rest = f - 2.625f / 2.75f;
    return steepness * rest * rest + 0.984375f;
}
float bounce(float f) { return 1 - bounceOut(1 - f); }

template <float (*curve)(float)> float in(float f) { return curve(f); }
// For `quad`, f = 0.25 gives 1 - 0.75 * 0.75 = 0.4375, a fast start.
template <float (*curve)(float)> float out(float f) { return 1 - curve(1 - f); }
template <float (*curve)(float)> float inOut(float f)
{
    // Each half runs the curve at double speed over half the way: `quad` gives 0.125 at 0.25 and
    // 0.875 at 0.75.
    return f < 0.5f ? curve(2 * f) / 2 : 1 - curve(2 - 2 * f) / 2;
}
} // namespace

Ease easeByName(std::string_view name)
{
    static const std::map<std::string_view, Ease> eases{
        {"", even},
        {"even", even},
        {"sineIn", in<sine>},
        {"sineOut", out<sine>},
        {"sineInOut", inOut<sine>},
        {"quadIn", in<quad>},
        {"quadOut", out<quad>},
        {"quadInOut", inOut<quad>},
        {"cubicIn", in<cubic>},
        {"cubicOut", out<cubic>},
        {"cubicInOut", inOut<cubic>},
        {"backIn", in<back>},
        {"backOut", out<back>},
        {"backInOut", inOut<back>},
        {"bounceIn", in<bounce>},
        {"bounceOut", out<bounce>},
        {"bounceInOut", inOut<bounce>},
        {"elasticIn", in<elastic>},
        {"elasticOut", out<elastic>},
        {"elasticInOut", inOut<elastic>},
    };
    if (const auto found = eases.find(name); found != eases.end())
        return found->second;
    // A wrong name is logged and the action still runs, at an even pace.
    logFault("unknown ease: " + std::string(name));
    return even;
}

} // namespace engine
