/*
 * Shows a short grid of the newest pictures in a universe, each of which opens in a preview. The
 * hook gathers the entries from the scope; this component draws them and reports clicks, while the
 * caller owns the preview and the way to the full media page. A universe without pictures gets no
 * section at all, not even a heading.
 */
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { RailHeading } from '@/frontend/components/worlds/entity-chrome/poster-rail'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { RecentMediaScope } from './recent-media'
import type { PreviewMedia } from './recent-media-grid'
import { useUniverseRecentMedia } from './use-universe-recent-media'

/** The newest pictures of all that lives in a universe. */
export function RecentCreations({
  scope,
  onPreviewMedia,
  onOpenMedia,
}: {
  scope: RecentMediaScope
  /**
   * Gets all the addresses along with the index, so a preview can move on to the neighbours.
   */
  onPreviewMedia: PreviewMedia
  onOpenMedia: () => void
}) {
  const copy = useStudioCopy()
  const entries = useUniverseRecentMedia(scope, 12)
  // Stands after both hooks, which must run in the same order at each render.
  if (entries.length === 0) return null
  // Same order and length as the tiles, so the third tile's index 2 is also its place here.
  // Filtering one and not the other would open the wrong picture.
  const urls = entries.map(({ imageUrl }) => imageUrl)
  // Several pictures can share an owner and so a label; the number in each button's description
  // tells them apart. Only the universe's own label is translated, since the others are names
  // people gave. The button covers the frame, which makes the whole picture clickable.
  return (
    <section aria-label={copy('Recent creations')}>
      <RailHeading title={copy('Recent creations')} onOpen={onOpenMedia} openLabel={copy('Open media')} />
      <div className="grid grid-cols-[repeat(auto-fill,minmax(9rem,1fr))] gap-3">
        {entries.map(({ id, imageUrl, focalPoint, label, source }, index) => (
          <MediaFrame
            key={id}
            src={imageUrl}
            ratio={1}
            fit="cover"
            focalPoint={focalPoint}
            emptyLabel=""
            errorLabel={copy('Picture unavailable')}
            className="group"
            mediaClassName="transition-transform duration-300 ease-out group-hover:scale-[1.03] motion-reduce:transition-none"
          >
            <button
              type="button"
              aria-label={copy('Preview {0}', source === 'universe' ? copy(label) : label)}
              aria-description={copy('Image {0}', index + 1)}
              onClick={() => onPreviewMedia(urls, index)}
              className="absolute inset-0 rounded-surface focus-visible:-outline-offset-4"
            />
          </MediaFrame>
        ))}
      </div>
    </section>
  )
}
