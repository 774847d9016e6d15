import { parseRecord } from '../values/json-record'
import { exchange, jsonContent } from './exchange'
import { RequestError } from './request-error'

/** Finds the sentence for a person in an answer that refuses. */
export type FailureText = (answer: Response) => Promise<string>

interface RecordChange {
  method: 'POST' | 'PUT' | 'PATCH' | 'DELETE'
  /** A form is sent as it is, anything else as JSON. */
  body?: unknown
  failure: FailureText
  signal?: AbortSignal
}

/** Reads a record on the service, however long that takes. */
export async function readRecord<Stored>(path: string, failure: FailureText): Promise<Stored> {
  return storedIn(await exchange(path), failure)
}

/** Reads a record that may not exist; it is null then. */
export async function findRecord<Stored>(
  path: string,
  failure: FailureText,
  signal?: AbortSignal,
): Promise<Stored | null> {
  const answer = await exchange(path, { signal })
  return answer.status === 404 ? null : storedIn(answer, failure)
}

/** Reads what a screen can do without. It is null when the service refuses, whatever the reason. */
export async function readIfAllowed<Stored>(path: string, signal?: AbortSignal): Promise<Stored | null> {
  const answer = await exchange(path, { signal })
  return answer.ok ? ((await answer.json()) as Stored) : null
}

/** Changes a record on the service, however long that takes, and gives what the service stored. */
export async function changeRecord<Stored = void>(
  path: string,
  { method, body, failure, signal }: RecordChange,
): Promise<Stored> {
  const headers = body instanceof FormData ? undefined : jsonContent
  return storedIn(await exchange(path, { method, headers, body, signal }), failure)
}

async function storedIn<Stored>(answer: Response, failure: FailureText): Promise<Stored> {
  if (!answer.ok) {
    const said = answer.status === 409 ? parseRecord(await bodyText(answer.clone())) : undefined
    throw new RequestError(await failure(answer), { status: answer.status, details: said })
  }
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
