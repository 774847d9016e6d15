import { parseRecord } from '@/frontend/lib/values/json-record'

const filled = (value: unknown) => (typeof value === 'string' && value !== '' ? value : undefined)

/** What an error answer says. Some answers wrap another service's answer, as text, in their `error`. */
export function readApiErrorMessage(body: Record<string, unknown>): string | undefined {
  const error = filled(filled(body.error)?.trim())
  const wrapped = error?.startsWith('{') ? filled(parseRecord(error).message) : undefined
  return filled(body.message) ?? wrapped ?? error
}
