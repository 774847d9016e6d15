/*
 * Shows the keys of a title as marks on a line, with a slider to scrub through the title and
 * buttons to add, remove, ease or clear keys. Two clocks meet here: seeking works in timeline
 * seconds, while keys and edits use the title's own time. The moment passed in holds both for the
 * current playhead. Seeking and editing go through the editor store, and the new state returns as
 * a new moment.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { formatTimecode, secondsToFrame, snapToFrame } from '@/frontend/lib/films/cut-document/frame-times'
import type { TitlePoseEdit } from '@/frontend/lib/films/cut-document/title-pose'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { EditorSlider } from './editor-slider'
import type { TitleMoment } from './title-moment'

interface TitlePathProps {
  /**
   * Gives the start, the trim and the duration by which keys are placed on the line.
   */
  clip: TimelineClip
  /**
   * Has to be the rate the moment was made with, or frames counted here would not match its
   * playhead.
   */
  fps: number
  /**
   * Has to be made from the same clip. The key under the playhead is recognised by identity, so
   * here must be one of the objects in keys.
   */
  moment: TitleMoment
}

/** The keys of a title's path, and the way from one to the next. */
export function TitlePath({ clip, fps, moment }: TitlePathProps) {
  const copy = useStudioCopy()
  // For a title with start 5 and in 1, a playhead of 6 goes with a time of 2.
  const { keys, here, isInside, canKey, playhead, time } = moment
  // Takes timeline seconds. The scrub slider counts frames from the start of the title: two
  // seconds at 30 frames give 0 to 59, as frame 60 is already behind the end.
  const seek = (to: number) => {
    const { pause, setCurrentTime } = readCutEditor()
    // Playback would otherwise carry the playhead on from the place that was just chosen.
    pause()
    setCurrentTime(snapToFrame(to, fps))
  }
  // Edits apply to the title's own time at the playhead. An empty change adds a key without
  // altering a value, and the words remove, ease and clear stand for the other edits. Ease is
  // offered only on a key that is not the last, because easing needs a way to a next one.
  const edit = (change: TitlePoseEdit) => readCutEditor().editTitlePose(clip.id, time, change)
  // Takes seconds since the visible start: 0.5 in a clip of 2 seconds is 25%. The playhead line
  // and the marks share it, so they meet on the same spot.
  const placeOf = (sinceStart: number) => `${(sinceStart / clip.duration) * 100}%`
  return (
    <div role="group" aria-label={copy('Keyframes')} className="space-y-3">
      <div className="flex h-7.5 items-center justify-between text-ui-12">
        <span>
          {copy('Keyframes')} · {keys.length}
        </span>
        {isInside ? (
          <StudioButton size="sm" disabled={!canKey} onClick={() => edit(here ? 'remove' : {})}>
            {copy(here ? 'Remove key' : 'Add key')}
          </StudioButton>
        ) : (
          <StudioButton size="sm" onClick={() => seek(clip.start)}>
            {copy('Go to title')}
          </StudioButton>
        )}
      </div>
      <EditorSlider
        aria-label={copy('Scrub title')}
        min={0}
        max={Math.max(0, secondsToFrame(clip.duration, fps) - 1)}
        step={1}
        value={secondsToFrame(playhead - clip.start, fps)}
        onChange={({ target }) => seek(clip.start + target.valueAsNumber / fps)}
        className="block"
      />
      <div className="relative mx-2 h-5 before:absolute before:inset-x-0 before:top-1/2 before:h-px before:bg-ink/20">
        {isInside && (
          <span
            aria-hidden
            className="absolute inset-y-0 w-px bg-ink"
            style={{ left: placeOf(playhead - clip.start) }}
          />
        )}
        {keys
          .filter((key) => key.time >= clip.in && key.time < clip.out)
          .map((key) => {
            // The way back from title time to timeline time: a key at 2, with in 1 and start 5,
            // stands at 6. Keys in trimmed parts were filtered out before, since their place would
            // lie outside the line, but they still count in the number shown above.
            const at = key.time - clip.in + clip.start
            return (
              <button
                key={key.id}
                type="button"
                aria-label={`${copy('Go to keyframe')} ${formatTimecode(at, fps)}`}
                aria-pressed={key === here}
                onClick={() => seek(at)}
                style={{ left: placeOf(key.time - clip.in) }}
                className={cn(
                  'absolute inset-y-0 w-5 -translate-x-1/2 rounded-full text-ui-13 leading-5',
                  key === here ? 'text-ink' : 'text-ink-2 hover:text-ink',
                )}
              >
                ◆
              </button>
            )
          })}
      </div>
      {keys.length > 0 && (
        <div className="flex justify-between gap-2">
          {here && here !== keys.at(-1) && (
            <StudioButton size="sm" onClick={() => edit('ease')}>
              {copy(here.easing === 'easeInOut' ? 'Ease in and out' : 'Linear')}
            </StudioButton>
          )}
          <StudioButton variant="ghost" size="sm" className="ml-auto" onClick={() => edit('clear')}>
            {copy('Clear path')}
          </StudioButton>
        </div>
      )}
    </div>
  )
}
