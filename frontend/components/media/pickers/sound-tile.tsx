/*
 * Draws one sound of a picker as a card with its title, its details, a mark for the selected state
 * and an embedded player. A button stretched over the whole card makes the choice. The player's
 * box is positioned too and comes later in the markup, so it lies above that button and takes its
 * own clicks.
 */
import { Check } from 'lucide-react'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import type { SoundTurn } from '@/frontend/components/media/players/use-sound-turns'
import { useInViewOnce } from '@/frontend/components/media/tiles/use-in-view-once'
import { pressableCardClass } from '@/frontend/components/ui/card'
import { cn } from '@/frontend/lib/styling/cn'
import type { PickerTile } from './media-picker'

export interface SoundTileProps extends PickerTile {
  url: string
  title: string
  /** Under the title. */
  details?: string
  /**
   * Spread onto the player after the fixed props, so a prop of the same name in here would win.
   */
  turn: SoundTurn
}

/** A sound to listen to, and to pick by a click beside its player. */
export function SoundTile({ url, title, details, isSelected, onChoose, turn }: SoundTileProps) {
  // The ref sits on the card, since the player does not exist until isVisible is true. The
  // player's box has a fixed height, so the card does not grow when the player appears.
  const { ref, isVisible } = useInViewOnce()
  return (
    <div
      ref={ref}
      className={cn(pressableCardClass, 'relative flex flex-col gap-2 p-3', isSelected && 'chosen')}
    >
      {/* It lies under the player: inside of one, Space would play and pick at once. */}
      <button
        type="button"
        aria-pressed={isSelected}
        aria-label={title}
        onClick={onChoose}
        className="absolute inset-0 rounded-[inherit]"
      />
      <div className="pointer-events-none flex min-w-0 items-start gap-2">
        <div className="min-w-0 flex-1">
          <p title={title} className="truncate text-ui-13 font-medium">
            {title}
          </p>
          {details && <p className="truncate text-ui-12 text-ink-2 tabular-nums">{details}</p>}
        </div>
        <span
          aria-hidden
          className={cn(
            'grid size-5 shrink-0 place-items-center rounded-full border',
            isSelected ? 'border-action bg-action text-action-foreground' : 'border-ink/25',
          )}
        >
          {isSelected && <Check className="size-3" />}
        </span>
      </div>
      <div className="relative h-9">
        {isVisible && <AudioPlayer src={url} variant="embedded" size="compact" tone="ink" {...turn} />}
      </div>
    </div>
  )
}
