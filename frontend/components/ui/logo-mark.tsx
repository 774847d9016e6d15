/*
 * Draws the logo as an inline SVG that scales from a 64-unit square to the wanted size. The layers
 * lie in painting order: a backing disc that follows the dark theme, then the glow and two waves
 * clipped to a circle, and the rim last. With a title the mark is announced as an image of that
 * name; without one, screen readers skip it.
 */
import { useId } from 'react'

/** A disc with a rising swell. Gradient ids are the mark's own, so that one mark never paints another. */
export function LogoMark({ size, className, title }: { size: number; className?: string; title?: string }) {
  // Stays the same from one render to the next, so the references below keep pointing at their
  // definitions.
  const id = useId()
  const glow = `${id}-glow`
  const wave = `${id}-wave`
  const rim = `${id}-rim`
  // Cuts the waves, drawn wider than the disc, to a radius of 28.6. The rim's stroke runs from
  // 28.7 to 30.5 (29.6 ± 0.9), so they end just short of it.
  const disc = `${id}-disc`
  return (
    <svg
      viewBox="0 0 64 64"
      width={size}
      height={size}
      className={className}
      {...(title ? { role: 'img', 'aria-label': title } : { 'aria-hidden': true })}
    >
      <defs>
        <radialGradient id={glow} cx="50%" cy="104%" r="78%">
          <stop offset="0%" stopColor="#b67aff" stopOpacity="0.55" />
          <stop offset="55%" stopColor="#688dff" stopOpacity="0.18" />
          <stop offset="100%" stopColor="#688dff" stopOpacity="0" />
        </radialGradient>
        <linearGradient id={wave} x1="0%" y1="20%" x2="100%" y2="80%">
          <stop offset="0%" stopColor="#8b5cf6" />
          <stop offset="50%" stopColor="#5b8dff" />
          <stop offset="100%" stopColor="#ff70c9" />
        </linearGradient>
        <linearGradient id={rim} x1="0%" y1="0%" x2="100%" y2="100%">
          <stop offset="0%" stopColor="#8b5cf6" />
          <stop offset="50%" stopColor="#5b8dff" />
          <stop offset="100%" stopColor="#ff70c9" />
        </linearGradient>
        <clipPath id={disc}>
          <circle cx="32" cy="32" r="28.6" />
        </clipPath>
      </defs>
      <circle cx="32" cy="32" r="30.2" className="fill-white dark:fill-[#0e0f11]" />
      <g clipPath={`url(#${disc})`}>
        <rect width="64" height="64" fill={`url(#${glow})`} />
        <path
          d="M2 37 C 12 27, 22 28, 31 36 S 51 45, 62 33 V 64 H 2 Z"
          fill={`url(#${wave})`}
          opacity="0.55"
        />
        <path d="M2 45 C 12 38, 21 39, 30 45 S 50 54, 62 43 V 64 H 2 Z" fill={`url(#${wave})`} />
      </g>
      <circle cx="32" cy="32" r="29.6" fill="none" stroke={`url(#${rim})`} strokeWidth="1.8" />
    </svg>
  )
}
