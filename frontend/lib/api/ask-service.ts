import { text } from '../language/text'
import { exchange } from './exchange'
import { saidIn } from './record-request'
import { RequestError, wordedFailure } from './request-error'

interface Question {
  /** A form is sent as it is, anything else as JSON. */
  body: object
  /** What a person reads where the service refuses without a sentence of its own. */
  failure: string
  /** Milliseconds for the whole exchange. */
  timeLimit?: number
  signal?: AbortSignal
}

/** Asks for work that a person waits for, such as a fill or a selection. A refusal is told in the service's words. */
export async function askService<Answer>(
  address: string,
  { body, failure, timeLimit = 120_000, signal }: Question,
): Promise<Answer> {
  const limit = AbortSignal.timeout(timeLimit)
  try {
    const answer = await exchange(address, {
      method: 'POST',
      body,
      signal: signal ? AbortSignal.any([limit, signal]) : limit,
    })
    if (answer.ok) return (await answer.json()) as Answer
    throw new RequestError(await saidIn(['error'], failure)(answer), { status: answer.status })
  } catch (problem) {
    // Whoever gave the request up must be able to tell that from a failure.
    if (signal?.aborted) throw problem
    if (limit.aborted) throw new RequestError(text('This took too long. Try again.'))
    throw wordedFailure(problem)
  }
}
