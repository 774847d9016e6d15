/*
 * Sets the position and scale of a title as a whole. Once the title is on a path, the two position
 * sliders give way to a note, because the place then comes from the keys; scale can be changed in
 * both cases. Each slider writes just its own entry to the clip's transform.
 */
import type { TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { isOnPath } from '@/frontend/lib/films/cut-document/title-pose'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { clamp } from '@/frontend/lib/values/clamp'
import { finiteOr } from '@/frontend/lib/values/document-values'
import { SliderRow } from './slider-row'

/** Where a title stands in the picture, and how large it is. */
export function TitlePlace({ clip, disabled }: { clip: TimelineClip; disabled: boolean }) {
  const copy = useStudioCopy()
  const { setClipTransform } = readCutEditor()
  const place = (axis: 'x' | 'y', label: string) => {
    // A position that is no finite number counts as the middle. The text shows the stored value
    // and only the slider is clamped: 120 reads as 120% with the handle at 100, and nothing is
    // written until somebody moves it.
    const value = finiteOr(clip.transform[axis], 50)
    return (
      <SliderRow
        label={label}
        shown={`${Math.round(value)}%`}
        value={clamp(value, 0, 100)}
        min={0}
        max={100}
        step={1}
        disabled={disabled}
        onChange={(changed) => setClipTransform(clip.id, { [axis]: changed })}
      />
    )
  }
  // Kept as a factor and shown in percent, so 1.25 reads as 125%. Here too a value beyond the
  // slider, such as 2.5, is shown in full while the handle rests at its end.
  const scale = finiteOr(clip.transform.scale, 1)
  return (
    <>
      {isOnPath(clip) ? (
        <p className="text-ui-12 text-ink-2">
          {copy('Place and opacity follow the title’s path. Change them in Motion.')}
        </p>
      ) : (
        <>
          {place('x', copy('Position X'))}
          {place('y', copy('Position Y'))}
        </>
      )}
      <SliderRow
        label={copy('Scale')}
        shown={`${(scale * 100).toFixed(0)}%`}
        value={clamp(scale, 0.5, 2)}
        min={0.5}
        max={2}
        step={0.01}
        disabled={disabled}
        onChange={(changed) => setClipTransform(clip.id, { scale: changed })}
      />
    </>
  )
}
