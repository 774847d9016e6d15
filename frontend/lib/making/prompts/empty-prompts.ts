/*
 * Builds blank prompts and subjects for forms to fill. Each call makes new objects, so editing one
 * prompt never changes another.
 */
import type {
  PromptCamera,
  PromptSubject,
  StructuredImagePrompt,
  StructuredVideoPrompt,
} from './structured-prompts'

export const createPromptSubject = (): PromptSubject => ({
  character: '',
  item: '',
  details: '',
  pose: '',
  position: '',
})

const emptyCamera = (): PromptCamera => ({
  angle: '',
  lens: '',
  distance: '',
  fNumber: '',
  focus: '',
  iso: '',
})

/**
 * `item` gets items alone, `place` neither list, and other types, such as an empty one, just
 * characters.
 */
const withBothSubjects = ['character', 'scene', 'universe', 'movie', 'book']

/** An empty record with the subjects that a picture of this kind usually shows. */
export function defaultStructuredImagePrompt(entityType = ''): StructuredImagePrompt {
  const hasItems = entityType === 'item' || withBothSubjects.includes(entityType)
  const hasCharacters = entityType !== 'item' && entityType !== 'place'
  // Spreading `false` adds nothing, so a list that doesn't apply is absent rather than empty.
  return {
    scene: '',
    style: '',
    mood: '',
    background: '',
    lighting: '',
    effects: '',
    colorPalette: [],
    camera: emptyCamera(),
    ...(hasCharacters && { characters: [createPromptSubject()] }),
    ...(hasItems && { items: [createPromptSubject()] }),
  }
}

export const defaultStructuredVideoPrompt = (): StructuredVideoPrompt => ({
  scene: '',
  movement: '',
  secondaryMovement: '',
  pacing: '',
  camera: emptyCamera(),
  colorGrading: '',
  effects: '',
  framing: '',
})
