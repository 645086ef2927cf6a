/*
 * Checks random functions by drawing so often that the set of results shows exactly what is
 * possible. Drawn collects the distinct results, and the tests compare the set itself or its size.
 */
#include "checks.h"
#include "foundation/random_helper.h"
#include "foundation/range_value.h"
#include <gtest/gtest.h>
#include <set>

namespace random_helper_test {

template <class F> auto Drawn(F draw) {
    std::set<decltype(draw())> seen;
    // Enough draws for the rarest result here: something with a chance of 1 percent comes about 20
    // times, and the chance of missing it is about 2 in a billion.
    for (int i = 0; i < 2000; ++i)
        seen.insert(draw());
    return seen;
}

TEST(RandomHelper, DrawsAllPossibleValuesAndNoOthers) {
    using Ints = std::set<int>;
    EXPECT_EQ(Drawn([] { return RandomHelper::RandomWithProbability(0); }), std::set{false});
    EXPECT_EQ(Drawn([] { return RandomHelper::RandomWithProbability(1); }), (std::set{false, true}));
    EXPECT_EQ(Drawn([] { return RandomHelper::RandomWithProbability(100); }), std::set{true});
    // The first two weights already fill 100 percent, so index 2 is never drawn.
    EXPECT_EQ(Drawn([] { return RandomHelper::RandomWithPercent(std::vector{50, 50, 9}); }), (Ints{0, 1}));
    // The weights cover only 60 percent. The rest gives -1, and a weight of 0 never wins.
    EXPECT_EQ(Drawn([] { return RandomHelper::RandomWithPercent(std::vector{0, 60}); }), (Ints{-1, 1}));
    EXPECT_EQ(Drawn([] { return RangeIntValue{2, 4}.GetRandomValue(); }), (Ints{2, 3, 4}));
}

TEST(RandomHelper, DrawsSeveralAndKeepsPairsTogether) {
    const std::vector numbers{1, 2, 3, 4};
    // With the count first, one element is drawn from the first two of the collection.
    EXPECT_EQ(Drawn([&] { return RandomHelper::RandomInCollection(2, numbers); }), (std::set{1, 2}));
    EXPECT_EQ(Drawn([&] { return RandomHelper::RandomInCollection(numbers, 4, false); }).size(), 24u);
    // Without repeats, 4 of 4 numbers have 4 * 3 * 2 * 1 = 24 orders. With repeats, 2 draws have 4
    // * 4 = 16 results.
    EXPECT_EQ(Drawn([&] { return RandomHelper::RandomInCollection(numbers, 2, true); }).size(), 16u);
    ExpectErrors(1);
    // Five different elements can't come from four, so the result is empty and one error is
    // logged.
    EXPECT_TRUE(RandomHelper::RandomInCollection(numbers, 5, false).empty());

    auto shuffled = [&] {
        std::vector first = numbers, second = numbers;
        RandomHelper::Shuffle(first, second);
        EXPECT_EQ(first, second);
        return first;
    };
    EXPECT_EQ(Drawn(shuffled).size(), 24u);
}

} // namespace random_helper_test
