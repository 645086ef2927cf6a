#include "white_frame_effect.h"

COMPONENT(WhiteFrameEffect);
