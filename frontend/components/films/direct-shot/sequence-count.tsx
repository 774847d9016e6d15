/*
 * Shows how many Shots the sequence has and how long it runs, on large screens only.
 */
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { formatClockTime, sequenceDurationSeconds } from '@/frontend/lib/films/storyboards/sequence-timing'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export function SequenceCount({ shots }: { shots: readonly Shot[] }) {
  const copy = useStudioCopy()
  // One Shot has a phrase of its own; an empty sequence reads "0 shots".
  const count = shots.length === 1 ? copy('1 shot') : copy('{0} shots', shots.length)
  return (
    <p className="text-ui-12 whitespace-nowrap text-ink-2 tabular-nums max-lg:hidden">
      {count} · {formatClockTime(sequenceDurationSeconds(shots))}
    </p>
  )
}
