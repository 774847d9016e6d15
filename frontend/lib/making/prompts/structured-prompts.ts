/**
 * Prompts as records of named fields. Every field may be missing, also in its lists and camera: saved records hold
 * only what was set.
 */

/** One person or object that a prompt names. */
export interface PromptSubject {
  /** Counts only in a list of characters. */
  character: string
  /** Counts only in a list of items. */
  item: string
  details: string
  pose: string
  position: string
}

export interface PromptCamera {
  angle: string
  lens: string
  distance: string
  fNumber: string
  focus: string
  /** Digits only. */
  iso: string
}

export interface StructuredImagePrompt {
  scene?: string
  characters?: PromptSubject[]
  items?: PromptSubject[]
  style?: string
  mood?: string
  composition?: string
  pageLayout?: string
  background?: string
  lighting?: string
  colorPalette?: string[]
  camera?: Partial<PromptCamera>
  effects?: string
}

export interface StructuredVideoPrompt {
  scene?: string
  movement?: string
  secondaryMovement?: string
  pacing?: string
  camera?: Partial<PromptCamera>
  colorGrading?: string
  effects?: string
  framing?: string
  transitions?: string
  shotDuration?: string
  audioNotes?: string
  notes?: string
  style?: string
  mood?: string
  lighting?: string
  background?: string
  activeReferences?: string
  locationMap?: string
  firstFrame?: string
  formatMode?: string
  actionTiming?: string
  acting?: string
  physics?: string
  positiveLocks?: string
  stylePrefix?: string
  cameraMode?: 'settle' | 'kinetic'
  characters?: PromptSubject[]
  items?: PromptSubject[]
}
