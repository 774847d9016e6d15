import type { CSSProperties, ReactNode } from 'react'
import { composerClass } from '@/frontend/components/ui/composer-class'
import { cn } from '@/frontend/lib/styling/cn'
import './composer-backlight.css'

interface ComposerBacklightProps {
  /** Ravo works or listens. */
  active: boolean
  borderRadius: number
  /** The colours of the glow, as a gradient lists them. */
  gradientStops: string
  className?: string
  children: ReactNode
}

/** The frame of the composer, which glows. */
export function ComposerBacklight({
  active,
  borderRadius,
  gradientStops,
  className,
  children,
}: ComposerBacklightProps) {
  const style = { borderRadius, '--ravo-beam-stops': gradientStops } as CSSProperties
  return (
    <div style={style} className="relative isolate w-full">
      <div
        aria-hidden
        data-active={active}
        style={{ borderRadius }}
        className="ravo-beam-backlight pointer-events-none absolute -inset-0.5 -z-1 transition-opacity duration-500"
      />
      <div style={{ borderRadius }} className={cn(composerClass, 'w-full', className)}>
        {children}
      </div>
    </div>
  )
}
