import { findText } from '@/frontend/lib/values/stored-record'
import { text } from '../language/text'
import { isRecord, parseRecord } from '../values/json-record'

/** A request that failed. Every way to ask the service words it in its own manner, for a person. */
export class RequestError extends Error {
  readonly status?: number
  /** What else the service said. */
  readonly details?: Record<string, unknown>

  constructor(message: string, { status, details }: Pick<RequestError, 'status' | 'details'> = {}) {
    super(message)
    this.status = status
    this.details = details
  }

  get isInsufficientCredits(): boolean {
    return this.status === 402
  }
}

interface FailedAnswer {
  address: string
  isGeneration: boolean
  status: number
  text: string
}

const notFound = 'Resource not found'
const signedOut = text('Authentication error. Please log in again.')
const tooMany = text('Rate limit exceeded. Please try again in a few moments.')
const serverFault = text('Server error. Please try again later.')
const refusal = text('This prompt or selected media could not be processed. Please modify it and try again.')
const providerFailure =
  /^(backend (image|video|audio) generation failed|failed to generate (image|video|audio))/i

/** Whether the service said that there is no such thing, and not merely failed to give it. */
export function isNotFound(failure: unknown): boolean {
  return failure instanceof RequestError && (failure.status === 404 || failure.message.startsWith(notFound))
}

/** Whether the service refused a change because somebody has changed, or made, the same thing meanwhile. */
export const isConflict = (failure: unknown): boolean =>
  failure instanceof RequestError && failure.status === 409

/** The error that stands for an answer whose status is not a success. */
export function failedAnswer({ address, isGeneration, status, text }: FailedAnswer): RequestError {
  const body = parseRecord(text)
  if (status === 401 || status === 403) return new RequestError(signedOut)
  if (status === 404) return new RequestError(`${notFound}: ${address}`)
  if (status === 429) return new RequestError(tooMany, { status })
  if (status === 402) {
    return new RequestError(findText(body.details) ?? (text || 'Insufficient credits'), { status })
  }

  const said = errorSentence(body, text) || `HTTP error! status: ${status}`
  if (!isGeneration) {
    return status >= 500
      ? new RequestError(serverFault, { status })
      : new RequestError(said, { status, details: body })
  }

  const videoError = address.includes('/ai/generate-video') && findText(body.error)?.trim()
  if (videoError) return new RequestError(videoError, { status, details: body })
  if (status >= 500) return new RequestError(refusal, { status, details: body })
  return new RequestError(providerFailure.test(said) ? refusal : said, { status })
}

/** Words a failure that is no answer of the service: no connection, an abort, an unreadable body. */
export function wordedFailure(failure: unknown): Error {
  if (failure instanceof RequestError) return failure
  if (!isErrorLike(failure)) return new RequestError(text('An unexpected error occurred. Please try again.'))
  const error = new RequestError(failureSentence(failure))
  error.name = failure.name
  return error
}

/** Whether a read may be repeated: no answer came, or one that says nothing of what was asked for. */
export function isLostAnswer(failure: unknown): boolean {
  if (!(failure instanceof RequestError)) return false
  const { name, status = 0 } = failure
  return name !== 'Error' || status === 429 || status >= 500
}

function failureSentence({ name, message }: Error) {
  if (isOffline()) {
    return 'You appear to be offline. Please check your internet connection.'
  }
  if (name === 'AbortError') return 'Request timed out. The server is taking too long to respond.'
  if (name === 'TypeError' && message.includes('Failed to fetch')) {
    return 'Network request failed. This could be due to a connection issue or CORS policy.'
  }
  return message || 'Unknown network error'
}

function isOffline() {
  return 'onLine' in navigator && !navigator.onLine
}

function errorSentence(body: Record<string, unknown>, text: string) {
  const said = (findText(body.details) ?? findText(body.message) ?? findText(body.error) ?? text).trim()
  const errorId = findText(body.errorId)
  return said && errorId ? `${said} (${errorId})` : said
}

/** An abort's failure is not an `Error` in every environment. */
function isErrorLike(value: unknown): value is Error {
  return value instanceof Error || (isRecord(value) && typeof value.message === 'string')
}
