/*
 * Draws the small marks over a tile: a play sign and length for clips, “Start” and “End” for
 * boundary frames, and a check for approval. The marks are placed absolutely, so they need a
 * positioned parent.
 */
import { Check, Play } from 'lucide-react'
import type { ReactNode } from 'react'
import type { TakeView } from '@/frontend/lib/films/shots/shot-takes'
import { formatSecondsTenth } from '@/frontend/lib/films/storyboards/sequence-timing'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

/** What a tile tells of its Take; all of it stands in the tile’s name, too. */
export function TakeMarks({ take: { kind, status, boundary, durationSec } }: { take: TakeView }) {
  const copy = useStudioCopy()
  // A Take that is being made or has failed has a placeholder in its tile, and no marks go over
  // it.
  if (status === 'pending' || status === 'failed') return null
  // Hidden from screen readers, as the tile's name says the same. The boundary `both` gives two
  // marks and no check, even when approved. The length is tested against undefined, so a length of
  // 0 would still be shown.
  return (
    <span aria-hidden>
      <span className="absolute top-1 left-1 flex gap-0.5">
        {kind === 'clip' && (
          <Mark>
            <Play className="size-2.5 fill-current" />
          </Mark>
        )}
        {(boundary === 'start' || boundary === 'both') && <Mark>{copy('Start')}</Mark>}
        {(boundary === 'end' || boundary === 'both') && <Mark>{copy('End')}</Mark>}
      </span>
      {status === 'approved' && boundary !== 'both' && (
        <Mark className="absolute bottom-1 left-1 bg-white text-black">
          <Check className="size-2.5 stroke-3" />
        </Mark>
      )}
      {kind === 'clip' && durationSec !== undefined && (
        <Mark className="absolute right-1 bottom-1 tabular-nums">{formatSecondsTenth(durationSec)}</Mark>
      )}
    </span>
  )
}

/**
 * Has no position of its own: the caller's `className` places it, or the row at the top does.
 */
const Mark = ({ className, children }: { className?: string; children: ReactNode }) => (
  <span
    className={cn(
      'grid h-4 min-w-4 place-items-center rounded-[5px] bg-glass px-1 text-[10px]/4 font-medium text-white',
      className,
    )}
  >
    {children}
  </span>
)
