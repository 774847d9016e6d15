/*
 * Writes the prompt for changing a film's look while its motion stays, and turns a structured
 * prompt into labelled lines. `buildMotionPreservationPrompt` joins a fixed rule, the wanted
 * changes, the roles of the references and the visual part of the context. The rule and references
 * stay whole, the context is capped, and the intent gets the room that remains.
 * `formatStructuredVisualLines` stands apart and shares nothing with that path but the file.
 */
import type { StructuredVideoPrompt } from '@/frontend/lib/making/prompts/structured-prompts'
import { PROMPT_LIMIT, truncatePromptText } from './prompt-limits'

const rule =
  'Motion preservation: @Video1 is the source of truth for the order and timing of actions, body movement, camera path, framing, and cuts. Keep those intact. Apply only the requested visual changes. If any text or reference conflicts with the source motion or camera, follow @Video1.'

interface MotionPreservation {
  intent: string
  context: string
  imageCount: number
  elementCount: number
}

/** Asks for another look while everything moves as in the source. */
export function buildMotionPreservationPrompt(order: MotionPreservation): string {
  const { intent, context, imageCount, elementCount } = order
  // A count of 0 leaves `false` in the list, which the filter drops, so no sentence speaks of
  // references that were not given.
  const references = [
    imageCount > 0 && `${tokens('Image', imageCount)} guide appearance and visual style only.`,
    elementCount > 0 && `${tokens('Element', elementCount)} guide character or object identity only.`,
  ]
    .filter(Boolean)
    .join(' ')
  const look = extractVisualContext(context)
  const visual = look && `Visual context for style and environment only: ${truncatePromptText(look, 400)}`
  const fixed = [rule, references, visual].filter(Boolean).join('\n\n')
  // The 19 are the 17 characters of "Allowed changes: " and the blank line that joins this part to
  // the others. With 600 fixed characters the intent gets `PROMPT_LIMIT` less 619. A change to
  // that label must change the number too. `Math.max` keeps the limit from going below zero.
  const allowed = truncatePromptText(intent, Math.max(0, PROMPT_LIMIT - fixed.length - 19))
  return [rule, `Allowed changes: ${allowed}`, references, visual].filter(Boolean).join('\n\n')
}

const tokens = (name: string, count: number) =>
  Array.from({ length: count }, (_, index) => `@${name}${index + 1}`).join(', ')

/**
 * Whole words only, so "street" counts but "streets" does not. Neither pattern has the `g` flag,
 * with which `test` would carry its position from one sentence into the next.
 */
const visualWords =
  /\b(visual|style|aesthetic|environment|setting|location|architecture|lighting|palette|colou?r|weather|atmosphere|city|street|interior|exterior|wardrobe|costume|appearance)\b/i
const movingWords =
  /\b(camera|framing|shot|pan|tilt|zoom|chase|pursuit|fight|action|movement|choreography)\b/i

/** The sentences about how things look. Those about movement would compete with the source. */
export function extractVisualContext(text: string): string {
  // The lookbehind leaves the full stop with its sentence. Of "Neon lighting fills the street. The
  // camera crosses the city." only the first stays: the second names a city, but also the camera.
  return text
    .split(/\n|(?<=[.!?])\s+/)
    .map((sentence) => sentence.trim())
    .filter((sentence) => visualWords.test(sentence) && !movingWords.test(sentence))
    .join(' ')
}

export function formatStructuredVisualLines(prompt: StructuredVideoPrompt): string {
  const {
    scene,
    characters = [],
    items = [],
    style,
    mood,
    background,
    lighting,
    colorGrading,
    effects,
  } = prompt
  return [
    scene,
    ...characters.map(({ character, details }) => subjectLine('Character', character, details)),
    ...items.map(({ item, details }) => subjectLine('Item', item, details)),
    style && `Style: ${style}`,
    mood && `Mood: ${mood}`,
    background && `Environment: ${background}`,
    lighting && `Lighting: ${lighting}`,
    colorGrading && `Color: ${colorGrading}`,
    effects && `Visual effects: ${effects}`,
  ]
    .filter(Boolean)
    .join('\n')
}

/**
 * Gives "Item: Lamp, brass" for a name with details, and an empty string when both are empty,
 * which the caller filters out.
 */
function subjectLine(label: string, name: string, details: string) {
  const words = [name, details].filter(Boolean).join(', ')
  return words && `${label}: ${words}`
}
