/*
 * Cuts each js block out of the assets readme, writes it to a scratch file and runs the loader
 * over it as a template, so an example that no longer loads fails the test and is quoted in the
 * message.
 */
#include "engine/object/kernel.h"
#include "engine/object/loader.h"
#include "foundation/prelude.h"
#include <gtest/gtest.h>

// Designers copy the examples of assets/README.md, so each template there must load as it is.
// tests/pilot/recipes tests docs/recipes.md.
TEST(Examples, InTheAssetsReadmeLoad) {
    constexpr std::string_view kBegin = "\n```js\n", kEnd = "\n```\n";
    const std::string copy = Files::Saves() + "/example.json", text = Files::Read("assets/README.md").value();
    size_t shown = 0;
    for (size_t at = text.find(kBegin); at != std::string::npos; at = text.find(kBegin, at + 1), ++shown) {
        const size_t begin = at + kBegin.size();
        const std::string example = text.substr(begin, text.find(kEnd, begin) - begin);
        ASSERT_TRUE(Files::Write(copy, example));
        try {
            engine::Loader loader(copy, "example");
            loader.MakeTemplate(*engine::Kernel::MakeTemplate("examples", nullptr));
            loader.ReadMore();
            loader.Check();
        } catch (const engine::BadData& bad) {
            ADD_FAILURE() << bad.what() << "\n" << example;
        }
    }
    // A readme whose fences no longer match would give no examples and pass, so the number found
    // is checked too.
    EXPECT_GE(shown, 2u);
}
