/*
 * Digs a readable sentence out of a failure of whatever shape. Strings and errors are searched for
 * JSON, while records are followed through `message`, `error` and `detail`, in that order, and
 * written out as JSON if none of them is filled.
 */
import { isRecord, parseRecord } from '@/frontend/lib/values/json-record'

/** The sentence that a failure holds, also one that a provider has wrapped into JSON. */
export function parseGenerationError(failure: unknown): string {
  if (typeof failure === 'string') return sentenceIn(failure)
  if (failure instanceof Error) return sentenceIn(failure.message)
  if (!isRecord(failure)) return 'An unexpected error occurred'
  const { message, error, detail } = failure
  if (message) return parseGenerationError(message)
  if (error) return parseGenerationError(error)
  return policyText(detail) ?? (detail ? parseGenerationError(detail) : JSON.stringify(failure))
}

export const getGenerationErrorMessage = (failure: unknown, fallback: string) =>
  parseGenerationError(failure).trim() || fallback

function sentenceIn(text: string): string {
  // Greedy, from the first brace to the last, so `Failed: {"message":"Too long"}` gives `Too
  // long`, and text without braces comes back as it is.
  const { detail, message, error } = parseRecord(/\{[\s\S]*\}/.exec(text)?.[0] ?? '')
  const said = policyText(detail) ?? (message || error)
  if (!said) return text
  return typeof said === 'string' ? said : JSON.stringify(said)
}

function policyText(detail: unknown): string | undefined {
  // Of a list, the first entry alone is read.
  const [first] = Array.isArray(detail) ? (detail as unknown[]) : []
  if (!isRecord(first) || typeof first.msg !== 'string') return undefined
  return first.type === 'content_policy_violation' ? `Content policy violation: ${first.msg}` : first.msg
}
