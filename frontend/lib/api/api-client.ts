import { text } from '../language/text'
import { parseRecord } from '../values/json-record'
import { exchange, jsonContent, type ServiceRequest } from './exchange'
import { API_BASE_URL } from './fetch-with-timeout'
import { RequestError } from './request-error'

export class ApiError extends RequestError {
  override name = 'ApiError'
  declare readonly status: number
  declare readonly details: Record<string, unknown>

  constructor(
    message: string,
    status: number,
    /** The path as the caller gave it. */
    readonly endpoint: string,
    details: Record<string, unknown>,
  ) {
    super(message, { status, details })
  }
}

export interface ApiRequest extends ServiceRequest {
  /** Sent as JSON, a text too. */
  body?: unknown
}

/** Calls `path` under `/api` without a time limit; a 204 answer resolves to nothing. */
export async function apiRequest<T = unknown>(path: string, options: ApiRequest = {}): Promise<T> {
  const { body, ...init } = options
  const headers = new Headers(jsonContent)
  new Headers(init.headers).forEach((value, name) => headers.set(name, value))

  const response = await exchange(API_BASE_URL + path, {
    method: 'POST',
    ...init,
    headers,
    body: body === undefined || body === null || body === '' ? undefined : JSON.stringify(body),
    cache: 'no-store',
  })
  if (!response.ok) {
    throw await apiError(response, path, text('An error occurred while fetching data'))
  }
  return response.status === 204 ? (undefined as T) : ((await response.json()) as T)
}

export async function apiError(response: Response, endpoint: string, fallback: string) {
  const details = parseRecord(await response.text().catch(() => ''))
  const said = [details.message, details.error].find((text) => typeof text === 'string' && text !== '')
  return new ApiError(typeof said === 'string' ? said : fallback, response.status, endpoint, details)
}

/** Writes an address path; every inserted value becomes one segment, whatever signs it holds. */
export function apiPath(parts: TemplateStringsArray, ...values: string[]) {
  return String.raw({ raw: parts }, ...values.map(encodeURIComponent))
}

/** Adds the parameters that say something: empty texts and zeros are left out, `false` is sent. */
export function withQuery(
  path: string,
  parameters: Record<string, string | number | boolean | null | undefined>,
) {
  const query = new URLSearchParams()
  for (const [name, value] of Object.entries(parameters)) {
    if (value || value === false) query.append(name, String(value))
  }
  return query.size > 0 ? `${path}?${query}` : path
}
