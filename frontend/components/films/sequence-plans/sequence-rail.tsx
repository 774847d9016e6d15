/*
 * Draws a sequence as a row of buttons whose widths follow the shots' durations, with the start
 * and total time beneath. Shots and states are parallel lists joined by index, so both must be in
 * the same order. The caller holds the selection and learns of a press through onSelect.
 */
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import {
  formatClockTime,
  formatSecondsTenth,
  sequenceDurationSeconds,
  sequenceSegments,
} from '@/frontend/lib/films/storyboards/sequence-timing'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { statusDotToneClasses, type StatusTone } from '@/frontend/lib/styling/tones'

interface SequenceRailProps {
  shots: readonly { id: string; duration: number; label: string }[]
  /** One for each shot. */
  states: readonly { label: string; tone: StatusTone }[]
  /**
   * With undefined, or an id that is not in the row, no segment is shown as pressed.
   */
  selectedId: string | undefined
  onSelect: (id: string) => void
}

/** All shots in a row, each as wide as it is long. */
export function SequenceRail({ shots, states, selectedId, onSelect }: SequenceRailProps) {
  const copy = useStudioCopy()
  return (
    <div role="group" aria-label={copy('Sequence rail. Segment width follows Shot duration.')}>
      <div className="flex gap-0.75">
        {sequenceSegments(shots).map(({ id, index, seconds }) => {
          const isSelected = id === selectedId
          // Takes the zero-based index, the same one that finds the shot's state and its label.
          const number = formatShotNumber(index)
          // A shot without a state still gets its segment, in the neutral tone and with no status
          // label.
          const { label, tone = 'neutral' } = states[index] ?? {}
          const length = formatSecondsTenth(seconds)
          // The basis is zero and the growth is the duration, so shots of 4 and 8 seconds share
          // the free width 1 to 2. The small minimum width keeps a very short shot from vanishing.
          return (
            <button
              key={id}
              type="button"
              aria-pressed={isSelected}
              aria-label={copy('Shot {0}, {1}, {2}', number, length, label)}
              title={`${number} · ${shots[index]?.label || copy('Untitled Shot')} · ${length}`}
              onClick={() => onSelect(id)}
              style={{ flexGrow: seconds }}
              className="group flex h-9 min-w-1.5 basis-0 flex-col justify-between overflow-hidden rounded-[4px] text-left hover:bg-ink/5"
            >
              <span
                className={cn(
                  'truncate text-ui-11 tabular-nums',
                  isSelected ? 'font-semibold text-ink underline underline-offset-4' : 'text-ink-2',
                )}
              >
                {number} · {length}
              </span>
              <span
                aria-hidden
                className={cn('w-full rounded-full', isSelected ? 'h-2' : 'h-1', statusDotToneClasses[tone])}
              />
            </button>
          )
        })}
      </div>
      <div className="mt-1 flex justify-between text-ui-11 text-ink-2 tabular-nums">
        <span>0:00</span>
        <span>{formatClockTime(sequenceDurationSeconds(shots))}</span>
      </div>
    </div>
  )
}
