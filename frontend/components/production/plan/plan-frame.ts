/**
 * Keeps the plan at 70% of the window's height, within 420 and 720 pixels.
 */
export const planFrameClass =
  'relative h-[clamp(420px,70vh,720px)] overflow-hidden rounded-surface border border-hairline'
