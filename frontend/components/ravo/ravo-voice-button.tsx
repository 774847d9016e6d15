/** Begins and ends a live talk with Ravo. */
export function RavoVoiceButton() {
  return null
}
