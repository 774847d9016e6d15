/*
 * Turns a clip's prompt into text of one of two shapes: a run of sentences, or blocks below
 * headings with a blank line between them. `hasVideoDirectingFields` decides which. Both shapes
 * get their wording from `VIDEO_PROMPT_FIELDS` through `written`, which drops fields that say
 * nothing. `writeSections` takes its order as an argument, so it can write other selections of
 * fields as well.
 */
import { joinSentences } from './prompt-clause'
import { isFilled, writeField } from './prompt-field'
import type { StructuredVideoPrompt } from './structured-prompts'
import { VIDEO_PROMPT_FIELDS } from './video-fields'

type FieldName = keyof StructuredVideoPrompt

/** In sections once the prompt directs more than picture and movement. Not all of it: `videoPromptText` is whole. */
export function composeStructuredVideoPrompt(prompt: StructuredVideoPrompt): string {
  return hasVideoDirectingFields(prompt) ? composeDirectedVideoPrompt(prompt) : composeVideoPrompt(prompt)
}

/**
 * One filled field of these is enough for sections. Mood, lighting and style aren't among them,
 * and the running sentences skip all three.
 */
const directingFields: readonly FieldName[] = [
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
  'cameraMode',
]

export function hasVideoDirectingFields(prompt: StructuredVideoPrompt): boolean {
  return directingFields.some((name) => isFilled(trimmed(prompt[name])))
}

export function composeVideoPrompt(prompt: StructuredVideoPrompt): string {
  const { effects } = prompt
  // "Effects: " is added here because the field writes its bare text, which in sections stands
  // below an EFFECTS heading.
  return joinSentences([
    ...written(prompt, 'scene', 'movement', 'secondaryMovement', 'pacing', 'camera', 'colorGrading'),
    effects ? `Effects: ${effects}` : '',
    ...written(prompt, 'framing'),
  ])
}

/** The fields below each heading, one a line. */
export type PromptSections = readonly [heading: string, ...FieldName[]][]

/**
 * Rows and the names within them are in output order. An empty heading prints the words alone.
 */
const sections: PromptSections = [
  ['SCENE CONTEXT', 'scene'],
  ['', 'activeReferences'],
  ['LOCATION MAP', 'locationMap'],
  ['FIRST FRAME', 'firstFrame'],
  ['FORMAT MODE', 'formatMode'],
  ['CAMERA', 'cameraMode', 'movement', 'secondaryMovement', 'pacing', 'camera', 'framing', 'shotDuration'],
  ['ACTING', 'acting'],
  ['ACTION TIMING', 'actionTiming'],
  ['PHYSICS', 'physics'],
  ['LIGHTING', 'lighting', 'mood', 'colorGrading'],
  ['AUDIO', 'audioNotes'],
  ['POSITIVE LOCKS', 'positiveLocks'],
  ['EFFECTS', 'effects'],
  ['NOTES', 'notes'],
  ['STYLE', 'style'],
  ['BACKGROUND', 'background'],
  ['STYLE PREFIX', 'stylePrefix'],
]

export const composeDirectedVideoPrompt = (prompt: StructuredVideoPrompt) => writeSections(prompt, sections)

export function writeSections(prompt: StructuredVideoPrompt, order: PromptSections): string {
  // Trims a copy, so the caller's prompt keeps its spaces.
  const words = Object.fromEntries(Object.entries(prompt).map(([name, value]) => [name, trimmed(value)]))
  return order
    .map(([heading, ...names]) => section(heading, written(words, ...names).join('\n')))
    .filter(Boolean)
    .join('\n\n')
}

const written = (prompt: StructuredVideoPrompt, ...names: FieldName[]) =>
  names.map((name) => writeField(VIDEO_PROMPT_FIELDS, prompt, name)).filter(Boolean)

/** The camera and the subjects are no texts. */
const trimmed = (value: unknown) => (typeof value === 'string' ? value.trim() : value)

/** A text that brings its heading along keeps it. */
function section(heading: string, words: string) {
  // "Style of old posters style" starts with STYLE in capitals, so no heading is put above it.
  return !heading || !words || words.toUpperCase().startsWith(heading) ? words : `${heading}\n${words}`
}
