import { parseRecord } from '../api/json-record'

/** Finds the sentence for a person in an answer that refuses. */
type FailureText = (answer: Response) => Promise<string>

interface RecordChange {
  method: 'POST' | 'PUT' | 'PATCH' | 'DELETE'
  /** Sent as JSON. */
  body?: unknown
  failure: FailureText
}

/** Changes a record on the service, however long that takes, and gives what the service stored. */
export async function changeRecord<Stored = void>(
  path: string,
  { method, body, failure }: RecordChange,
): Promise<Stored> {
  const answer = await fetch(path, {
    method,
    headers: { 'Content-Type': 'application/json' },
    credentials: 'include',
    body: body === undefined ? undefined : JSON.stringify(body),
  })
  if (!answer.ok) throw new Error(await failure(answer))
  // A deleted record has nothing to say, whether or not the service sends a body.
  return method === 'DELETE' || answer.status === 204 ? (undefined as Stored) : answer.json()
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
export const plainFailure: FailureText = async (answer) => (await bodyText(answer)) || answer.statusText

const bodyText = (answer: Response) => answer.text().catch(() => '')

function textAmong(members: readonly string[], body: Record<string, unknown>): string | undefined {
  return members
    .map((member) => body[member])
    .find((text) => typeof text === 'string' && text.trim() !== '') as string | undefined
}
