/*
 * Turns what is known of an export into words for people: why it failed, how long it will take and
 * what it costs. Failures are matched against a table of patterns, and queue lines are chosen by
 * the status and by whichever numbers came with it. Both kinds of waiting time are written by the
 * same duration format. Missing or unusable values lead to a general line or to no line.
 */
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import type { CutExportStatus } from './cut-export'
import { exportRefusals } from './export-refusals'

/**
 * The first pattern that matches decides, so a narrower rule has to stand before a broader one
 * that would also match.
 */
const exportErrorRules: readonly [RegExp, string][] = [
  [
    /no renderable duration|empty timeline|no clips?/i,
    text('This timeline is empty. Add at least one clip, then export again.'),
  ],
  [
    /media (asset )?not found|missing source|no usable source/i,
    text('A clip in this timeline points at media that no longer exists. Replace it, then export again.'),
  ],
  [/timeout|timed out/i, text('The export is taking longer than expected. Try again in a few minutes.')],
  [/insufficient credits/i, text('Your credits don’t cover this export. Add credits, then export again.')],
]

const unknownFailure = text(
  'Export failed. Try again — if it keeps failing, check that every clip in this timeline still has its media.',
)

/** What people read of a failure that the service worded for itself. */
export function friendlyExportError(said: string | undefined): string | undefined {
  if (!said) return undefined
  // This has to come before the patterns: these messages match none of them and would end as the
  // unknown failure. "The export was stopped." is returned as it is.
  if (Object.values(exportRefusals).includes(said)) return said
  return exportErrorRules.find(([pattern]) => pattern.test(said))?.[1] ?? unknownFailure
}

/** How long it takes until the film is there, as far as the service knows. */
export function exportQueueLines(status: CutExportStatus, copy: StudioCopy): string[] {
  const { queue_position: place, estimated_wait_seconds: wait, estimated_remaining_seconds: left } = status
  if (status.status === 'complete' || status.status === 'failed') return []
  if (status.status === 'queued') {
    // A missing place, zero or a fraction gives no queue line, but the waiting line below it is
    // still shown.
    const isPlace = Number.isInteger(place) && Number(place) > 0
    const line = place === 1 ? copy('Next in queue') : copy('Queue position {0}', place)
    return [...(isPlace ? [line] : []), waitLine(wait, copy)]
  }
  if (!isTime(left)) return []
  return [
    left < 60
      ? copy('Less than a minute remaining')
      : copy('About {0} remaining', formatWaitDuration(left, copy)),
  ]
}

function waitLine(wait: number | undefined, copy: StudioCopy): string {
  if (!isTime(wait)) return copy('Estimating wait…')
  if (wait < 10) return copy('Expected to start shortly')
  if (wait < 60) return copy('Estimated wait: under a minute')
  return copy('Estimated wait: about {0}', formatWaitDuration(wait, copy))
}

/**
 * Number.isFinite turns away undefined, NaN and infinity without converting them. Zero counts as a
 * time.
 */
const isTime = (seconds: number | undefined): seconds is number =>
  Number.isFinite(seconds) && Number(seconds) >= 0

export function formatWaitDuration(seconds: number, copy: StudioCopy): string {
  // Minutes are rounded up before hours are split off: 61 seconds give "2 min", and 3601 seconds
  // give 61 minutes, so "1 hr 1 min".
  const minutes = Math.ceil(seconds / 60)
  return seconds < 3600
    ? copy('{0} min', minutes)
    : copy('{0} hr {1} min', Math.floor(minutes / 60), minutes % 60)
}

/** Nothing for what costs nothing. Small prices show what they are, to a thousandth of a dollar and less. */
export function formatExportPrice(dollars: number, copy: StudioCopy): string | undefined {
  if (dollars === 0) return undefined
  return formatDollars(dollars, copy, { atLeast: 3, atMost: 6 })
}
