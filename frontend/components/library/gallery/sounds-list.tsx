/*
 * Lays the sounds of a gallery out as a grid of cards, each with a title, a row of action buttons
 * and an embedded player. The list calls useSoundTurns once and gives each card the turn for its
 * sound's id, which the card spreads onto its player, so the players are coordinated from the
 * parent and not by the cards themselves. Every button hands the sound and its index back through
 * the shared actions object. The cards keep no state of their own.
 */
import { FolderInput, Info, Star, Trash2 } from 'lucide-react'
import { type ComponentProps, type ReactNode, useId } from 'react'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { type SoundTurn, useSoundTurns } from '@/frontend/components/media/players/use-sound-turns'
import { galleryGridStyle } from '@/frontend/components/media/tiles/gallery-tiles'
import { MediaDownloadButton } from '@/frontend/components/media/tiles/media-download-button'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { cardClass } from '@/frontend/components/ui/card'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { soundTitle } from '@/frontend/lib/media/sound-title'
import { cn } from '@/frontend/lib/styling/cn'
import { GalleryEmptyState } from './gallery-empty-state'
import type { MediaActions } from './media-actions'

interface SoundsListProps {
  /**
   * The order counts: a sound's position here decides which card is marked as newest, the number
   * in a fallback title and the index that its actions receive.
   */
  sounds: readonly MediaAsset[]
  /**
   * Goes only into the accessible label of the section.
   */
  entityName: string
  /**
   * Shared by all cards. saveToEntity may be missing, and then the cards leave out its button.
   */
  actions: MediaActions
  /** Whether the first sound is the newest one. */
  isNewestFirst: boolean
  /** A sound is being uploaded or made. */
  busyElsewhere: boolean
  /** What leads to further sounds. */
  footer: ReactNode
  /**
   * Handed on to galleryGridStyle, which gives the grid its style for audio.
   */
  maxColumns: number
  /**
   * The media type is left out because the list sets it to audio itself. These props are spread
   * after it, so a type given here would win.
   */
  emptyState: Omit<ComponentProps<typeof GalleryEmptyState>, 'mediaType'>
}

/** The sounds of a gallery, of which one plays at a time. */
export function SoundsList(list: SoundsListProps) {
  const { sounds, entityName, actions, isNewestFirst, busyElsewhere, footer, maxColumns, emptyState } = list
  const copy = useStudioCopy()
  // Called here and not in the cards, so that all the players take their turns from the same hook
  // state.
  const turnOf = useSoundTurns()
  // The empty state needs both conditions: no sounds and nothing under way. With no sounds but a
  // busy gallery, the grid is drawn with the busy notice as its one tile. The footer follows in
  // either case, so further sounds can be reached even from an empty list.
  return (
    <section
      aria-label={copy('Sounds for {0}', entityName)}
      data-testid="audio-stage"
      data-ws-root=""
      className="flex flex-col items-start gap-4"
    >
      {sounds.length === 0 && !busyElsewhere ? (
        <GalleryEmptyState mediaType="audio" {...emptyState} />
      ) : (
        <div className="grid w-full" style={galleryGridStyle('audio', maxColumns)}>
          {busyElsewhere && (
            <p className={cn(cardClass, 'flex items-center p-4')}>
              <StatusDot tone="busy" label={copy('Making a new sound…')} className="text-ui-13" />
            </p>
          )}
          {sounds.map((sound, index) => (
            <SoundCard
              key={sound.id}
              sound={sound}
              index={index}
              isNewest={isNewestFirst && index === 0}
              actions={actions}
              turn={turnOf(sound.id)}
            />
          ))}
        </div>
      )}
      {footer}
    </section>
  )
}

/**
 * One sound with its buttons and player. The turn is spread onto the player after the source and
 * the sizes, so it would win over a prop of the same name there, while the class name comes last
 * and stays.
 */
function SoundCard({
  sound,
  index,
  isNewest,
  actions,
  turn,
}: {
  sound: MediaAsset
  /**
   * Counted from zero, and passed unchanged to the actions. Only the fallback title adds one.
   */
  index: number
  /**
   * Worked out by the list, since a card can't tell in which order the sounds are sorted.
   */
  isNewest: boolean
  actions: MediaActions
  turn: SoundTurn
}) {
  const copy = useStudioCopy()
  // The player and the download button use the same address.
  const url = sound.canonical_url
  // The buttons carry the same titles on every card, so each one points to this heading to say
  // which sound it acts on. useId keeps the ids of several cards apart.
  const titleId = useId()
  // A sound without a title is named by its place: index 2 gives "Sound 3". The number belongs to
  // the position, so it changes when the sound moves in the list. Only null or undefined leads to
  // the fallback.
  const title = soundTitle(sound) ?? copy('Sound {0}', index + 1)
  // The save button is drawn only when there is a saveToEntity action. Its click handler uses an
  // optional call all the same, because TypeScript doesn't carry the check of a property into a
  // callback.
  return (
    <article data-testid="audio-card" className={cn(cardClass, 'flex flex-col gap-3 p-4')}>
      <div className="flex items-start justify-between gap-3">
        <div className="min-w-0">
          <h3 id={titleId} title={title} className="truncate text-ui-13 font-medium tracking-normal">
            {title}
          </h3>
          {isNewest && <p className="text-ui-12 text-ink-2">{copy('Newest')}</p>}
        </div>
        <ActionCluster className="-my-1 shrink-0">
          <ActionClusterButton
            data-testid="audio-favorite"
            title={copy(sound.favorite ? 'Remove from favourites' : 'Add to favourites')}
            aria-describedby={titleId}
            active={sound.favorite}
            onClick={() => actions.toggleFavorite(sound, index)}
          >
            <Star aria-hidden className={cn('size-4', sound.favorite && 'fill-current')} />
          </ActionClusterButton>
          <ActionClusterButton
            data-testid="audio-details"
            title={copy('Sound details')}
            aria-describedby={titleId}
            onClick={() => actions.showDetails(sound, index)}
          >
            <Info aria-hidden />
          </ActionClusterButton>
          <MediaDownloadButton
            data-testid="audio-download"
            url={url}
            title={copy('Download sound')}
            aria-describedby={titleId}
            onClick={() => actions.download(sound, index)}
          />
          {actions.saveToEntity && (
            <ActionClusterButton
              title={copy('Save to entity')}
              aria-describedby={titleId}
              onClick={() => actions.saveToEntity?.(sound, index)}
            >
              <FolderInput aria-hidden />
            </ActionClusterButton>
          )}
          <ActionClusterButton
            data-testid="audio-delete"
            title={copy('Delete sound')}
            aria-describedby={titleId}
            onClick={() => actions.delete(sound, index)}
          >
            <Trash2 aria-hidden />
          </ActionClusterButton>
        </ActionCluster>
      </div>
      <AudioPlayer
        src={url}
        describedBy={titleId}
        variant="embedded"
        size="compact"
        {...turn}
        className="mt-auto"
      />
    </article>
  )
}
