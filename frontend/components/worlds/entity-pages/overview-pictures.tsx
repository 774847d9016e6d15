/*
 * Shows pictures as a row of buttons under a heading, with an optional button for all media. It
 * keeps no state: a press reports the picture's position, and the caller decides what opens.
 * Places get wider tiles than characters and items.
 */
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { POSTER_ASPECT_RATIOS } from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { PosterRailRow } from '@/frontend/components/worlds/entity-chrome/poster-rail'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { OVERVIEW_PICTURE_LABELS } from './entity-overview-model'

interface OverviewPicturesProps {
  kind: ConnectedKind
  /**
   * Drawn in the order given. The addresses serve as React keys, so each should occur only once.
   */
  pictures: readonly string[]
  /**
   * Gets an index from zero into `pictures`, so the caller must open the same list in the same
   * order. The spoken label counts from one: index 0 of 8 reads "Open picture 1 of 8". Without
   * this callback the pictures are still shown, as disabled buttons.
   */
  onOpen?: (index: number) => void
  onSeeAll?: () => void
}

/** The newest pictures of an entity, in a row that scrolls sideways. */
export function OverviewPictures({ kind, pictures, onOpen, onSeeAll }: OverviewPicturesProps) {
  const copy = useStudioCopy()
  const heading = copy(OVERVIEW_PICTURE_LABELS[kind].pictures)
  // An empty list would still draw the heading over an empty row, so leaving out the section is up
  // to the caller.
  return (
    <section id="entity-looks" aria-label={heading} data-card-reveal-enter="" className="min-w-0">
      <div className="mb-3 flex items-baseline justify-between gap-4">
        <h3 className="text-ui-18">{heading}</h3>
        {onSeeAll && (
          <button
            type="button"
            onClick={onSeeAll}
            className="shrink-0 rounded-control text-ui-13 font-medium text-ink-2 transition-colors duration-150 hover:text-ink motion-reduce:transition-none"
          >
            {copy('All media')}
          </button>
        )}
      </div>
      <PosterRailRow>
        {pictures.map((url, index) => (
          <button
            key={url}
            type="button"
            disabled={!onOpen}
            aria-label={copy('Open picture {0} of {1}', index + 1, pictures.length)}
            onClick={() => onOpen?.(index)}
            style={{ width: kind === 'place' ? '15rem' : '10rem' }}
            className="group/picture shrink-0 snap-start rounded-surface"
          >
            <MediaFrame
              src={url}
              ratio={POSTER_ASPECT_RATIOS[kind]}
              fit="cover"
              mediaClassName="group-hover/picture:scale-[1.015] transition-transform duration-300 motion-reduce:transition-none"
            />
          </button>
        ))}
      </PosterRailRow>
    </section>
  )
}
