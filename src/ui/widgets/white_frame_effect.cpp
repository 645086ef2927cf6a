/*
 * Holds only the component's macro, since the behaviour is inline in the header.
 */
#include "ui/widgets/white_frame_effect.h"

COMPONENT(WhiteFrameEffect);
