/*
 * Draws the plain parts around a 3D view: a message in its place, and a dock with round groups of
 * buttons. The parts hold no state; whoever renders them passes what is pressed and hears the
 * clicks. Buttons go inside a group and groups directly inside the dock, since the dock gives the
 * pointer back to its direct children.
 */
import type { ComponentProps, ReactNode } from 'react'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { cn } from '@/frontend/lib/styling/cn'

/** Stands where a view can't be shown. */
export function ViewerMessage({
  icon,
  role = 'status',
  children,
}: {
  icon: ReactNode
  role?: 'status' | 'alert'
  children: ReactNode
}) {
  return (
    <span role={role} className="@container block size-full">
      <span className="flex size-full flex-col items-center justify-center gap-2 p-2 text-center text-ui-11 text-balance text-ink-2 @md:gap-3 @md:text-ui-13 [&>svg]:size-6 @md:[&>svg]:size-9">
        {icon}
        {children}
      </span>
    </span>
  )
}

/** Lies low over a view, and holds its groups of buttons. */
export function ViewerToolbarDock({ className, ...dock }: ComponentProps<'div'>) {
  // The dock spans the full width, so it lets the pointer through to the view between its groups.
  // Without that, a drag that starts there would hit the dock.
  return (
    <div
      {...dock}
      className={cn(
        'pointer-events-none absolute inset-x-0 bottom-3 flex flex-wrap justify-center gap-2 px-3 *:pointer-events-auto',
        className,
      )}
    />
  )
}

export function ViewerToolbarGroup({ className, children }: { className?: string; children: ReactNode }) {
  return (
    <div
      className={cn(
        'flex h-10 items-center gap-0.5 rounded-full border border-white/15 bg-glass p-1 text-white backdrop-blur-md',
        className,
      )}
    >
      {children}
    </div>
  )
}

interface ViewerToolbarButtonProps {
  icon: ReactNode
  /** Stands beside the icon. */
  label?: string
  title: string
  /** What it is called, if not by its title. */
  name?: string
  /**
   * Left out, the button has no aria-pressed and isn't announced as a switch. The lighter
   * background needs a label too.
   */
  isPressed?: boolean
  onClick: () => void
}

export function ViewerToolbarButton({
  icon,
  label,
  title,
  name = title,
  isPressed,
  onClick,
}: ViewerToolbarButtonProps) {
  return (
    <Tooltip label={title}>
      <button
        type="button"
        aria-label={name}
        aria-pressed={isPressed}
        onClick={onClick}
        className={cn(
          'inline-flex h-8 items-center gap-1.5 rounded-full text-ui-12 font-medium whitespace-nowrap transition-colors hover:bg-white/15 motion-reduce:transition-none [&_svg]:size-4',
          label ? 'px-3' : 'w-8 justify-center',
          isPressed && label && 'bg-white/20',
        )}
      >
        {icon}
        {label}
      </button>
    </Tooltip>
  )
}
