/*
 * Sends a request with the session's cookies and unwraps the service's envelope, so callers get
 * the bare data or a thrown error with words for a person. Success needs both an OK status and
 * `success: true` in the body.
 */
import { isRecord } from '../api/json-record'

interface DirectShotRequest extends Omit<RequestInit, 'body' | 'headers'> {
  /** Sent as JSON. */
  body?: unknown
  headers?: Record<string, string>
}

/** Words a refusal for a person, given what the service answered. */
type DescribeRefusal = (body: Record<string, unknown> | undefined, status: number) => string

/** Asks the storyboard interface, which says in every answer whether it did what was asked. */
export async function directShotFetch<Data>(
  path: string,
  { body, headers, ...init }: DirectShotRequest = {},
  describe?: DescribeRefusal,
): Promise<Data> {
  // Without a body, `JSON.stringify(undefined)` gives undefined, so nothing is sent and no content
  // type is set. The caller's headers are spread last and win.
  const answer = await fetch(path, {
    ...init,
    credentials: 'include',
    headers: body === undefined ? headers : { 'Content-Type': 'application/json', ...headers },
    body: JSON.stringify(body),
  })
  // An answer that isn't JSON becomes undefined here and ends as a refusal below, even with status
  // 200.
  const said: unknown = await answer.json().catch(() => undefined)
  const envelope = isRecord(said) ? said : undefined
  if (answer.ok && envelope?.success === true) return envelope.data as Data

  const message = typeof envelope?.message === 'string' ? envelope.message : ''
  // The caller's wording comes first, then the service's non-empty message, then words for the
  // status.
  throw new Error(describe?.(envelope, answer.status) ?? (message || directShotStatusText(answer.status)))
}

export function directShotStatusText(status: number): string {
  if (status === 401 || status === 403) return 'You need to sign in again to change this Shot.'
  if (status === 404) return 'That item is no longer available here. Refresh and try again.'
  if (status === 409) return 'This Shot changed elsewhere. Refresh to see the latest before continuing.'
  return 'Something went wrong. Nothing was changed.'
}
