import { parseRecord } from '../api/json-record'

/** Finds the sentence for a person in an answer that refuses. */
export type FailureText = (answer: Response) => Promise<string>

interface RecordChange {
  method: 'POST' | 'PUT' | 'PATCH' | 'DELETE'
  /** A form is sent as it is, anything else as JSON. */
  body?: unknown
  failure: FailureText
}

/** Reads a record on the service, however long that takes. */
export function readRecord<Stored>(path: string, failure: FailureText): Promise<Stored> {
  return exchange(path, {}, failure)
}

/** Changes a record on the service, however long that takes, and gives what the service stored. */
export function changeRecord<Stored = void>(
  path: string,
  { method, body, failure }: RecordChange,
): Promise<Stored> {
  // The web view names a form's type itself, with its boundary.
  if (body instanceof FormData) return exchange(path, { method, body }, failure)
  const init = {
    method,
    headers: { 'Content-Type': 'application/json' },
    body: body === undefined ? undefined : JSON.stringify(body),
  }
  return exchange(path, init, failure)
}

async function exchange<Stored>(path: string, init: RequestInit, failure: FailureText): Promise<Stored> {
  const answer = await fetch(path, { ...init, credentials: 'include' })
  if (!answer.ok) throw new Error(await failure(answer))
  const isJson = answer.headers.get('content-type')?.includes('json')
  const body = isJson ? await answer.text() : ''
  // A deletion often has nothing to say, whatever type it names.
  return body ? (JSON.parse(body) as Stored) : (undefined as Stored)
}

/** The first filled text among the members of the body, else `fallback`. */
export function saidIn(members: readonly string[], fallback: string): FailureText {
  return async (answer) => textAmong(members, parseRecord(await bodyText(answer))) ?? fallback
}

/** What the service said about an entity. A proxy's error page is no sentence for a person. */
export function entityFailure(fallback: string): FailureText {
  return async (answer) => {
    const body = await bodyText(answer)
    const isSentence = answer.status < 500 && answer.headers.get('content-type')?.includes('text/plain')
    return textAmong(['message', 'error'], parseRecord(body)) ?? ((isSentence && body.trim()) || fallback)
  }
}

/** The body as it is, for services that answer in plain text. */
export function plainFailure(fallback = ''): FailureText {
  return async (answer) => (await bodyText(answer)) || fallback || answer.statusText
}

const bodyText = (answer: Response) => answer.text().catch(() => '')

function textAmong(members: readonly string[], body: Record<string, unknown>): string | undefined {
  return members
    .map((member) => body[member])
    .find((text) => typeof text === 'string' && text.trim() !== '') as string | undefined
}
