/*
 * Lists the sounds of a collection under their own heading, in rows of one height. The rows are
 * laid out by the same TileWall as the visual media, with fewer columns. Each row can open,
 * favorite or remove its sound, and all three go to the actions passed in, so no state is kept
 * here.
 */
import { AudioLines, X } from 'lucide-react'
import { useId } from 'react'
import { FavoriteToggleButton } from '@/frontend/components/media/tiles/favorite-toggle-button'
import { MediaStatusBadge } from '@/frontend/components/media/tiles/media-badges'
import { TileWall } from '@/frontend/components/media/tiles/tile-wall'
import { pressableCardClass } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { describeAsset } from '@/frontend/lib/media/describe-asset'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { mediaBadgeWord } from '@/frontend/lib/media/media-choices'
import { cn } from '@/frontend/lib/styling/cn'
import type { BoardActions } from './collection-wall'

/**
 * Sounds have no shape to go by, so asset and width are ignored. Standing outside the component,
 * it stays the same function between renders.
 */
const rowHeight = () => 64

export function CollectionSounds({
  sounds,
  actions,
}: {
  sounds: readonly MediaAsset[]
  /**
   * The same object that the wall gets; its functions are spread over each row as properties.
   */
  actions: BoardActions
}) {
  const copy = useStudioCopy()
  return (
    <section aria-label={copy('Audio in collection')} className="flex flex-col gap-3">
      <h2 className="text-ui-18">{copy('Audio')}</h2>
      <TileWall
        items={sounds}
        heightOf={rowHeight}
        className="gap-3 sm:grid-cols-2 lg:grid-cols-3"
        renderTile={(sound) => <SoundRow sound={sound} {...actions} />}
      />
    </section>
  )
}

/**
 * One sound, named by its role or, without one, simply as audio. A status badge appears unless the
 * status is missing or draft.
 */
function SoundRow({ sound, onOpen, onRemove, onToggleFavorite }: BoardActions & { sound: MediaAsset }) {
  const copy = useStudioCopy()
  // Points to the hidden description below. All three buttons refer to it, as a screen reader
  // would otherwise hear the same “Remove” in each row without knowing which sound is meant.
  const nameId = useId()
  // The opening button lies beside the other two, not around them, since buttons can't be nested.
  // Remove is hidden until hover only on devices that can hover; elsewhere it stays visible, and
  // keyboard focus brings it out too.
  return (
    <div className={cn(pressableCardClass, 'group flex h-full items-center gap-2 pr-2')}>
      <button
        type="button"
        aria-describedby={nameId}
        onClick={() => onOpen(sound)}
        className="flex h-full min-w-0 flex-1 items-center gap-3 rounded-[inherit] pl-3 text-left focus-visible:-outline-offset-4"
      >
        <span className="grid size-10 shrink-0 place-items-center rounded-control bg-ink/7 text-ink-2">
          <AudioLines aria-hidden className="size-4.5" />
        </span>
        <span className="min-w-0">
          <span className="block truncate text-ui-13 font-medium first-letter:uppercase">
            {copy(sound.role ? mediaBadgeWord(sound.role) : 'audio')}
          </span>
          {sound.status && sound.status !== 'draft' && (
            <MediaStatusBadge status={sound.status} variant="secondary" />
          )}
        </span>
      </button>
      <span id={nameId} hidden>
        {describeAsset(sound, copy.language)}
      </span>
      <FavoriteToggleButton
        revealOnHover
        describedBy={nameId}
        isFavorite={sound.favorite}
        onToggle={() => onToggleFavorite(sound)}
      />
      <StudioButton
        variant="ghost"
        size="sm"
        iconOnly
        title={copy('Remove')}
        aria-label={copy('Remove')}
        aria-describedby={nameId}
        onClick={() => onRemove(sound)}
        className="focus-visible:opacity-100 [@media(hover:hover)]:not-group-hover:not-focus-visible:opacity-0"
      >
        <X aria-hidden />
      </StudioButton>
    </div>
  )
}
