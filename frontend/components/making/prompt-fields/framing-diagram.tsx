/*
 * Draws a frame with guide lines and a figure that is moved and scaled inside it. The transform
 * brings the picture's point (90, 25) to (90, y) and scales around it: with scale 2 and y 30, the
 * image's top edge goes from 17 to 14.
 */
import { useId } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Places the figure within the frame: how large it is, and how high its head. */
export function FramingDiagram({ scale, y }: { scale: number; y: number }) {
  const copy = useStudioCopy()
  // The gradient is looked up by id across the whole page, so two diagrams with a fixed id would
  // share the first one's.
  const lightId = useId()
  return (
    <svg
      role="img"
      aria-label={copy('Framing diagram')}
      viewBox="0 0 180 100"
      className="block aspect-9/5 w-full overflow-hidden"
    >
      <radialGradient id={lightId} cx="50%" cy="39%" r="65%">
        <stop offset="0%" stopColor="#4b515e" />
        <stop offset="100%" stopColor="#14161a" />
      </radialGradient>
      <rect width="180" height="100" fill={`url(#${lightId})`} />
      <path d="M0 73H180M20 0V100M160 0V100" stroke="#fff" strokeOpacity="0.14" strokeWidth="0.6" />
      <image
        href="/cinematography/framing-actor.webp"
        x="63.5"
        y="17"
        width="53"
        height="80"
        transform={`translate(90 ${y}) scale(${scale}) translate(-90 -25)`}
      />
      <path
        d="M10 23V10H23M157 10H170V23M10 77V90H23M157 90H170V77"
        fill="none"
        stroke="#fff"
        strokeOpacity="0.75"
        strokeWidth="1.2"
      />
    </svg>
  )
}
