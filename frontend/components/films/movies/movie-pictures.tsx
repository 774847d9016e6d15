/*
 * Lays out the tail of a movie's gallery as a grid of square picture buttons under a heading,
 * newest first. A click hands the whole gallery to the preview, not just the pictures on the page,
 * so a tile's place in the grid is turned back into its place in the gallery. An empty gallery
 * renders nothing, not even the heading.
 */
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { RailHeading } from '@/frontend/components/worlds/entity-chrome/poster-rail'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/**
 * Has to stay above 0: slice(-0) means slice(0), which would return the whole gallery.
 */
const shownPictures = 12

interface MoviePicturesProps {
  /** The movie's gallery, oldest first. */
  gallery: readonly string[]
  onOpenMedia: () => void
  /**
   * The index counts within the urls passed along with it, which are oldest first.
   */
  onPreview: (urls: readonly string[], index: number) => void
}

/** The newest pictures of a movie. */
export function MoviePictures({ gallery, onOpenMedia, onPreview }: MoviePicturesProps) {
  const copy = useStudioCopy()
  // With 15 pictures the slice keeps 3 to 14 and the reversal puts 14 first. Tile 0 then opens 15
  // - 1 - 0 = 14, and tile 11 opens 3.
  const newest = gallery.slice(-shownPictures).toReversed()
  if (newest.length === 0) return null
  return (
    <section aria-label={copy('Pictures')} data-card-reveal-enter="">
      <RailHeading title={copy('Pictures')} openLabel={copy('Open media')} onOpen={onOpenMedia} />
      <div className="grid grid-cols-[repeat(auto-fill,minmax(9rem,1fr))] gap-3">
        {newest.map((url, index) => (
          <button
            key={url}
            type="button"
            aria-label={copy('Preview picture {0}', index + 1)}
            onClick={() => onPreview(gallery, gallery.length - 1 - index)}
            className="group/picture rounded-surface"
          >
            <MediaFrame
              src={url}
              ratio={1}
              fit="cover"
              errorLabel={copy('Picture unavailable')}
              mediaClassName="transition-transform duration-300 group-hover/picture:scale-[1.015] motion-reduce:transition-none"
            />
          </button>
        ))}
      </div>
    </section>
  )
}
