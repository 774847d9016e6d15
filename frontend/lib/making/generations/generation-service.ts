/*
 * Sends an order and stays with it until there is a result, a cancellation or an error worded for
 * the person. `makeRequest` gives `orderGeneration` a function that sends the body under a key;
 * when the answer is not final, `pollGenerationStatus` takes over. Failures of both steps meet in
 * one catch, and `handleError` words them.
 */
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import type { RequestError } from '@/frontend/lib/api/request-error'
import { text } from '@/frontend/lib/language/text'
import type { GenerationResult } from './generation-request'
import { pollGenerationStatus } from './generation-status'
import { createInsufficientCreditsError, isInsufficientCreditsError } from './insufficient-credits'
import { isLostOnTheWay, lostAnswerMessage } from './lost-answer'
import { type OrderWatch, orderGeneration } from './order-once'

const unfinished = text('The generation service could not finish this. Try again or choose another model.')

/** How a caller goes along with a job that outlasts its first answer. */
export interface JobWatch extends OrderWatch {
  /**
   * Called at most once, before polling begins, and not at all when the first answer is already
   * final.
   */
  onStarted?: (started: GenerationResult) => void
}

/** Sends one medium's requests, follows the job, and words what goes wrong for the person. */
export class GenerationServiceBase {
  async makeRequest(
    address: string,
    body: object,
    timeLimit = 60_000,
    { onStarted, ...watch }: JobWatch = {},
  ): Promise<GenerationResult> {
    const send = (key: string) => {
      const order = { ...body, idempotency_key: key }
      return fetchWithTimeout<GenerationResult>(address, { method: 'POST', body: order }, timeLimit)
    }
    try {
      const answer = await orderGeneration([address, body], send, watch)
      // A missing `storageStatus` counts as ready, but a finished job whose files are still being
      // stored is under way.
      const isUnderWay = answer.status === 'generating' || (answer.storageStatus ?? 'ready') !== 'ready'
      if (isUnderWay) onStarted?.(answer)
      // Without this `await`, a failure while polling would bypass the catch below.
      return isUnderWay ? await pollGenerationStatus(answer, watch.signal) : answer
    } catch (failure) {
      // This must come before `handleError`, which would word an `AbortError` as a lost answer.
      if (watch.signal?.aborted) return { status: 'canceled' }
      throw this.handleError(failure)
    }
  }

  handleError(failure: unknown): Error {
    if (typeof failure !== 'object' || failure === null) return new Error(unfinished)
    const { name = '', message, status } = failure as Partial<RequestError>
    if (['AbortError', 'TimeoutError'].includes(name) || isLostOnTheWay(status)) {
      return new Error(lostAnswerMessage)
    }
    if (isInsufficientCreditsError(failure)) {
      return createInsufficientCreditsError(message || 'Insufficient credits')
    }
    if (!message) return new Error(unfinished)
    if (message.includes('NSFW content detected')) {
      return new Error(
        text(
          'The prompt contains content that was flagged as inappropriate. Please adjust your prompt and try again.',
        ),
      )
    }
    if (message.includes('Failed to generate')) return new Error(unfinished)
    return failure instanceof Error ? failure : new Error(message)
  }
}
