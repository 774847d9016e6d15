/*
 * Describes how a video prompt is filled, with people and objects first, then the plain texts and
 * two camera values. The prompt keeps people and objects as lists of subjects while the model
 * deals in one text each, so those two fields convert in both directions. Unlike a plain field,
 * they never show the raw list to the code that merges.
 */
import type { StructuredVideoPrompt } from '../prompts/structured-prompts'
import { subjectsToText, textToSubjects } from '../prompts/video-subjects'
import { cameraField, type FillField, type FillTable, plainField } from './fill-table'

const VIDEO_AUTOFILL_SYSTEM_PROMPT = `You are a cinematic director filling a structured video-generation prompt.
Given the user intent (scene / creative direction), produce concrete values for missing Look & camera fields.

Rules:
- Reply with VALID JSON ONLY — no prose, no markdown fences.
- Each field is a short phrase (≤12 words) unless otherwise noted.
- \`characters\` and \`items\` may be slightly longer (≤20 words) when describing wardrobe/action.
- \`camera.angle\` examples: Eye-level, Low, High, Dutch, Bird's eye.
- \`camera.distance\` examples: Close-up, Medium shot, Full shot, Wide shot.
- Skip a field by omitting the key when nothing meaningful applies.
- Do NOT invent director blocks (GEO, acting timing, style prefix).

Schema:
{ "characters": string, "items": string, "style": string, "mood": string,
  "colorGrading": string, "background": string, "lighting": string,
  "effects": string, "movement": string, "secondaryMovement": string,
  "pacing": string, "audioNotes": string,
  "camera": { "angle": string, "distance": string } }`

/**
 * Each name must be a key of the prompt and stand in the schema above, since it is used for both.
 */
const VIDEO_AUTOFILL_FIELDS = [
  'style',
  'mood',
  'colorGrading',
  'background',
  'lighting',
  'effects',
  'movement',
  'secondaryMovement',
  'pacing',
  'audioNotes',
] as const

export const VIDEO_FILL: FillTable<StructuredVideoPrompt> = {
  instructions: VIDEO_AUTOFILL_SYSTEM_PROMPT,
  medium: 'video',
  filledHeading: 'Already filled (do not change these):',
  maxTokens: 700,
  fields: [
    subjectField('characters', 'character'),
    subjectField('items', 'item'),
    ...VIDEO_AUTOFILL_FIELDS.map((name) => plainField<StructuredVideoPrompt>(name)),
    cameraField('angle'),
    cameraField('distance'),
  ],
}

/**
 * `list` is where the subjects stand in the prompt and in the answer; `name` tells the conversion
 * which kind they are.
 */
function subjectField(
  list: 'characters' | 'items',
  name: 'character' | 'item',
): FillField<StructuredVideoPrompt> {
  return {
    name: list,
    // Whether the field is filled, and whether it still holds the last answer, is judged by this
    // text and not by the subjects.
    read: (prompt) => subjectsToText(prompt[list], name),
    // `A lantern` becomes one subject with that text as its details. When the field is cleared no
    // value comes, and an empty text is converted instead.
    write: (prompt, value) => ({ ...prompt, [list]: textToSubjects(typeof value === 'string' ? value : '') }),
  }
}
