/**
 * Returns null without reading any state, so nothing appears.
 */
export function FeedbackTriagePanel() {
  return null
}
