import { isRecord } from '@/frontend/lib/values/json-record'
import { Refusal } from '../records/refusal'
import type { Fields } from '../records/store'
import type { FieldRules } from './family'

/** The service sets these itself, whatever a client sends back. */
const ownFields = new Set(['id', 'universe_id', 'created_at', 'updated_at'])

/** What of the sent fields is stored. A field that can't be stored is refused with a sentence. */
export function acceptedFields(
  sent: Fields,
  { defaults = {}, examples = {}, required = {} }: FieldRules<Fields>,
): Fields {
  const accepted: Fields = {}
  for (const [name, value] of Object.entries(sent)) {
    if (ownFields.has(name)) continue
    const usual = Object.hasOwn(defaults, name) ? defaults[name] : null
    const example = usual ?? (Object.hasOwn(examples, name) ? examples[name] : null)
    if (value !== null && example !== null && typeName(value) !== typeName(example)) {
      throw new Refusal(400, `“${name}” must be ${typeName(example)}.`)
    }
    accepted[name] = value ?? usual
  }
  for (const [name, sentence] of Object.entries(required)) {
    if (Object.hasOwn(accepted, name) && !isText(accepted[name])) throw new Refusal(400, sentence)
  }
  return accepted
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
