/*
 * Turns a structured video prompt into text in one of two forms. A prompt with a camera mode or
 * any filled directing field is written as headed sections parted by blank lines. Any other prompt
 * becomes one line of pieces joined by full stops. Both forms leave out empty fields.
 */
import { cameraClause } from './camera-clause'
import type { StructuredVideoPrompt } from './structured-prompts'

/** The text that a clip model is asked with: in sections once the prompt directs more than picture and movement. */
export function composeStructuredVideoPrompt(prompt: StructuredVideoPrompt): string {
  return hasVideoDirectingFields(prompt) ? composeDirectedVideoPrompt(prompt) : composeVideoPrompt(prompt)
}

/**
 * Filling one of these is enough to switch the whole prompt to sections. Blanks alone don't count.
 */
const directingFields = [
  'audioNotes',
  'activeReferences',
  'locationMap',
  'firstFrame',
  'formatMode',
  'actionTiming',
  'acting',
  'physics',
  'positiveLocks',
  'stylePrefix',
] as const

export function hasVideoDirectingFields(prompt: StructuredVideoPrompt): boolean {
  return Boolean(prompt.cameraMode) || directingFields.some((field) => prompt[field]?.trim())
}

/**
 * Words only the fields taken out here. `lighting`, `mood` and `notes`, for instance, are written
 * only in the sectioned form.
 */
export function composeVideoPrompt(prompt: StructuredVideoPrompt): string {
  const { scene, movement, secondaryMovement, pacing, camera, colorGrading, effects, framing } = prompt
  return [
    scene,
    movement && `${movement} camera movement`,
    secondaryMovement && `Secondary: ${secondaryMovement}`,
    pacing && `Pacing: ${pacing}`,
    cameraClause(camera),
    colorGrading && `${colorGrading} color grade`,
    effects && `Effects: ${effects}`,
    framing && `Framing: ${framing}`,
  ]
    .filter(Boolean)
    .join('. ')
}

/**
 * A mode without an entry here adds no line, though it still brings about the sectioned form.
 */
const cameraModes = new Map([
  ['settle', 'SETTLE — calm breathing handheld, hold framing.'],
  ['kinetic', 'KINETIC — motivated restless camera.'],
])

export function composeDirectedVideoPrompt(prompt: StructuredVideoPrompt): string {
  // The two camera fields are split off because they are worded in their own way. `line` takes the
  // remaining text fields, and its type shuts out the lists of characters and items.
  const { cameraMode, camera, ...texts } = prompt
  /** The field's own words within others, or nothing. */
  const line = (field: Exclude<keyof typeof texts, 'characters' | 'items'>, before = '', after = '') => {
    // The surrounding words are added only to a filled field: "slow pan " with the movement's
    // ending gives "slow pan camera movement", while a blank field gives an empty string that is
    // filtered out later.
    const words = texts[field]?.trim()
    return words && `${before}${words}${after}`
  }
  const cameraLines = [
    cameraModes.get(cameraMode ?? ''),
    line('movement', '', ' camera movement'),
    line('secondaryMovement', 'Secondary: '),
    line('pacing', 'Pacing: '),
    cameraClause(camera),
    line('framing', 'Framing: '),
    line('shotDuration', 'Duration: '),
  ]
  const lightLines = [line('lighting'), line('mood', '', ' mood'), line('colorGrading', '', ' color grade')]
  // The order of the entries is the order of the sections. The active references go in without a
  // heading.
  return [
    section('SCENE CONTEXT', line('scene')),
    line('activeReferences'),
    section('LOCATION MAP', line('locationMap')),
    section('FIRST FRAME', line('firstFrame')),
    section('FORMAT MODE', line('formatMode')),
    section('CAMERA', joinLines(cameraLines)),
    section('ACTING', line('acting')),
    section('ACTION TIMING', line('actionTiming')),
    section('PHYSICS', line('physics')),
    section('LIGHTING', joinLines(lightLines)),
    section('AUDIO', line('audioNotes')),
    section('POSITIVE LOCKS', line('positiveLocks')),
    section('EFFECTS', line('effects')),
    section('NOTES', line('notes')),
    section('STYLE', line('style', '', ' style')),
    section('BACKGROUND', line('background')),
    section('STYLE PREFIX', line('stylePrefix')),
  ]
    .filter(Boolean)
    .join('\n\n')
}

const joinLines = (lines: (string | undefined)[]) => lines.filter(Boolean).join('\n')

/** A text that brings its heading along keeps it. */
function section(heading: string, text = '') {
  // An empty text comes back empty, so its heading disappears with it. The comparison ignores the
  // case of the text: "Camera: slow push" under `CAMERA` gets no second heading.
  if (!text || text.toUpperCase().startsWith(heading)) return text
  return `${heading}\n${text}`
}
