import type { Suggestions } from './direction-options'

/** One field of a structured prompt: how forms ask for it, and what it says in the prompt's text. */
export interface PromptField<Value = unknown> extends Partial<Suggestions> {
  label: string
  description?: string
  /** A line may suggest values; `cards` and whatever else a field needs are drawn by the form. */
  control: 'line' | 'combobox' | 'note' | 'cards' | 'subjects' | 'colors' | 'layout' | 'camera'
  /** Puts the value into words; without it, the value is written as it stands. */
  write?: (value: Value) => string
}

/** In the order in which the fields are written. */
export type PromptFields<Prompt> = {
  readonly [Key in keyof Prompt]-?: PromptField<NonNullable<Prompt[Key]>>
}

/** What one field says, or nothing while it isn't set. Stored prompts may hold null. */
export function writeField<Prompt extends object>(
  fields: PromptFields<Prompt>,
  prompt: Prompt,
  key: keyof Prompt,
): string {
  const value = prompt[key]
  if (value === undefined || value === null || value === '') return ''
  return fields[key].write?.(value) ?? String(value)
}

/** Whether a value, or anything within it, holds something. */
export function isFilled(value: unknown): boolean {
  if (typeof value !== 'object' || value === null) return Boolean(value)
  return Object.values(value).some(isFilled)
}

/** Some suggestions end with the word already: "Neon lighting" needs no other "lighting". */
export const withWords =
  (before: string, after = '') =>
  (value: string) =>
    value.toLowerCase().endsWith(after) ? `${before}${value}` : `${before}${value}${after}`
