import { text } from '../language/text'
import { exchange } from './exchange'
import { type FailureText, saidIn } from './record-request'
import { RequestError, wordedFailure } from './request-error'

export interface AiRequestOptions {
  signal?: AbortSignal
  /** Finds what the service said when it refused; its `error` as a rule. */
  failure?: FailureText
  timeLimit?: number
}

const refused = saidIn(['error'], text('Could not complete this request. Please try again.'))

/** Asks the AI for something that a dialog waits for, such as filled fields or a mask. The service's own words stay. */
export async function postAiJson<Answer>(
  path: string,
  body: object,
  { signal, failure = refused, timeLimit = 120_000 }: AiRequestOptions = {},
): Promise<Answer> {
  const limit = AbortSignal.timeout(timeLimit)
  try {
    const answer = await exchange(path, {
      method: 'POST',
      body,
      signal: signal ? AbortSignal.any([limit, signal]) : limit,
    })
    if (!answer.ok) throw new RequestError(await failure(answer), { status: answer.status })
    return (await answer.json()) as Answer
  } catch (reason) {
    // Whoever gave the request up must be able to tell that from a failure.
    if (signal?.aborted) throw reason
    if (limit.aborted) {
      const late = new RequestError(text('The service took too long to answer. Try again.'))
      // What was ordered may go on, and is told by this from a refusal.
      late.name = 'TimeoutError'
      throw late
    }
    throw wordedFailure(reason)
  }
}
