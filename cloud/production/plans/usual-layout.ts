/** How much there usually is in a scene or a chapter that isn't laid out yet. */
export const usually = { pages: 4, panels: 12 }
