/*
 * Fills the stage with a message when there is no picture, in the same 16:9 shape so the layout
 * doesn't jump. StageSurface is the frame, and StageMessage is the usual content for it.
 */
import type { ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

interface StageSurfaceProps {
  /** Something is being made. */
  busy?: boolean
  /**
   * Tells screen readers how to announce the content: status waits its turn, alert interrupts.
   * Without it nothing is announced by itself.
   */
  role?: 'status' | 'alert'
  children: ReactNode
}

/** Stands in the stage’s place while there is no picture to show. */
export function StageSurface({ busy = false, role, children }: StageSurfaceProps) {
  return (
    <div
      data-media-status="surface"
      className="relative grid aspect-video w-full place-items-center overflow-hidden rounded-surface bg-surface-2"
    >
      {busy && (
        <div
          aria-hidden
          className="absolute inset-0 bg-linear-to-r from-transparent via-ink/6 to-transparent motion-safe:animate-ws-shimmer motion-reduce:hidden"
        />
      )}
      <div
        role={role}
        className={cn(
          'relative flex max-h-full max-w-lg flex-col items-center overflow-y-auto p-4 text-center',
        )}
      >
        {children}
      </div>
    </div>
  )
}

interface StageMessageProps {
  title: ReactNode
  text?: ReactNode
  children?: ReactNode
}

/**
 * The text and the row of buttons each bring their own top margin, so their wrappers are left out
 * when there is nothing in them.
 */
export const StageMessage = ({ title, text, children }: StageMessageProps) => (
  <>
    <p className="text-ui-15 font-medium">{title}</p>
    {text && <p className="mt-1 text-ui-13 text-balance text-ink-2">{text}</p>}
    {children && <div className="mt-4 flex flex-wrap justify-center gap-2">{children}</div>}
  </>
)
