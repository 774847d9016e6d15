import type { OrbitControls } from 'three/addons/controls/OrbitControls.js'

/** While a view has the focus, the arrow keys move it, and turn it as long as Shift is held. */
export function leadByKeys(controls: OrbitControls, view: HTMLElement) {
  view.addEventListener('keydown', ({ key }) => {
    // As a drag does: the view may have to find first what it turns around.
    if (controls.enabled && key.startsWith('Arrow')) controls.dispatchEvent({ type: 'start' })
  })
  controls.listenToKeyEvents(view)
  controls.keyRotateSpeed = 6
}
