/*
 * Turns a prompt into a question for a model and the model's answer back into prompt values,
 * guided by a table of fields. Merging and clearing read the answer through the same acceptance
 * step, so a value is compared in the form in which it was written. Both return a changed prompt
 * and leave the given one as it is, provided the table's `write` does.
 */
import { isRecord } from '@/frontend/lib/values/json-record'
import type { FillField, FillTable } from './fill-table'

export type FillAnswer = Record<string, unknown>

interface FillRequest<Prompt> {
  prompt: Prompt
  entityType?: string
  /** What the page says about the work at hand. */
  pageContext?: string
}

/** What the model is asked with. */
export function buildAutofillContext<Prompt extends { scene?: string }>(
  { instructions, medium, filledHeading, fields }: FillTable<Prompt>,
  { prompt, entityType, pageContext = '' }: FillRequest<Prompt>,
): string {
  const scene = prompt.scene?.trim()
  const filled = fields
    .filter((field) => !field.isUntold && isFilled(field.read(prompt)))
    .map((field) => `- ${field.name}: ${String(field.read(prompt))}`)
  return [
    instructions,
    '',
    `Subject type: ${entityType || medium}`,
    scene ? `User intent (scene):\n${scene}` : 'User intent (scene): (none provided — infer from context)',
    ...(pageContext.trim() ? ['', 'Additional context:', pageContext.trim()] : []),
    ...(filled.length > 0 ? ['', filledHeading, ...filled] : []),
    '',
    'Return JSON now:',
  ].join('\n')
}

/** Sets only what is still empty: nobody's words are overwritten. */
export function mergeAutofillResult<Prompt>(
  { fields }: FillTable<Prompt>,
  prompt: Prompt,
  answer: FillAnswer,
): Prompt {
  // Each field sees the prompt as the fields before it left it. An unusable answer or a filled
  // field passes it on unchanged.
  return fields.reduce((merged, field) => {
    const value = answeredValue(field, answer)
    return value === undefined || isFilled(field.read(merged)) ? merged : field.write(merged, value)
  }, prompt)
}

/** Empties what still stands there as an earlier answer had it, so that the next one can replace it. */
export function clearPreviousAutofill<Prompt>(
  { fields }: FillTable<Prompt>,
  prompt: Prompt,
  answer: FillAnswer,
): Prompt {
  return fields.reduce((cleared, field) => {
    const value = answeredValue(field, answer)
    // Compared as JSON, so that lists with equal content match although they are different arrays.
    const isUntouched = value !== undefined && JSON.stringify(field.read(cleared)) === JSON.stringify(value)
    return isUntouched ? field.write(cleared) : cleared
  }, prompt)
}

/**
 * Follows the dotted name step by step: `camera.angle` finds `Low` in `{ camera: { angle: 'Low' }
 * }`, and nothing if `camera` is a plain text.
 */
function answeredValue<Prompt>({ name, accept = filledText }: FillField<Prompt>, answer: FillAnswer) {
  return accept(
    name.split('.').reduce<unknown>((value, part) => (isRecord(value) ? value[part] : undefined), answer),
  )
}

/**
 * Gives the trimmed text; blank texts and other types become undefined, which means no answer.
 */
const filledText = (value: unknown) => (typeof value === 'string' && value.trim()) || undefined

/**
 * Anything but a text or a list, a number for instance, counts as empty.
 */
const isFilled = (value: unknown) =>
  Array.isArray(value) ? value.length > 0 : typeof value === 'string' && value.trim() !== ''
