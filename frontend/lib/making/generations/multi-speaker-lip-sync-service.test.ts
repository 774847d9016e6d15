/*
 * Follows a lip-sync job through `pollJobStatus` with scripted answers and fake timers. Each case
 * states how the job ends and how many progress steps are reported on the way.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { MultiSpeakerLipSyncService } from './multi-speaker-lip-sync-service'

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('navigator', { onLine: true })
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})
afterEach(() => vi.useRealTimers())

/** Answers one look at the job after another; a number stands for a bare status. */
async function follow(...answers: (object | number | Error)[]) {
  vi.stubGlobal('fetch', async () => {
    const answer = answers.shift()
    // Errors are thrown as a broken connection would be. A look beyond the end of the list throws
    // `undefined`.
    if (answer === undefined || answer instanceof Error) throw answer
    return typeof answer === 'number' ? new Response('', { status: answer }) : Response.json(answer)
  })
  const onProgress = vi.fn()
  // Both outcomes are handled before the clock moves, so a rejection while the timers run is not
  // left unhandled.
  const end = new MultiSpeakerLipSyncService().pollJobStatus('7', onProgress).then(
    ({ url }) => url,
    (failure: Error) => failure.message,
  )
  // The longest case takes five looks with four pauses of two seconds between them, which fits.
  await vi.advanceTimersByTimeAsync(20_000)
  return { end: await end, steps: onProgress.mock.calls.length }
}

const busy = { status: 'processing', progress: 0.4, message: 'Moving lips' }

// The lost looks report no step, so five answers make two. The failure that speaks of a "network"
// must arrive word for word and not pass for a lost connection.
test.each([
  [
    [busy, new TypeError('Failed to fetch'), 502, 429, { status: 'completed', video_url: '/a.mp4' }],
    '/a.mp4',
    2,
  ],
  [
    [busy, { status: 'failed', error: 'The network of faces was too dense.' }],
    'The network of faces was too dense.',
    2,
  ],
  [[busy, 404], 'Resource not found: /api/ai/multi-speaker-lip-sync/job-status?job_id=7', 1],
  [[{ status: 'completed' }], 'Job completed but no video URL returned', 1],
])('a job that answers %j ends with %s', async (answers, end, steps) => {
  expect(await follow(...answers)).toEqual({ end, steps })
})
