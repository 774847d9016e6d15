/*
 * Posts a generation request, waits for the job if it isn't finished, and turns failures into
 * sentences for the person. Failures of the request, the callback and the polling all pass through
 * handleError, so callers of makeRequest receive a worded Error.
 */
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import type { GenerationResult } from './generation-request'
import { GENERATION_RESULT_HINT, pollGenerationStatus } from './generation-status'
import { createInsufficientCreditsError, isInsufficientCreditsError } from './insufficient-credits'

const unfinished = 'The generation service could not finish this. Try again or choose another model.'

/** Told of a job that goes on after its first answer. */
export type OnStarted = (started: GenerationResult) => void

/** Sends one medium's requests, follows the job, and words what goes wrong for the person. */
export class GenerationServiceBase {
  async makeRequest(
    address: string,
    body: object,
    timeLimit = 60_000,
    onStarted?: OnStarted,
  ): Promise<GenerationResult> {
    try {
      const answer = await fetchWithTimeout<GenerationResult>(address, { method: 'POST', body }, timeLimit)
      // A job also counts as under way while its result is being stored. Without a storageStatus,
      // it counts as stored.
      const isUnderWay = answer.status === 'generating' || (answer.storageStatus ?? 'ready') !== 'ready'
      // Called before the wait, so the caller knows of the job even if polling fails later.
      if (isUnderWay) onStarted?.(answer)
      // The await keeps a failed poll inside this try; a bare return of the promise would pass the
      // catch by.
      return isUnderWay ? await pollGenerationStatus(answer) : answer
    } catch (failure) {
      throw this.handleError(failure)
    }
  }

  handleError(failure: unknown): Error {
    if (typeof failure !== 'object' || failure === null) return new Error(unfinished)
    const { name, message } = failure as Partial<Error>
    if (name === 'AbortError' || name === 'TimeoutError') {
      return new Error(`The generation server did not respond in time. ${GENERATION_RESULT_HINT}`)
    }
    // Tested before the wording below, so that a refusal for credits keeps its status of 402.
    if (isInsufficientCreditsError(failure)) {
      return createInsufficientCreditsError(message || 'Insufficient credits')
    }
    if (!message) return new Error(unfinished)
    if (message.includes('NSFW content detected')) {
      return new Error(
        'The prompt contains content that was flagged as inappropriate. Please adjust your prompt and try again.',
      )
    }
    if (message.includes('Failed to generate')) return new Error(unfinished)
    // An Error passes through as it is; a plain object with a message is wrapped in one.
    return failure instanceof Error ? failure : new Error(message)
  }
}
