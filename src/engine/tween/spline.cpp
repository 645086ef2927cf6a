// A centripetal Catmull-Rom curve. The simpler uniform form makes loops where a long stretch follows a short
// one.
#include "engine/tween/spline.h"

namespace engine {

// The length of each stretch between two points is measured in this many steps. Within a step, the speed
// counts as constant.
static constexpr int kSamples = 16;

void Spline::Add(Vec2 point) {
    if (points_.empty() || Distance(points_.back(), point) > 1e-4f)
        points_.push_back(point);
}

void Spline::Measure(bool closed) {
    if (closed && points_.size() > 1 && Distance(points_.front(), points_.back()) <= 1e-4f)
        points_.pop_back();
    closed_ = closed && points_.size() > 2;
    lengths_.assign(1, 0);
    Vec2 last = points_.front();
    for (size_t stretch = 0; stretch < Stretches(); ++stretch)
        for (int i = 1; i <= kSamples; ++i) {
            Vec2 next = Bend(stretch, float(i) / float(kSamples));
            lengths_.push_back(lengths_.back() + Distance(last, next));
            last = next;
        }
}

// Returns a point by its number. An open curve has an extra point before its start and one after its end.
Vec2 Spline::Point(int i) const {
    int n = int(points_.size());
    if (closed_)
        return points_[size_t((i + n) % n)];
    if (i < 0)
        return points_[0] * 2 - points_[1];
    return i < n ? points_[size_t(i)] : points_[size_t(n - 1)] * 2 - points_[size_t(n - 2)];
}

Vec2 Spline::Bend(size_t stretch, float t) const {
    int i = int(stretch);
    Vec2 before = Point(i - 1), from = Point(i), to = Point(i + 1), after = Point(i + 2);
    float w0 = std::sqrt(Distance(before, from)), w1 = std::sqrt(Distance(from, to)),
          w2 = std::sqrt(Distance(to, after));
    Vec2 leave = to - from + ((from - before) / w0 - (to - before) / (w0 + w1)) * w1;
    Vec2 arrive = to - from + ((after - to) / w2 - (after - from) / (w1 + w2)) * w1;
    float rest = 1 - t;
    return (from * (1 + 2 * t) + leave * t) * (rest * rest) + (to * (1 + 2 * rest) - arrive * rest) * (t * t);
}

Vec2 Spline::At(float distance) const {
    if (distance <= 0 || Length() == 0)
        return points_.front();
    if (distance >= Length())
        return closed_ ? points_.front() : points_.back();
    size_t next = size_t(std::upper_bound(lengths_.begin(), lengths_.end(), distance) - lengths_.begin());
    float from = lengths_[next - 1], part = (distance - from) / (lengths_[next] - from);
    size_t stretch = (next - 1) / kSamples, sample = (next - 1) % kSamples;
    return Bend(stretch, (float(sample) + part) / float(kSamples));
}

} // namespace engine
