/*
 * Draws the loudness of a clip as a line over its width, with up to four points to drag: the ends
 * of the two fades and the bends between. During a drag the fades come from local state instead of
 * the clip, and letting go writes them to the editor once and clears that state.
 */
import { useState } from 'react'
import {
  audioFadeEnvelopeLine,
  audioFadeEnvelopePath,
  audioFadeGeometry,
  fadeHandleLevel,
} from '@/frontend/lib/films/cut-document/fade-curves'
import {
  type AudioFadeHandle,
  dragAudioFade,
  type DrawnAudioFades,
  drawnAudioFades,
  withNewFade,
} from '@/frontend/lib/films/cut-document/fade-drags'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { clamp } from '@/frontend/lib/values/clamp'
import { FadeHandle } from './fade-handle'
import { FadeLine } from './fade-line'
import type { FadeOverlayProps } from './picture-fade-overlay'

interface AudioFadeOverlayProps extends FadeOverlayProps {
  /** Leaves the picture above it free. */
  isStrip?: boolean
}

/** Room for the points at the borders of a clip. */
const margin = 8

/** Draws how loud a clip is over its length. It is stored when the pointer lets go. */
export function AudioFadeOverlay({ clip, width, height, isLocked, isStrip }: AudioFadeOverlayProps) {
  const copy = useStudioCopy()
  // The fades at the press and those drawn now. Undefined means that nothing is dragged and the
  // clip's own fades are shown.
  const [drag, setDrag] = useState<{ from: DrawnAudioFades; drawn: DrawnAudioFades }>()
  const { duration } = clip
  const fades = drag?.drawn ?? drawnAudioFades(clip)
  const { fadeIn, fadeOut } = fades

  // A strip is at least 18 pixels high: a height of 40 gives 18 instead of 11.2, and one of 100
  // gives 28.
  const strip = isStrip ? Math.max(18, 0.28 * height) : height
  const top = height - strip
  const xAt = (time: number) => clamp((time / duration) * width, 0, width)
  // Pixels count downwards, so full gain lies at the top of the strip. With a height of 100 and a
  // strip of 28, a gain of 0.5 lies at 86.
  const yAt = (gain: number) => height - gain * strip
  const { fadeInEnd, fadeOutStart } = audioFadeGeometry(duration, fades)
  const hasFades = fadeIn.duration > 0 || fadeOut.duration > 0

  const press = (handle: AudioFadeHandle) => {
    const from = withNewFade(drawnAudioFades(clip), handle, duration)
    setDrag({ from, drawn: from })
  }
  const follow = (handle: AudioFadeHandle) => (moved: { x: number; y: number }) => {
    // Turns pixels into seconds and gain. On a clip of 10 seconds drawn 200 wide, 20 to the right
    // is 1 second; 7 up in a strip of 28 is 0.25.
    const way = { seconds: (moved.x / width) * duration, level: -moved.y / strip }
    // Worked out from the fades at the press, not from the last drawn ones, so moved has to be the
    // whole way since then.
    setDrag((held) => held && { ...held, drawn: dragAudioFade(held.from, handle, way, duration) })
  }
  const store = () => {
    if (drag) readCutEditor().setClipAudioFade(clip.id, drag.drawn.fadeIn, drag.drawn.fadeOut)
    setDrag(undefined)
  }
  // Points keep 8 pixels from the borders. On a clip 12 wide both limits become 6, so they meet in
  // the middle and never cross.
  const handle = (name: AudioFadeHandle, label: string, time: number, gain: number) => (
    <FadeHandle
      look={name.startsWith('bend') ? 'bend' : 'end'}
      x={clamp(xAt(time), Math.min(margin, width / 2), Math.max(width - margin, width / 2))}
      y={clamp(yAt(gain), top + margin, height - margin)}
      label={label}
      onPress={() => press(name)}
      onDrag={follow(name)}
      onLetGo={store}
    />
  )
  // Lets the pointer through to what lies below, so the handles have to accept it for themselves.
  return (
    <div className="pointer-events-none absolute inset-0">
      <FadeLine
        top={top}
        path={audioFadeEnvelopeLine(duration, fades, width, strip)}
        area={hasFades ? audioFadeEnvelopePath(duration, fades, width, strip) : undefined}
      />
      {!isLocked && (
        <>
          {handle('fadeIn', copy('Fade in'), fadeInEnd, 1)}
          {handle('fadeOut', copy('Fade out'), fadeOutStart, 1)}
          {fadeIn.duration > 0 &&
            handle('bendIn', copy('Flex fade in'), fadeInEnd / 2, fadeHandleLevel(fadeIn, true))}
          {fadeOut.duration > 0 &&
            handle(
              'bendOut',
              copy('Flex fade out'),
              (duration + fadeOutStart) / 2,
              fadeHandleLevel(fadeOut, false),
            )}
        </>
      )}
    </div>
  )
}
