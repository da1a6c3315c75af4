#pragma once

#include "base/Ref.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace engine {

// The named movements of one layout file. One runs at a time; a new one replaces it without a report.
class Timelines : public Ref {
public:
    Timelines();
    ~Timelines() override;

    bool has(std::string_view name) const;
    float length(std::string_view name) const;
    void play(std::string_view name); // an unknown name does nothing; the first keys apply at once
    void stop();
    const std::string& running() const; // "" when none runs
    const std::string& lastEnded() const;
    // Once per run, with the last keys in place. May start another, remove the layer or replace the scene.
    void onEnd(std::function<void(const std::string& name)> handler);

    struct Parts;
    Parts& parts() { return *m_parts; }

private:
    void advance(float seconds);

    std::unique_ptr<Parts> m_parts;
};

} // namespace engine
