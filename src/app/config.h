#pragma once

// Switches that are fixed when the game is built.
struct Config {
    static constexpr bool IsAdsEnable = false; // read by DisableWhen and DisableButtonWhen
};
