import { parseRecord } from '@/frontend/lib/values/json-record'
import { findText } from '@/frontend/lib/values/stored-record'

/** What an error answer says. Some answers wrap another service's answer, as text, in their `error`. */
export function readApiErrorMessage(body: Record<string, unknown>): string | undefined {
  const error = findText(findText(body.error)?.trim())
  const wrapped = error?.startsWith('{') ? findText(parseRecord(error).message) : undefined
  return findText(body.message) ?? wrapped ?? error
}
