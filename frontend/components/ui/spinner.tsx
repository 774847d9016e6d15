/*
 * Draws a turning ring that fades along its way, alone or with words beside it. Size picks the
 * measures, variant picks a text colour, and the ring is stroked with a gradient of that colour.
 */
import { useId } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * In pixels. The drawing uses the same units, as the viewBox is as large as the element.
 */
const sizes = {
  xs: { side: 12, stroke: 2 },
  sm: { side: 16, stroke: 2.5 },
  md: { side: 24, stroke: 3 },
  lg: { side: 32, stroke: 4 },
  xl: { side: 48, stroke: 5 },
}

/**
 * The gradient is made of currentColor, so a text colour is all that a variant needs. The first
 * three take the colour of what surrounds them.
 */
const variants = {
  primary: 'text-current',
  indigo: 'text-current',
  purple: 'text-current',
  gray: 'text-ink-2',
  white: 'text-white',
}

interface SpinnerLook {
  size?: keyof typeof sizes
  variant?: keyof typeof variants
  className?: string
}

export function Spinner({ size = 'md', variant = 'primary', className }: SpinnerLook) {
  const copy = useStudioCopy()
  // Shared gradient ids would lend every spinner the first one's colour.
  const tail = useId()
  const { side, stroke } = sizes[size]
  const middle = side / 2
  // Half the stroke lies outside the radius, so it is taken off to keep the ring within the box.
  // For md: 12 - 1.5 = 10.5. The path starts at 12, 1.5 and goes down 21 and back up in two half
  // circles, because a single arc that ends where it starts draws nothing.
  const radius = middle - stroke / 2
  return (
    <svg
      role="status"
      aria-label={copy('Loading')}
      width={side}
      height={side}
      viewBox={`0 0 ${side} ${side}`}
      fill="none"
      className={cn(
        'shrink-0 animate-spin motion-reduce:[animation-duration:2.4s]',
        variants[variant],
        className,
      )}
    >
      <defs>
        <linearGradient id={tail} gradientUnits="userSpaceOnUse" x1={middle} y1="0" x2="0" y2={side}>
          <stop offset="0%" stopColor="currentColor" stopOpacity="0.95" />
          <stop offset="45%" stopColor="currentColor" stopOpacity="0.08" />
        </linearGradient>
      </defs>
      <path
        d={`M ${middle} ${stroke / 2} a ${radius} ${radius} 0 0 1 0 ${radius * 2} a ${radius} ${radius} 0 0 1 0 ${-radius * 2}`}
        stroke={`url(#${tail})`}
        strokeWidth={stroke}
        strokeLinecap="round"
      />
    </svg>
  )
}

/**
 * The class name goes to the row, not to the ring; size and variant go on to the ring.
 */
export function LabeledSpinner({ text, className, ...look }: SpinnerLook & { text: string }) {
  return (
    <div className={cn('inline-flex items-center gap-3', className)}>
      <Spinner {...look} />
      <span className="text-ui-13 text-ink-2">{text}</span>
    </div>
  )
}
