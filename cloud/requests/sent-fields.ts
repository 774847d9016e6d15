import { text } from '@/frontend/lib/language/text'
import { isRecord } from '@/frontend/lib/values/json-record'
import { Refusal } from '../records/refusal'
import { sentText } from '../records/sent-values'
import type { Fields } from '../records/store'
import type { FieldRules } from './family'

/** The service sets these itself, whatever a client sends back. */
const ownFields = new Set(['id', 'universe_id', 'created_at', 'updated_at'])

/** Texts are searched for whatever people have named, and no pattern takes a whole page. */
const names = new Set(['name', 'title', 'label'])
export const longestName = 1000
const tooLong = text('This name is too long. Use at most 1,000 characters.')

/** What of the sent fields is stored. A field that can't be stored is refused with a sentence. */
export function acceptedFields(
  sent: Fields,
  { defaults = {}, examples = {}, required = {} }: FieldRules<Fields>,
): Fields {
  const accepted: Fields = {}
  for (const [name, value] of Object.entries(sent)) {
    if (ownFields.has(name)) continue
    const usual = Object.hasOwn(defaults, name) ? defaults[name] : null
    if (names.has(name) && sentText(value).length > longestName) throw new Refusal(400, tooLong)
    expectAlike(name, value, usual)
    if (Object.hasOwn(examples, name)) expectAlike(name, value, examples[name])
    accepted[name] = value ?? usual
  }
  for (const [name, sentence] of Object.entries(required)) {
    if (Object.hasOwn(accepted, name) && !isText(accepted[name])) throw new Refusal(400, sentence)
  }
  return accepted
}

/** Whoever reads a stored value relies on its type, and on that of all its parts. */
function expectAlike(place: string, value: unknown, example: unknown): void {
  if ((value ?? null) === null || (example ?? null) === null) return
  if (typeName(value) !== typeName(example))
    throw new Refusal(400, `“${place}” must be ${typeName(example)}.`)
  if (isRecord(example)) {
    for (const [name, part] of Object.entries(example))
      expectAlike(`${place}.${name}`, (value as Fields)[name], part)
  }
  if (Array.isArray(example) && example.length > 0) {
    for (const [index, entry] of (value as unknown[]).entries())
      expectAlike(`${place}.${index}`, entry ?? false, example[0])
  }
}

export function newRecordFields(sent: Fields, rules: FieldRules<Fields>): Fields {
  const missing = Object.fromEntries(Object.keys(rules.required ?? {}).map((name) => [name, null]))
  return { ...rules.defaults, ...acceptedFields({ ...missing, ...sent }, rules) }
}

/** A list whose members can be read as records; `sentence` refuses anything else. */
export function sentRecords(value: unknown, sentence: string): Fields[] {
  if (Array.isArray(value) && value.every(isRecord)) return value
  throw new Refusal(400, sentence)
}

const isText = (value: unknown) => typeof value === 'string' && value.trim() !== ''

function typeName(value: unknown): string {
  if (Array.isArray(value)) return 'a list'
  if (typeof value === 'string') return 'a text'
  if (typeof value === 'number') return 'a number'
  return typeof value === 'boolean' ? 'true or false' : 'a record'
}
