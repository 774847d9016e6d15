/*
 * Describes how an image prompt is filled: the instructions, the fields in reading order and what
 * each accepts. The names serve both as keys of the prompt and as paths in the answer, so they
 * have to agree with the schema in the instructions. The scene isn't among the fields, so a fill
 * never writes it.
 */
import type { StructuredImagePrompt } from '../prompts/structured-prompts'
import { cameraField, type FillField, type FillTable, plainField } from './fill-table'

const IMAGE_AUTOFILL_INSTRUCTIONS = `You are a creative director helping fill in a structured image-generation prompt.
Given the user intent (scene), produce concrete, evocative values for the missing fields.

Rules:
- Reply with VALID JSON ONLY — no prose, no markdown fences.
- Each field is a single short phrase (≤6 words) unless otherwise noted.
- \`colorPalette\` is an array of 3–5 hex strings (e.g. "#1a2b3c").
- \`camera.angle\` examples: Eye-level, Low, High, Dutch, Bird's eye, Worm's eye.
- \`camera.lens\` examples: 24mm, 35mm, 50mm, 85mm, 135mm.
- \`camera.distance\` examples: Close-up, Medium shot, Full shot, Wide shot.
- \`camera.fNumber\` examples: f/1.4, f/2.0, f/2.8, f/4.0, f/5.6, f/8.0.
- \`camera.iso\` examples: 100, 400, 800, 1600.
- \`camera.focus\` is a short phrase like "Sharp on subject's face".
- Skip a field by omitting the key when nothing meaningful applies.

Schema:
{ "style": string, "mood": string, "background": string, "lighting": string,
  "effects": string, "composition": string,
  "colorPalette": string[],
  "camera": { "angle": string, "lens": string, "distance": string,
              "fNumber": string, "focus": string, "iso": string } }`

const texts = ['style', 'mood', 'background', 'lighting', 'effects', 'composition'] as const
const cameraParts = ['angle', 'lens', 'distance', 'fNumber', 'focus', 'iso'] as const

/**
 * Keeps the field out of the question only. A value that stands there is still protected when the
 * answer is merged.
 */
const untold = (field: FillField<StructuredImagePrompt>) => ({ ...field, isUntold: true })

export const IMAGE_FILL: FillTable<StructuredImagePrompt> = {
  instructions: IMAGE_AUTOFILL_INSTRUCTIONS,
  medium: 'image',
  filledHeading: 'Already filled (do not contradict):',
  maxTokens: 600,
  fields: [
    ...texts.map((name) => plainField<StructuredImagePrompt>(name)),
    untold({ ...plainField('colorPalette'), accept: firstColors }),
    ...cameraParts.map((part) => untold(cameraField(part))),
  ],
}

/**
 * Sorts out before it cuts, so unusable entries don't use up the five places. With no colour left
 * it gives undefined, which leaves the palette alone; fewer than three are still taken.
 */
function firstColors(answer: unknown) {
  const colors = Array.isArray(answer) ? answer.filter(isHexColor).map((color) => color.trim()) : []
  return colors.length > 0 ? colors.slice(0, 5) : undefined
}

/**
 * `#fff` and ` #1A2B3C ` pass, `red` and `#12` don't. The caller trims what passes here.
 */
const isHexColor = (value: unknown): value is string =>
  typeof value === 'string' && /^#[0-9a-f]{3,8}$/i.test(value.trim())
