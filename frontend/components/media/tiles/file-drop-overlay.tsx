import { CloudUpload } from 'lucide-react'
import { cn } from '@/frontend/lib/styling/cn'

/** Lies over a drop zone while files are dragged across it. In a long one it keeps to the part in sight. */
export function FileDropOverlay({
  active,
  title,
  hint,
  rounded = 'rounded-sheet',
  className,
}: {
  active: boolean
  title: string
  hint?: string
  /** The corners of the zone. */
  rounded?: string
  className?: string
}) {
  return (
    <div
      aria-hidden={!active}
      className={cn(
        'pointer-events-none absolute inset-0 z-20 transition-[opacity,visibility] duration-150 motion-reduce:transition-none',
        // Unseen, its blur would still be drawn at every scroll.
        !active && 'invisible opacity-0',
        className,
      )}
    >
      <div
        className={cn(
          'sticky top-0 grid h-dvh max-h-full place-items-center border-2 border-dashed border-action/60 bg-page/60 p-4 backdrop-blur-sm',
          rounded,
        )}
      >
        <div className="flex flex-col items-center gap-1 rounded-surface border border-hairline bg-popover px-6 py-5 text-center shadow-floating">
          <CloudUpload aria-hidden className="mb-1.5 size-6 text-ink-2" />
          <p className="text-ui-15 font-medium">{title}</p>
          {hint && <p className="max-w-55 text-ui-13 text-ink-2">{hint}</p>}
        </div>
      </div>
    </div>
  )
}
