/*
 * Lays recent pictures out as square tiles, each with a caption and a round link to the media of
 * its owner. With a preview handler the tile itself is a button that opens the picture large;
 * without one it is a link to the same media page. The grid keeps the list of addresses and gives
 * each tile a function that already knows its index, so a tile needs no knowledge of its
 * neighbours.
 */
import { Image as ImageIcon } from 'lucide-react'
import { FallbackImage } from '@/frontend/components/media/tiles/fallback-image'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { mediaTile, MediaTileCaption, mediaTileGrid } from './media-tile-caption'
import type { RecentMediaEntry } from './recent-media'

/**
 * The index counts within `urls`, from zero.
 */
export type PreviewMedia = (urls: string[], index: number) => void

interface RecentMediaGridProps {
  entries: readonly RecentMediaEntry[]
  /**
   * Left out, the tiles become links.
   */
  onPreviewMedia?: PreviewMedia
}

/** The newest pictures of a universe. Each opens large, or leads to the media of whom it shows. */
export function RecentMediaGrid({ entries, onPreviewMedia }: RecentMediaGridProps) {
  const copy = useStudioCopy()
  // Reached when a filter leaves nothing over, as the text says, and also when there was nothing
  // to begin with.
  if (entries.length === 0) {
    return <EmptyStateMessage icon={<ImageIcon />} title={copy('No recent media matched this filter yet.')} />
  }
  // Built from the same entries in the same order as the tiles, so an index means the same picture
  // in both.
  const urls = entries.map(({ imageUrl }) => imageUrl)
  return (
    <div className={mediaTileGrid}>
      {entries.map((entry, index) => (
        <RecentMediaTile
          key={entry.id}
          entry={entry}
          number={index + 1}
          onPreview={onPreviewMedia && (() => onPreviewMedia(urls, index))}
        />
      ))}
    </div>
  )
}

function RecentMediaTile({
  entry,
  number,
  onPreview,
}: {
  /**
   * Its `href` leads to the owner's media and not to this one picture.
   */
  entry: RecentMediaEntry
  /** Its place in the grid: several may show the same record. */
  number: number
  /**
   * Takes no arguments, since the grid has already bound the addresses and the index. It stays
   * undefined when the grid got no handler.
   */
  onPreview?: () => void
}) {
  const copy = useStudioCopy()
  const { imageUrl, focalPoint, avatarUrl, href } = entry
  // The universe's own pictures are labelled by a text, which can be translated; names stay as they are.
  const label = entry.source === 'universe' ? copy(entry.label) : entry.label
  // Names the round link, both in the tooltip and for screen readers, because the link shows only
  // a picture.
  const open = copy('Open {0} media', label)
  // Stretches the button or link over the tile. The focus outline is drawn inward, as the tile
  // hides what runs over its edge.
  const whole = 'absolute inset-0 rounded-[inherit] focus-visible:-outline-offset-4'
  // The order of the parts matters. The large button or link lies over the picture, and the round
  // link follows it so that it lies on top and can be clicked by itself. They are siblings because
  // HTML does not allow a link inside a button. The caption lets clicks through to what lies
  // around it. A tile needs both a handler and an address to offer a preview; otherwise it falls
  // back to the link.
  return (
    <div className={mediaTile}>
      <MediaFrame
        src={imageUrl}
        ratio={1}
        fit="cover"
        focalPoint={focalPoint}
        rounded="none"
        errorLabel={copy('Picture unavailable')}
        mediaClassName="transition-[scale] duration-200 group-hover:scale-105 motion-reduce:transition-none"
      />
      <MediaTileCaption lines={[`${copy(entry.source)} · ${label}`]} />
      {onPreview && imageUrl ? (
        <button
          type="button"
          aria-label={copy('Preview {0}', label)}
          aria-description={copy('Image {0}', number)}
          onClick={onPreview}
          className={whole}
        />
      ) : (
        <Link href={href} aria-label={label} className={whole} />
      )}
      <Tooltip label={open}>
        <Link
          href={href}
          aria-label={open}
          aria-description={copy('Image {0}', number)}
          className="absolute top-2 right-2 grid size-7 place-items-center overflow-hidden rounded-full bg-glass text-white ring-1 ring-white/40 transition-transform hover:scale-110 motion-reduce:transition-none"
        >
          <FallbackImage
            imageUrl={avatarUrl}
            size={28}
            focalPoint={{ x: 50, y: 0 }}
            fallback={<ImageIcon aria-hidden className="size-3.5" />}
          />
        </Link>
      </Tooltip>
    </div>
  )
}
