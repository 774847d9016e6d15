import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { text } from '@/frontend/lib/language/text'
import { wait } from '@/frontend/lib/values/wait'
import type { GenerationResult } from './generation-request'
import { lostAnswerMessage } from './lost-answer'
import { isOrderKnown } from './order-once'

/** Ends every message after which a person can't know whether a paid result exists. */
export const GENERATION_RESULT_HINT = text(
  'Check AI Generations for the result before starting another generation.',
)

/** One look at a job that is under way. */
interface GenerationStatusRecord {
  status?: string
  result_urls?: string[]
  result_url?: string
  request_id?: string
  operation?: string
  /** What was written. */
  text?: string
  failure?: string
}

const pause = 5000
const readLimit = 10_000
const longestJob = 21 * 60_000
const longestStorage = 90_000

/** What came of an order that was sent before the window was loaded anew. */
export async function pollOrder(key: string): Promise<GenerationResult> {
  if (!(await isOrderKnown(key))) throw new Error(lostAnswerMessage)
  return pollGenerationStatus({ status: 'generating', generationId: key })
}

/** Follows a job until its files are stored. Gives the first answer, completed by their addresses. */
export async function pollGenerationStatus(
  first: GenerationResult,
  signal?: AbortSignal,
): Promise<GenerationResult> {
  const isRunning = first.status === 'generating'
  const isStoring = ['storage_pending', 'storage_retrying'].includes(first.storageStatus ?? '')
  if (!isRunning && !isStoring) throw new Error(first.message || GENERATION_RESULT_HINT)
  if (!first.generationId) throw new Error(GENERATION_RESULT_HINT)

  const address = `/api/ai/generations/${encodeURIComponent(first.generationId)}`
  const deadline = Date.now() + (isRunning ? longestJob : longestStorage)
  const timeLeft = () => deadline - Date.now()
  while (timeLeft() > 0) {
    signal?.throwIfAborted()
    // A lost answer says nothing about the job.
    const record = await fetchWithTimeout<GenerationStatusRecord>(
      address,
      { cache: 'no-store', signal },
      Math.min(readLimit, timeLeft()),
    ).catch(() => undefined)
    const result = record && endOf(record, first)
    if (result) return result
    await wait(Math.min(pause, Math.max(0, timeLeft())), signal)
  }
  throw new Error(
    text(
      'The generation is taking longer than expected. Check AI Generations for the result before starting another generation.',
    ),
  )
}

function endOf(record: GenerationStatusRecord, first: GenerationResult): GenerationResult | undefined {
  switch (record.status) {
    case 'completed':
      return completed(record, first)
    // The person ended it: there is nothing to report.
    case 'canceled':
      return { ...first, status: 'canceled' }
    case 'needs_review':
      throw new Error(GENERATION_RESULT_HINT)
    case 'storage_failed':
      throw new Error(text('The generated file could not be saved. Check AI Generations for details.'))
    case 'failed':
      throw new Error(record.failure || text('Generation failed. Check AI Generations for details.'))
    default:
      return undefined
  }
}

function completed(record: GenerationStatusRecord, first: GenerationResult): GenerationResult | undefined {
  const { result_urls = [], result_url, request_id, operation, text } = record
  const urls = result_urls.length > 0 ? result_urls : [result_url].filter((url) => url !== undefined)
  const [address] = urls
  if (!address && !text) return undefined
  return {
    ...first,
    status: 'completed',
    storageStatus: 'ready',
    urls,
    ...(text && { text }),
    ...(request_id && { requestId: request_id }),
    ...(operation === 'video_generation' && { videoUrl: address }),
    ...(operation === 'audio_generation' && { audioUrl: address }),
  }
}
