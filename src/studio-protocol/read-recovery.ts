import { limitedSignal } from '@/src/tasks/time-limit'
import type { CloudFetch, CloudRequest } from './cloud-session'

/** How long reads go first over the direct route after it has rescued one. */
export const readRecoveryWindowMs = 60_000

/** Shared by all requests of a run. */
export interface ReadRecovery {
  /** Until this time (ms since the epoch) reads try the direct route first. */
  alternateUntil: number
}

export interface ReadDeadlines {
  primaryMs: number
  alternateMs: number
}

/** Fails unless `fetch` returns within the deadline. The body may then take as long as it likes. */
export async function fetchWithHeaderDeadline(
  fetch: CloudFetch,
  address: string,
  options: CloudRequest,
  deadlineMs: number,
): Promise<Response> {
  const { signal, stopTimer } = limitedSignal(options.signal, deadlineMs)
  try {
    return await fetch(address, { ...options, signal })
  } finally {
    stopTimer()
  }
}

/** Reads over the cloud session or the direct route, and over the other one when the first fails. */
export async function readWithRecovery(
  address: string,
  options: CloudRequest,
  cloudFetch: CloudFetch,
  retryRead: CloudFetch,
  { primaryMs, alternateMs }: ReadDeadlines,
  recovery: ReadRecovery,
): Promise<Response> {
  const readFromCloud = () => fetchWithHeaderDeadline(cloudFetch, address, options, primaryMs)
  const readDirectly = () => fetchWithHeaderDeadline(retryRead, address, options, alternateMs)

  if (Date.now() < recovery.alternateUntil) {
    try {
      return await readDirectly()
    } catch (error) {
      if (options.signal?.aborted) throw error
      recovery.alternateUntil = 0
      return readFromCloud()
    }
  }

  try {
    return await readFromCloud()
  } catch (error) {
    if (options.signal?.aborted) throw error
    const reply = await readDirectly()
    if (reply.ok) recovery.alternateUntil = Date.now() + readRecoveryWindowMs
    return reply
  }
}
