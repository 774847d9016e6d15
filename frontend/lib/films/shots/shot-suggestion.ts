/** What can be read of a shot from its direction. What the text doesn't tell is missing. */
export interface InferredShotSuggestion {
  shotSize?: string
  shotType?: string
  cameraAngle?: string
  lens?: string
  focus?: string
  movement?: string
  movementDetail?: string
  composition?: string
  lighting?: string
  contrast?: string
  mood?: string
  purpose?: string
  endState?: string
  actionTiming?: string
  positiveLocks?: string
  characterDirection?: { entity_id: string; action_note?: string; emotion_note?: string }[]
  /** In seconds. */
  duration?: number
  audioPrompt?: string
}
