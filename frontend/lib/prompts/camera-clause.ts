/*
 * Words the camera settings of a prompt, leaving out empty ones: angle "Low" with iso "100" gives
 * "Shot with Low angle, ISO 100".
 */
import type { PromptCamera } from './structured-prompts'

/** "Shot with Low angle, 35mm lens …", or nothing. */
export function cameraClause(camera: Partial<PromptCamera> = {}): string {
  const { angle, lens, distance, fNumber, focus, iso } = camera
  const parts = [
    angle && `${angle} angle`,
    lens && `${lens} lens`,
    distance && `${distance} distance`,
    fNumber,
    focus,
    iso && `ISO ${iso}`,
  ].filter(Boolean)
  return parts.length > 0 ? `Shot with ${parts.join(', ')}` : ''
}
