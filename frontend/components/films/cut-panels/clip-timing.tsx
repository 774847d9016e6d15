/*
 * Renders the timing fields of one clip: its start on the timeline, its speed, and its in and out
 * points in the source. A number field hands over its value once it is left, and the editor action
 * called then gets the ids it needs along with the new time. In and Out share one action, so each
 * sends the other's present value with its own.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { InspectedClip } from './inspected-clip'
import { LeftNumber } from './number-fields'
import { Named } from './panel-section'

/** Where a clip begins, and what it uses of its source. */
export function ClipTiming({ clip, track, timeline, isLocked }: InspectedClip) {
  const copy = useStudioCopy()
  const { moveClip, trimClip, setClipSpeed } = readCutEditor()
  // A clip with no stored speed counts as 1, so neither the reset button nor the export warning
  // shows.
  const speed = clip.speed ?? 1
  // Spread into the three number fields. Out sets its own min after the spread, so that one wins:
  // with an in point of 2 at 30 fps, the least out point is about 2.033, which keeps one frame.
  const field = { min: 0, step: 0.1, disabled: isLocked }
  return (
    <>
      <div className="grid grid-cols-2 gap-3">
        <LeftNumber
          label={copy('Start')}
          value={clip.start}
          {...field}
          onChange={(start) => moveClip(track.id, clip.id, start)}
        />
        <Named name={copy('Speed')}>
          <div className="flex h-8 items-center justify-between text-ui-13 tabular-nums">
            {speed}×
            {speed !== 1 && (
              <StudioButton size="sm" disabled={isLocked} onClick={() => setClipSpeed(clip.id, 1)}>
                {copy('Reset to 1×')}
              </StudioButton>
            )}
          </div>
        </Named>
        <LeftNumber
          label={copy('In')}
          value={clip.in}
          {...field}
          onChange={(rangeIn) => trimClip(track.id, clip.id, rangeIn, clip.out)}
        />
        <LeftNumber
          label={copy('Out')}
          value={clip.out}
          {...field}
          min={clip.in + 1 / timeline.fps}
          onChange={(rangeOut) => trimClip(track.id, clip.id, clip.in, rangeOut)}
        />
      </div>
      {speed !== 1 && (
        <p className="text-ui-12 text-attention">
          {copy('Export requires 1× speed. Check the clip timing after resetting.')}
        </p>
      )}
    </>
  )
}
