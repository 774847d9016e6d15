/*
 * Finds an export that is under way and reads its status again and again until it ends. The single
 * check and the poll both take their request as a callback and read answers through the same test
 * of the body. They differ when a read fails: the check throws, while the poll waits longer each
 * time and gives up after several failures in a row. The poll reports through its callbacks and
 * returns only whether it saw the end.
 */
import { exchange } from '@/frontend/lib/api/exchange'
import { text } from '@/frontend/lib/language/text'
import { isRecord } from '@/frontend/lib/values/json-record'
import { wait } from '@/frontend/lib/values/wait'
import type { CutExportStatus } from './cut-export'

const longestAnswer = 15_000
const betweenReads = 2000
/**
 * Counted in a row, since a successful read sets the count back to zero.
 */
const mostFailures = 6

const activeExportStatuses: readonly unknown[] = [
  'queued',
  'preparing',
  'rendering',
  'uploading',
  'finalizing',
]

const hasEnded = ({ status }: CutExportStatus) => status === 'complete' || status === 'failed'

/** Asks how an export fares, or without an id whether one of this Cut is under way. */
export function requestExportStatus(cutPath: string, signal: AbortSignal, exportId?: string) {
  const query = exportId === undefined ? '' : `?export_id=${encodeURIComponent(exportId)}`
  // An export changes between reads, so no stored answer may be used. The request ends with the
  // caller's signal or after 15 seconds, whichever comes first.
  return exchange(`${cutPath}/export/status${query}`, {
    cache: 'no-store',
    signal: AbortSignal.any([signal, AbortSignal.timeout(longestAnswer)]),
  })
}

async function statusIn(answer: Response): Promise<CutExportStatus> {
  const body: unknown = await answer.json()
  // Only the status is checked here. Whoever needs another field has to check it, as
  // checkActiveExport does with the id.
  if (!isRecord(body) || typeof body.status !== 'string') throw new Error('Invalid export status')
  return body as unknown as CutExportStatus
}

/** The export of a Cut that is under way, if there is one. */
export async function checkActiveExport(
  request: () => Promise<Response>,
): Promise<(CutExportStatus & { export_id: string }) | undefined> {
  const answer = await request()
  // Here 404 is an answer, not a failure: nothing is under way. Other error codes throw, so that
  // "unknown" is not taken for "none".
  if (answer.status === 404) return undefined
  if (!answer.ok) throw new Error('Could not check existing exports')
  const status = await statusIn(answer)
  if (hasEnded(status)) return undefined
  const { export_id: id } = status
  // Without an id the export could not be followed, and a status outside the list is not taken for
  // a running one.
  if (!id || !activeExportStatuses.includes(status.status)) throw new Error('Invalid active export')
  return { ...status, export_id: id }
}

interface Poll {
  signal: AbortSignal
  fetchStatus: () => Promise<Response>
  /** What keeps the progress from being read; nothing once it is read again. */
  onConnection: (message?: string) => void
  onStatus: (status: CutExportStatus) => void
  attempts?: number
  wait?: (milliseconds: number, signal: AbortSignal) => Promise<void>
}

/** Follows an export until it has ended. The export itself goes on, whatever becomes of the reading. */
export async function pollExportStatus({
  signal,
  fetchStatus,
  onConnection,
  onStatus,
  attempts = 1800,
  wait: rest = wait,
}: Poll): Promise<'finished' | 'interrupted'> {
  let failures = 0
  for (let round = 0; round < attempts && !signal.aborted; round++) {
    const read = await readStatus(fetchStatus)
    // The caller may have stopped during the read. Its result is dropped, so that no callback runs
    // after that.
    if (signal.aborted) return 'interrupted'
    if (read === 'refused') {
      onConnection(text('Sign in again to reconnect to this export.'))
      return 'interrupted'
    }
    if (read) {
      failures = 0
      onConnection()
      onStatus(read)
      if (hasEnded(read)) return 'finished'
      await rest(betweenReads, signal)
      continue
    }
    failures++
    // Compared before the pause, so the sixth failure ends the poll at once.
    if (failures === mostFailures) {
      onConnection(text('Cannot check progress right now. Your export may still be running.'))
      return 'interrupted'
    }
    onConnection(text('Connection interrupted. Reconnecting to your export…'))
    // Failures one to five wait 2, 4, 8, 15 and 15 seconds; the last two would be 16 and 32
    // without the limit.
    await rest(Math.min(1000 * 2 ** failures, 15_000), signal)
  }
  // Reached when the rounds are used up or the signal ended the loop; only the first is reported.
  // With 1800 successful rounds the pauses alone make an hour.
  if (!signal.aborted) {
    onConnection(text('This export is taking longer than expected. Reconnect to check its progress.'))
  }
  return 'interrupted'
}

async function readStatus(
  fetchStatus: Poll['fetchStatus'],
): Promise<CutExportStatus | 'refused' | undefined> {
  try {
    const answer = await fetchStatus()
    // Asking again would not help without a new sign-in, so this is kept apart from failures that
    // are retried.
    if (answer.status === 401 || answer.status === 403) return 'refused'
    return answer.ok ? await statusIn(answer) : undefined
  } catch {
    // A lost connection, a timeout and an unreadable body all count as one failed read.
    return undefined
  }
}
