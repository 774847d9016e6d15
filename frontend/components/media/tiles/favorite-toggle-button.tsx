import { Heart } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

/** Lies over a tile, whose own click it keeps to itself. With `revealOnHover`, the tile is a Tailwind `group`. */
export function FavoriteToggleButton({
  isFavorite,
  onToggle,
  revealOnHover = false,
  describedBy,
}: {
  isFavorite: boolean
  onToggle: () => void
  revealOnHover?: boolean
  /** The id of what names the medium: every tile has this button. */
  describedBy?: string
}) {
  const copy = useStudioCopy()
  const label = copy(isFavorite ? 'Remove favorite' : 'Mark as favorite')
  return (
    <button
      type="button"
      aria-label={label}
      aria-describedby={describedBy}
      title={label}
      onClick={(event) => {
        event.stopPropagation()
        onToggle()
      }}
      className={cn(
        'grid size-7 place-items-center rounded-full bg-glass text-white transition-[scale,opacity] duration-150 hover:scale-110 motion-reduce:transition-none',
        revealOnHover &&
          !isFavorite &&
          'focus-visible:opacity-100 [@media(hover:hover)]:not-group-hover:not-focus-visible:opacity-0',
      )}
    >
      <Heart
        aria-hidden
        strokeWidth={isFavorite ? 2 : 1.8}
        className={cn('size-4', isFavorite && 'fill-current')}
      />
    </button>
  )
}
