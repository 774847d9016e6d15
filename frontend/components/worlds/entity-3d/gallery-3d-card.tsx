/*
 * Draws one tile of a 3D gallery: a square viewer that opens the entry, controls laid over it, and
 * a caption below. The entry supplies the file's address, kind and origin, while the optional
 * summary adds the media id and the favorite mark, so favorite and details appear only when there
 * is an id. The tile keeps no state of its own: opening, details, download and deletion go up
 * through callbacks, and the favorite goes through its own hook.
 */
import { Ellipsis, Info, Maximize2, Trash2 } from 'lucide-react'
import { useId } from 'react'
import { FavoriteToggleButton } from '@/frontend/components/media/tiles/favorite-toggle-button'
import { MediaDownloadButton } from '@/frontend/components/media/tiles/media-download-button'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { useFavoriteToggle } from '@/frontend/components/media/tiles/use-favorite-toggle'
import { Viewer3D } from '@/frontend/components/media/viewers-3d/viewer-3d'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import type { MediaSummary } from '@/frontend/lib/media/use-media-summaries'
import type { Gallery3dEntry } from '@/frontend/lib/records/entity-records'
import { cn } from '@/frontend/lib/styling/cn'

interface Gallery3DCardProps {
  entry: Gallery3dEntry
  /**
   * Shown as it stands in the heading, and put in place of {0} in the accessible name of the tile
   * and of its picture.
   */
  label: string
  /**
   * Undefined when nothing is known of the entry as media; the tile can then still be opened,
   * downloaded and deleted.
   */
  summary: MediaSummary | undefined
  /** Leaves the graphics to a large view. */
  isResting: boolean
  onOpen: () => void
  onShowDetails: () => void
  onDownload: () => void
  /**
   * Runs as soon as the menu item is chosen; the tile itself asks for no confirmation.
   */
  onDelete: () => void
}

/** On devices with a pointer the bar shows under it, and for as long as something in it is used or busy. */
const revealed =
  'transition-opacity duration-200 motion-reduce:transition-none [@media(hover:hover)]:not-group-hover:not-group-has-focus-visible:not-has-aria-busy:not-has-data-popup-open:opacity-0'

/** A model or splat of a gallery. Whatever can be done with it stands over its picture, which opens it. */
export function Gallery3DCard({ entry, label, summary, isResting, ...actions }: Gallery3DCardProps) {
  const { copy, language } = useLanguage()
  const toggleFavorite = useFavoriteToggle()
  // Ties the overlaid buttons to the heading through aria-describedby. Their titles are the same
  // on every tile, so the description is what tells a screen reader which entry they act on; useId
  // keeps the ids of several tiles apart.
  const nameId = useId()
  // The empty object lets a missing summary be taken apart: id stays undefined and favorite
  // becomes false.
  const { id, favorite = false } = summary ?? {}
  // The entry's own thumbnail goes before that of the summary. With || an empty address falls
  // through as well, and with neither the viewer gets no picture element.
  const picture = entry.thumbnail_url || summary?.thumbnail_url
  // The opening button and the controls are siblings, because a button may not hold other buttons.
  // The bar lies over the opening button, so it lets pointer events through and only its action
  // cluster takes them back; a click on the "Open" label therefore lands on the button beneath.
  return (
    <article className="min-w-0">
      <div className="group relative aspect-square overflow-hidden rounded-surface bg-surface-2">
        <button
          type="button"
          aria-label={copy('Open {0}', label)}
          onClick={actions.onOpen}
          className="absolute inset-0 overflow-hidden rounded-[inherit] focus-visible:-outline-offset-2"
        >
          <Viewer3D
            kind={entry.kind}
            url={entry.url}
            isResting={isResting}
            picture={picture && <MediaPicture src={picture} alt={copy('Preview of {0}', label)} />}
          />
        </button>
        {id && (
          <div className="absolute top-2 left-2">
            <FavoriteToggleButton
              revealOnHover
              describedBy={nameId}
              isFavorite={favorite}
              onToggle={() => toggleFavorite({ id, favorite })}
            />
          </div>
        )}
        <div
          className={cn(
            'pointer-events-none absolute inset-x-0 bottom-0 flex items-center justify-between gap-2 p-2',
            revealed,
          )}
        >
          <span className="inline-flex h-8 items-center gap-1.5 rounded-control border border-white/15 bg-glass px-2 text-ui-12 font-medium text-white">
            <Maximize2 aria-hidden className="size-3.5" />
            {copy('Open')}
          </span>
          <ActionCluster tone="onMedia" className="pointer-events-auto backdrop-blur-none">
            {id && (
              <ActionClusterButton
                tone="onMedia"
                title={copy('Show media details')}
                aria-describedby={nameId}
                onClick={actions.onShowDetails}
              >
                <Info aria-hidden />
              </ActionClusterButton>
            )}
            <MediaDownloadButton
              url={entry.url}
              tone="onMedia"
              title={copy('Download 3D file')}
              aria-describedby={nameId}
              onClick={actions.onDownload}
            />
            <DropdownMenu>
              <DropdownMenuTrigger
                render={
                  <ActionClusterButton
                    tone="onMedia"
                    title={copy('More actions')}
                    aria-describedby={nameId}
                  />
                }
              >
                <Ellipsis aria-hidden />
              </DropdownMenuTrigger>
              <DropdownMenuContent align="end" className="min-w-44">
                <DropdownMenuItem onClick={actions.onDelete} className="text-fault [&_svg]:text-fault">
                  <Trash2 aria-hidden />
                  {copy('Delete 3D file')}
                </DropdownMenuItem>
              </DropdownMenuContent>
            </DropdownMenu>
          </ActionCluster>
        </div>
      </div>
      <h3 id={nameId} className="mt-2.5 truncate text-ui-13 font-medium">
        {label}
      </h3>
      <p className="mt-0.5 truncate text-ui-12 text-ink-2">
        {entry.provider ? (
          <span className="capitalize">{entry.provider}</span>
        ) : (
          copy(entry.source === 'upload' ? 'Uploaded' : 'Generated')
        )}
        <CreationTime time={entry.created_at} language={language} />
      </p>
    </article>
  )
}

/** Other clients may have stored something that is no time. */
function CreationTime({ time, language }: { time: string; language: string }) {
  const date = new Date(time)
  // An unreadable string makes an Invalid Date instead of throwing, and would otherwise be shown
  // as those very words.
  if (Number.isNaN(date.getTime())) return null
  // The dot is part of this string so that it goes away together with the time. Without a time
  // zone option the time is given in the zone of the reader's device.
  return ` · ${date.toLocaleString(language, { dateStyle: 'medium', timeStyle: 'short' })}`
}
