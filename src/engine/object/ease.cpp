// Each family is written only once, for "In". "Out" and "InOut" are mirrored from it.
#include "engine/object/ease.h"

namespace engine {

// The last bounces of a ball, played backwards: each is half as long and a quarter as high as the next.
static double Bounce(double t) {
    // The arch around the end of the move comes first. It is centred on t = 1 with half its width
    // beyond, so x is 0 there and the result is exactly the full height.
    double start = -4.0 / 11, width = 8.0 / 11, height = 1;
    // The widths 8/11, 4/11, 2/11 and 1/11 sum to 15/11 from -4/11, so the arches reach 1 - t = 1
    // after three halvings.
    while (1 - t > start + width) {
        start += width;
        width /= 2;
        height /= 4;
    }
    double x = 2 * (1 - t - start) / width - 1;
    return height * (1 - x * x);
}

// The families of Ease, in the same order.
enum Family { Sine, Quad, Cubic, Quart, Quint, Expo, Circ, Elastic, Back, BouncingBall };

static double In(Family family, double t) {
    switch (family) {
    case Sine:
        return 1 - std::cos(t * kPi / 2);
    case Quad:
        return t * t;
    case Cubic:
        return t * t * t;
    case Quart:
        return t * t * t * t;
    case Quint:
        return t * t * t * t * t;
    case Expo:
        // 2^10 - 1 is 1023, so this runs from exactly 0 to 1.
        return (std::exp2(10 * t) - 1) / 1023;
    case Circ:
        return 1 - std::sqrt(1 - t * t);
    case Elastic:
        // At t = 0 this is about -0.0005 instead of 0, which Eased hides by answering the ends
        // itself.
        return std::exp2(10 * (t - 1)) * std::cos((1 - t) * 2 * kPi / 0.3);
    case Back:
        // Negative until t = 1.7 / 2.7, about 0.63, with a dip to about -0.1 near t = 0.42.
        return t * t * (2.7 * t - 1.7);
    case BouncingBall:
        return Bounce(t);
    }
    return t;
}

double Eased(Ease ease, double t) {
    if (t <= 0)
        return 0;
    if (t >= 1)
        return 1;
    if (ease == Ease::Linear)
        return t;
    // Relies on each family standing in Ease as In, Out, InOut, in the order of Family. OutQuad is
    // 4 after InSine: 4 / 3 gives Quad, 4 % 3 gives Out.
    int curve = int(ease == Ease::Default ? Ease::OutQuad : ease) - int(Ease::InSine);
    Family family = Family(curve / 3);
    int side = curve % 3;
    if (side == 0)
        return In(family, t);
    if (side == 1)
        return 1 - In(family, 1 - t);
    return t < 0.5 ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2;
}

float Curve::At(float time) const {
    static const std::vector<Key> kSmooth{{0, 0, 0, 0}, {1, 1, 0, 0}};
    const std::vector<Key>& keys = keys_.empty() ? kSmooth : keys_;
    if (time <= keys.front().time)
        return keys.front().value;
    // The time is past the first key, so `right` can't be the first key and right[-1] exists.
    auto right =
        std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Key& k) { return t < k.time; });
    if (right == keys.end())
        return keys.back().value;
    const Key &a = right[-1], &b = *right;
    // Slopes are per unit of time, so `width` scales them to this segment. With flat keys (0, 0)
    // and (2, 4), time 1 gives t = 0.5 and the value 0.25 * 4 * 2 = 2.
    float width = b.time - a.time, t = (time - a.time) / width, rest = 1 - t;
    return rest * rest * (a.value * (1 + 2 * t) + a.out * width * t) +
           t * t * (b.value * (1 + 2 * rest) - b.in * width * rest);
}

void Read(const Data& from, Curve& to) {
    std::vector<Curve::Key> keys(from.Count());
    for (size_t i = 0; i < keys.size(); ++i) {
        Data key = from.At(i);
        if (key.Count() != 2 && key.Count() != 4)
            key.Fail("a key is [time, value] or [time, value, in, out]");
        float* parts[] = {&keys[i].time, &keys[i].value, &keys[i].in, &keys[i].out};
        for (size_t part = 0; part < key.Count(); ++part)
            *parts[part] = float(key.At(part).AsNumber());
        // Equal times are refused too, which keeps `width` in Curve::At above zero.
        if (i && keys[i].time <= keys[i - 1].time)
            key.Fail("the times of a curve's keys must grow");
    }
    to = Curve(std::move(keys));
}

} // namespace engine
