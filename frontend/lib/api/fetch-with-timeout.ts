import { exchange, jsonContent, type ServiceRequest } from './exchange'
import { failedAnswer, wordedFailure } from './request-error'

export const API_BASE_URL = '/api'

export interface TimedRequest extends Omit<RequestInit, 'body'> {
  /** A record is sent as JSON, a text as it is. */
  body?: object | string | null
}

/** Identical generation requests under way: a repeated click must not start, and charge, a second one. */
const generationsInFlight = new Map<string, Promise<unknown>>()

/** Calls the service's JSON interface. `timeLimit` covers the whole exchange, the answer's body included. */
export async function fetchWithTimeout<T = unknown>(
  address: string,
  options: TimedRequest = {},
  timeLimit = 5000,
): Promise<T> {
  const method = (options.method ?? 'GET').toUpperCase()
  const target = resolveAddress(address)
  const body = method === 'GET' ? undefined : bodyText(options.body)

  const isGeneration = target.includes('/api/ai/generate') && (method === 'POST' || method === 'PUT')
  const key = isGeneration ? `${method}:${address}:${body ?? ''}` : undefined
  const sameRequest = key && generationsInFlight.get(key)
  if (sameRequest) return sameRequest as Promise<T>

  const limit = new AbortController()
  const timer = setTimeout(() => limit.abort(), timeLimit)
  const { signal, headers } = options
  const answer = readAnswer(address, isGeneration, withTime(target), {
    ...options,
    method,
    body,
    headers: headers ?? (body === undefined ? undefined : jsonContent),
    signal: signal ? AbortSignal.any([limit.signal, signal]) : limit.signal,
  })
  if (key) generationsInFlight.set(key, answer)

  try {
    return (await answer) as T
  } catch (failure) {
    // Whoever gave the request up must be able to tell that from a failure.
    throw signal?.aborted ? failure : wordedFailure(failure)
  } finally {
    clearTimeout(timer)
    if (key) generationsInFlight.delete(key)
  }
}

async function readAnswer(address: string, isGeneration: boolean, target: string, request: ServiceRequest) {
  const response = await exchange(target, request)
  if (!response.ok) {
    const text = await response.text().catch(() => 'No error details available')
    throw failedAnswer({ address, isGeneration, status: response.status, text })
  }
  if (response.status === 204) return undefined
  return response.json()
}

function resolveAddress(address: string) {
  if (/^https?:\/\//i.test(address)) return address
  return `${API_BASE_URL}/${address.replace(/^\/?(api\/)?/, '')}`
}

/** A fresh parameter keeps the web view's own cache out of the way; answers are cached by the query cache alone. */
function withTime(target: string) {
  return `${target}${target.includes('?') ? '&' : '?'}_t=${Date.now()}`
}

function bodyText(body: TimedRequest['body']) {
  if (body === undefined || body === null) return undefined
  return typeof body === 'string' ? body : JSON.stringify(body)
}
