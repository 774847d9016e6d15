/*
 * Moves a title and changes its opacity at the playhead. The sliders show the pose of the given
 * moment, and what a change does depends on the keys: with a path it edits the key at this time,
 * without one it changes the clip as a whole.
 */
import type { TitlePose as Pose } from '@/frontend/lib/films/cut-document/cut-types'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { SliderRow } from './slider-row'
import type { TitleMoment } from './title-moment'

/** Where a title stands at the playhead. On a path, moving it sets a key there. */
export function TitlePose({ clipId, moment }: { clipId: string; moment: TitleMoment }) {
  const copy = useStudioCopy()
  const { keys, canKey, pose, time } = moment
  const hasPath = keys.length > 0
  const change = (changes: Partial<Pose>) => {
    const { pause, editTitlePose, setClipTransform } = readCutEditor()
    // The edit is meant for the frame on which the pose was shown, so playback stops first.
    pause()
    // The first key is not made here: a title without keys stays without a path until one is added
    // in TitlePath.
    if (hasPath) editTitlePose(clipId, time, changes)
    else setClipTransform(clipId, changes)
  }
  // Works in whole percent. Opacity is stored from 0 to 1, so 0.35 is shown as 35 and divided by
  // 100 on its way back. Without a path the sliders work wherever the playhead is; with one they
  // need a frame where a key stands or may be added.
  const slider = (label: string, percent: number, onChange: (percent: number) => void) => (
    <SliderRow
      label={label}
      shown={`${Math.round(percent)}%`}
      value={Math.round(percent)}
      min={0}
      max={100}
      step={1}
      disabled={hasPath && !canKey}
      onChange={onChange}
    />
  )
  return (
    <>
      {slider('X', pose.x, (x) => change({ x }))}
      {slider('Y', pose.y, (y) => change({ y }))}
      {slider(copy('Opacity'), pose.opacity * 100, (opacity) => change({ opacity: opacity / 100 }))}
    </>
  )
}
