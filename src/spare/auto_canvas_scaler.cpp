/*
 * Samples the curve at the camera's aspect repeatedly, skipping rounds without a canvas or camera.
 */
#include "spare/auto_canvas_scaler.h"

COMPONENT(AutoCanvasScaler);

Routine AutoCanvasScaler::Follow() {
    for (;; co_await Seconds(updateRate))
        if (Ref<Canvas> canvas = Get<Canvas>(); canvas && Camera::Main())
            canvas->match = curve.At(Camera::Main()->Aspect());
}
