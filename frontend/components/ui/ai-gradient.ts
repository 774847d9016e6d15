/** The colours that mark what the assistant makes; each list ends where it began, so a circle has no seam. */
export const aiGradientStops = '#ff8dd0 0%, #b88ae8 25%, #8de5ff 50%, #ffa366 75%, #ff8dd0 100%'

export const aiGradientStopsAlt =
  '#b67aff 0%, #688dff 18%, #4dcfff 36%, #8f82ff 54%, #de65ff 72%, #ff70c9 86%, #b67aff 100%'

export const aiConicGradient = `conic-gradient(from 0deg, ${aiGradientStops})`
