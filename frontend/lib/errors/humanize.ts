import { errorKindMessages, errorKindPatterns, type ErrorKind } from './error-kinds'

const longestShown = 240
const longestDetail = 2000

const stackFrame = /^\s+at\s+\S/m
const recordId = /\b[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}\b/i

/** A short reason about a reference video is written for people, unless it tells an address or a path. */
const videoReason = /^Reference video: [^\r\n\u2028\u2029<>]{1,360}$/
const internalPlace = /https?:\/\/|\/(Users|etc|var|home)\//i

/** The sentence to show for a failure, whatever was thrown. */
export function humanizeError(value: unknown, fallback = 'Something went wrong. Try again.') {
  const text = errorText(value).trim()
  if (!text) return fallback
  const kind = classifyError(text)
  return kind ? errorKindMessages[kind] : text
}

/** The raw text for a details disclosure, when `humanizeError` shows something else. */
export function errorDetailText(value: unknown) {
  const text = errorText(value).trim()
  if (!classifyError(text)) return undefined
  return text.length > longestDetail ? `${text.slice(0, longestDetail)}…` : text
}

export function classifyError(value: unknown): ErrorKind | undefined {
  const text = errorText(value).trim()
  if (!text || (videoReason.test(text) && !internalPlace.test(text))) return undefined

  const known = errorKindPatterns.find(([, pattern]) => pattern.test(text))
  if (known) return known[0]
  if (stackFrame.test(text)) return 'code'
  const isForMachines = /^[{[]/.test(text) || text.length > longestShown || /[\r\n]/.test(text)
  return isForMachines || recordId.test(text) ? 'server' : undefined
}

export function errorText(value: unknown): string {
  if (typeof value === 'string') return value
  if (value instanceof Error) {
    const saysItsName = value.name === 'AbortError' || value.name === 'TimeoutError'
    return value.message || (saysItsName ? value.name : '')
  }
  if (typeof value !== 'object' || value === null) return ''
  const { message, error, detail } = value as Record<string, unknown>
  const said = message ?? error ?? detail
  return typeof said === 'string' ? said : ''
}
