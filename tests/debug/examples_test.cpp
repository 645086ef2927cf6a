#include "engine/object/kernel.h"
#include "engine/object/loader.h"
#include "foundation/prelude.h"
#include <gtest/gtest.h>

// A designer copies what the READMEs show, so each template there must load word for word.
TEST(Examples, OfTheReadmesLoad) {
    constexpr std::string_view kBegin = "\n```js\n", kEnd = "\n```\n";
    const std::string copy = Files::Saves() + "/example.json";
    size_t shown = 0;
    for (const char* file : {"README.md", "assets/README.md"}) {
        const std::string text = Files::Read(file).value();
        for (size_t at = text.find(kBegin); at != std::string::npos;
             at = text.find(kBegin, at + 1), ++shown) {
            const size_t begin = at + kBegin.size();
            const std::string example = text.substr(begin, text.find(kEnd, begin) - begin);
            ASSERT_TRUE(Files::Write(copy, example));
            try {
                engine::Loader loader(copy, "example");
                loader.MakeTemplate(*engine::Kernel::MakeTemplate("examples", nullptr));
                loader.ReadMore();
                loader.Check();
            } catch (const engine::BadData& bad) {
                ADD_FAILURE() << file << ": " << bad.what() << "\n" << example;
            }
        }
    }
    EXPECT_GE(shown, 4u);
}
