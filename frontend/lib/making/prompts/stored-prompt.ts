import { isRecord } from '@/frontend/lib/values/json-record'
import { textIn } from '@/frontend/lib/values/stored-values'
import type { LegacyPromptTags } from './legacy-tags'
import type { PromptTemplate } from './prompt-template'

/** A prompt that a person saved. */
export interface UserPrompt extends PromptTemplate {
  /** Holds a prompt from before they were structured, or the workflow node that the prompt belongs to. */
  tags?: LegacyPromptTags & Record<string, string | undefined>
  created_at: string
}

type Read = (stored: unknown) => unknown

/** Every field is a text, but for the parts that are read in a way of their own. */
const readFields =
  (parts: Readonly<Record<string, Read>> = {}): Read =>
  (stored) => {
    if (!isRecord(stored)) return undefined
    const readers = new Map(Object.entries(parts))
    const fields = Object.entries(stored).map(([name, value]) => [name, (readers.get(name) ?? textIn)(value)])
    return Object.fromEntries(fields.filter(([, value]) => value !== undefined))
  }

const readList =
  (readMember: Read): Read =>
  (stored) =>
    Array.isArray(stored) ? stored.map(readMember).filter((member) => member !== undefined) : undefined

/** The fields of a picture or a clip, from any client. */
export const readStructuredPrompt = readFields({
  camera: readFields(),
  characters: readList(readFields()),
  items: readList(readFields()),
  colorPalette: readList(textIn),
})

const readPrompt = readFields({
  tags: readFields(),
  structuredPrompt: readStructuredPrompt,
  structuredVideoPrompt: readStructuredPrompt,
})

/** Not only the editor writes prompts: they may hold null, a number for a text, or a text where a list belongs. */
export const readStoredPrompt = (stored: unknown) =>
  ({ title: '', ...(readPrompt(stored) as Partial<UserPrompt>) }) as UserPrompt
