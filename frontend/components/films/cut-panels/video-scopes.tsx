/*
 * Draws a histogram and a waveform of the preview picture several times a second. One animation
 * loop runs for as long as the component is there: it copies the video into a small hidden canvas,
 * reads the pixels and hands them to the two drawing functions together with the grade. Changed
 * properties reach the loop through a ref, so it need not restart. When there is nothing to
 * measure, both scopes show a message instead.
 */
import { type ReactNode, useEffect, useRef } from 'react'
import { colorGradeTransform } from '@/frontend/lib/films/cut-document/color-grading'
import type { ColorGrading } from '@/frontend/lib/films/cut-document/cut-types'
import { activePreviewVideoRef } from '@/frontend/lib/films/cut-editor/playback-clock'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  drawLumaWaveform,
  drawRgbHistogram,
  drawScopeMessage,
  sampleHeight,
  sampleWidth,
  sizeScopeCanvas,
} from './draw-scopes'

/** Milliseconds between two drawings. */
const pause = 90

interface VideoScopesProps {
  /** The clip under the playhead: in a gap, the preview's video holds the next one already. */
  clipId: string | undefined
  /** The grade of that clip's picture. */
  settings: ColorGrading
}

/** Measures the colours of the picture in the preview as it is graded. */
export function VideoScopes({ clipId, settings }: VideoScopesProps) {
  const copy = useStudioCopy()
  const histogram = useRef<HTMLCanvasElement>(null)
  const waveform = useRef<HTMLCanvasElement>(null)
  // The loop is set up once and would otherwise keep the clip and grade of the first render.
  const latest = useRef({ clipId, transform: colorGradeTransform(settings) })
  // Runs after every render, so the next drawing uses the current clip and grade.
  useEffect(() => void (latest.current = { clipId, transform: colorGradeTransform(settings) }))

  useEffect(() => {
    // Never added to the page. Its small fixed size bounds the work of each reading, however large
    // the video is.
    const unseen = Object.assign(document.createElement('canvas'), {
      width: sampleWidth,
      height: sampleHeight,
    })
    // Pixels are read back at every drawing, and this hint lets the browser keep the canvas where
    // reading is quick.
    const sample = unseen.getContext('2d', { willReadFrequently: true })
    const scopes = [histogram.current, waveform.current].map((canvas) => canvas?.getContext('2d'))
    const [levels, luma] = scopes
    // Without all three contexts nothing could be drawn, so the loop does not start and there is
    // nothing to clean up.
    if (!sample || !levels || !luma) return undefined

    const draw = () => {
      // Sized anew at each drawing, and the drawing functions get the size that comes back.
      const ofLevels = sizeScopeCanvas(levels.canvas, 64)
      const ofLuma = sizeScopeCanvas(luma.canvas, 90)
      // Writes to both scopes, so neither keeps showing an earlier picture beside the message.
      const say = (message: string) => {
        drawScopeMessage(levels, ofLevels.width, ofLevels.height, message)
        drawScopeMessage(luma, ofLuma.width, ofLuma.height, message)
      }
      const { clipId, transform } = latest.current
      const video = activePreviewVideoRef.current
      // The video has to hold the clip at the playhead. In a gap there is no such clip, and just
      // after a cut the element may still carry another id.
      const isShown = clipId !== undefined && video?.dataset.previewClipId === clipId
      // Below 2, a video has no data for its current position yet, and a width of 0 means its size
      // is unknown.
      if (!isShown || video.readyState < 2 || video.videoWidth === 0) {
        say('No signal')
        return
      }
      try {
        // Copies the plain frame, since styles on the video element do not reach drawImage. The
        // grade is therefore applied while drawing, by the transform.
        sample.drawImage(video, 0, 0, sampleWidth, sampleHeight)
        const { data } = sample.getImageData(0, 0, sampleWidth, sampleHeight)
        drawRgbHistogram(levels, ofLevels.width, ofLevels.height, data, transform)
        drawLumaWaveform(luma, ofLuma.width, ofLuma.height, data, sampleWidth, transform)
      } catch {
        // The picture may not be read back, or not yet.
        say('Unavailable')
      }
    }

    // Makes the first frame draw at once, whatever its timestamp is.
    let drawnAt = -Infinity
    let frame = requestAnimationFrame(function follow(now) {
      // Drawing waits for the first frame after the pause: at 60 frames a second that is the
      // sixth, after about 100 milliseconds.
      if (now - drawnAt >= pause) {
        drawnAt = now
        draw()
      }
      // The id is replaced on every frame, so the cleanup cancels the request that is pending and
      // not one already served.
      frame = requestAnimationFrame(follow)
    })
    return () => cancelAnimationFrame(frame)
  }, [])

  return (
    <div className="space-y-3 text-ui-12">
      <Scope name={copy('Histogram')}>
        <canvas ref={histogram} role="img" aria-label={copy('Histogram')} className="block" />
      </Scope>
      <Scope name={copy('Waveform')}>
        <canvas ref={waveform} role="img" aria-label={copy('Waveform')} className="block" />
      </Scope>
    </div>
  )
}

/** Dark in both themes, or the colours could not be told apart. */
function Scope({ name, children }: { name: string; children: ReactNode }) {
  // The name is hidden from screen readers because the canvas inside carries the same words as its
  // label.
  return (
    <div>
      <div aria-hidden className="mb-1">
        {name}
      </div>
      <div className="overflow-hidden rounded-control bg-black">{children}</div>
    </div>
  )
}
