/*
 * Draws a clip's fades as a line with a handle at each inner end, and keeps a drag to itself until
 * it is over. While a handle moves, the local draft stands in for the stored fades, so the line
 * follows without a write to the store. Letting go writes both fades at once and drops the draft,
 * after which the stored values are drawn again.
 */
import { useState } from 'react'
import { normalizeFades } from '@/frontend/lib/films/cut-document/clip-fades'
import type { Fades, TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { clamp } from '@/frontend/lib/values/clamp'
import { FadeHandle } from './fade-handle'
import { FadeLine } from './fade-line'

export interface FadeOverlayProps {
  clip: TimelineClip
  /** Pixels. */
  width: number
  height: number
  isLocked: boolean
}

/** Draws how the picture of a video, or a title, comes and goes. It is stored when the pointer lets go. */
export function PictureFadeOverlay({
  clip,
  kind,
  width,
  height,
  isLocked,
}: FadeOverlayProps & { kind: 'video' | 'text' }) {
  const copy = useStudioCopy()
  const [drawn, setDrawn] = useState<Fades>()
  const stored = normalizeFades(clip.duration, kind === 'video' ? clip.video : clip.text?.animation)
  const { fadeIn, fadeOut } = drawn ?? stored

  // Pixels per second of this clip. At a width of 200 and 4 seconds it is 50, so a fade in of 1
  // second ends at 50 and a fade out of 0.5 seconds starts at 175.
  const zoom = width / clip.duration
  const [endOfIn, startOfOut] = [fadeIn * zoom, width - fadeOut * zoom]
  const top = Math.min(13, 0.22 * height)
  const foot = Math.min(35, 0.5 * height)
  // Keeps the handles off the edges. Half the width is the most, or else the lower bound of the
  // clamp would pass the upper one; at a width of 20 both handles sit at 10.
  const margin = Math.min(16, width / 2)
  const path = [
    `M 0 ${fadeIn > 0 ? foot : top}`,
    `L ${endOfIn} ${top} L ${startOfOut} ${top}`,
    `L ${width} ${fadeOut > 0 ? foot : top}`,
  ].join(' ')

  // The way moved is added to the stored fade, not to the draft, so it has to be counted from the
  // start of the drag. To the left lengthens a fade out, hence the sign.
  const drag = (side: keyof Fades) => (moved: { x: number }) => {
    const seconds = (moved.x / zoom) * (side === 'fadeIn' ? 1 : -1)
    // A press that hardly moves makes no draft, so that letting go stores nothing. Once there is a
    // draft, going back to the start counts too.
    if (!drawn && Math.abs(seconds) < 0.001) return
    setDrawn(normalizeFades(clip.duration, { ...stored, [side]: stored[side] + seconds }))
  }
  const store = () => {
    if (!drawn) return
    const { setClipVideoFade, setClipTextFade } = readCutEditor()
    const setFade = kind === 'video' ? setClipVideoFade : setClipTextFade
    setFade(clip.id, drawn.fadeIn, drawn.fadeOut)
    setDrawn(undefined)
  }
  const handle = (side: keyof Fades, x: number, label: string) => (
    <FadeHandle
      look="picture"
      x={clamp(x, margin, width - margin)}
      y={top}
      label={label}
      onDrag={drag(side)}
      onLetGo={store}
    />
  )
  return (
    <div className="pointer-events-none absolute inset-0">
      <FadeLine path={path} />
      {!isLocked && (
        <>
          {handle('fadeIn', endOfIn, copy(kind === 'video' ? 'Picture fade in' : 'Text fade in'))}
          {handle('fadeOut', startOfOut, copy(kind === 'video' ? 'Picture fade out' : 'Text fade out'))}
        </>
      )}
    </div>
  )
}
