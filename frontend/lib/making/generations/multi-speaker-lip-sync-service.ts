/*
 * Starts a lip-sync job on the server and asks after it until it ends. The start goes through
 * `orderGeneration`, and the job id that comes back is all that `pollJobStatus` needs. Each look
 * reports progress; a lost answer is skipped and asked again after the pause. Failures to start
 * are reworded by `handleError`, while those met during polling reach the caller as they are.
 */
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { isLostAnswer } from '@/frontend/lib/api/request-error'
import { text } from '@/frontend/lib/language/text'
import { wait } from '@/frontend/lib/values/wait'
import type { GenerationResult, GenerationUsage } from './generation-request'
import { GenerationServiceBase } from './generation-service'
import { isInsufficientCreditsError } from './insufficient-credits'
import type { LipSyncSegment } from './lip-sync-segments'
import { orderGeneration } from './order-once'

export interface MultiSpeakerLipSyncRequest {
  video_url: string
  segments: LipSyncSegment[]
  universe_id: string
  project_id: string
  entity_type: string
  entity_id: string
  settings?: object
}

interface LipSyncJobStatus {
  /** `completed`, `failed`, or what the job is doing now. */
  status: string
  /** From 0 to 1. */
  progress: number
  message: string
  video_url?: string
  usage?: GenerationUsage
  error?: string
}

export interface LipSyncJobProgress {
  step: string
  /** From 0 to 1. */
  progress: number
  message: string
}

type OnProgress = (progress: LipSyncJobProgress) => void

const jobsPath = '/api/ai/multi-speaker-lip-sync'
const pause = 2000
/**
 * In milliseconds, like `pause`. The message about the timeout names the 20 minutes itself and
 * must change along with this.
 */
const longestJob = 20 * 60_000

/** Has several faces of one film speak, each with its own sounds. */
export class MultiSpeakerLipSyncService extends GenerationServiceBase {
  async processMultiSpeakerLipSyncWithProgress(
    { settings = {}, ...request }: MultiSpeakerLipSyncRequest,
    onProgress?: OnProgress,
  ): Promise<GenerationResult> {
    const body = { ...request, settings, result_places: { galleries: [request.entity_id] } }
    // The order is named by path and body without the key; the key is added only to what is sent.
    const { job_id } = await orderGeneration([jobsPath, body], (key) =>
      fetchWithTimeout<{ job_id?: string }>(
        jobsPath,
        { method: 'POST', body: { ...body, idempotency_key: key } },
        30_000,
      ),
    ).catch((failure: unknown) => {
      throw this.handleError(failure)
    })
    // Stands after the `catch`, so `handleError` does not reword this message.
    if (!job_id) throw new Error(text('Failed to start multi-speaker lip-sync job'))
    return this.pollJobStatus(job_id, onProgress)
  }

  async pollJobStatus(jobId: string, onProgress?: OnProgress): Promise<GenerationResult> {
    const deadline = Date.now() + longestJob
    // The deadline is checked between looks only, so one that began in time may still finish the
    // job after it.
    while (Date.now() < deadline) {
      const job = await readJob(jobId)
      // Comes before the checks for an end, so the final state is reported too. A lost look
      // reports nothing.
      if (job) onProgress?.({ step: job.status, progress: job.progress, message: job.message })
      if (job?.status === 'completed') return resultOf(job)
      if (job?.status === 'failed') {
        // Thrown outside `readJob`, so the job's own words are not tested for being a lost answer.
        throw new Error(job.error || text('Multi-speaker lip-sync job failed'))
      }
      await wait(pause)
    }
    throw new Error(text('Multi-speaker lip-sync job timed out after 20 minutes'))
  }

  override handleError(failure: unknown): Error {
    // Whoever lacks credits must learn that, and where to get them.
    if (!(failure instanceof Error) || isInsufficientCreditsError(failure)) return super.handleError(failure)
    // Goes by the English wording of the message. The person is told to wait, since a start that
    // timed out here may still have reached the server.
    if (/timeout|timed out/i.test(failure.message)) {
      return new Error(
        text(
          'Multi-speaker lip-sync is taking longer than expected. Please wait a moment and check if the video appears in your project.',
        ),
      )
    }
    return new Error(
      failure.message.includes('Failed to generate')
        ? text('Multi-speaker lip-sync failed. Please check your video and audio files, then try again.')
        : text('Multi-speaker lip-sync encountered an error. Please try again.'),
    )
  }
}

/** None when the answer was lost, which says nothing about the job. */
async function readJob(jobId: string): Promise<LipSyncJobStatus | undefined> {
  const address = `${jobsPath}/job-status?job_id=${encodeURIComponent(jobId)}`
  try {
    return await fetchWithTimeout<LipSyncJobStatus>(address, {}, 10_000)
  } catch (failure) {
    // Only a lost answer is passed over. Another failure, such as a 404 for an unknown job, ends
    // the polling at once.
    if (!isLostAnswer(failure)) throw failure
    console.warn('Polling timeout, continuing...', failure)
    return undefined
  }
}

function resultOf({ video_url, usage }: LipSyncJobStatus): GenerationResult {
  // A job that calls itself completed but has no film counts as failed.
  if (!video_url) throw new Error(text('Job completed but no video URL returned'))
  // Used only when the job tells no usage, so a cost of 0 here means that none was reported.
  const unknown = { model: 'multi-speaker-lip-sync', cost: 0, timestamp: new Date().toISOString() }
  return { url: video_url, usage: usage ?? unknown }
}
