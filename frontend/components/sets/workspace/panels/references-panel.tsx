/*
 * Lets a person choose the pictures a set begins with and ask for the price of registering them.
 * The list, its paging, the selection and the format all come in through references, so nothing is
 * stored here. A click on a tile goes out through toggle and comes back in chosen. The register
 * button sends the chosen ids with the grid that belongs to the format.
 */
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { targetGrids } from '@/frontend/lib/sets/building/set-job-request'
import { mostReferences, type SetReferences } from '@/frontend/lib/sets/building/use-set-references'
import { useSetWork } from '../set-work'
import { MediaTile, MediaTileGrid } from './media-tile-grid'
import { StartingImage } from './starting-image'

/** The pictures from which a set begins. */
export function ReferencesPanel({ references }: { references: SetReferences }) {
  const copy = useStudioCopy()
  // While isLocked is set, the format, the tiles and the register button are disabled, so the
  // selection can't be changed from here. Loading more images stays possible, as it leaves the
  // selection alone.
  const { isLocked, askPrice } = useSetWork()
  // chosen holds picture ids. Once it has mostReferences of them, the other tiles are disabled
  // while the chosen ones can still be taken out; without that exception a full selection could
  // not be changed. If the limit were 4, a person with 4 chosen would have to drop one before
  // picking another. A picked format other than 9:16 is set as 16:9, so targetGrids is asked for
  // one of these two.
  const { query, pictures, hasMore, showMore, chosen, toggle, format, setFormat } = references
  // Labels count from 1 and add the name where there is one: the second picture, named Harbor,
  // reads “Reference image 2 · Harbor”. A tile shows the thumbnail, or the picture itself if there
  // is none. The register button needs at least one choice, so no request goes out with an empty
  // list of images.
  return (
    <section className="flex min-w-0 flex-col items-start gap-4">
      <h3 className="flex items-baseline gap-2 text-ui-15 font-semibold">
        {copy('Reference images')}
        <span role="status" className="text-ui-12 font-normal text-ink-2">
          {copy('{0} selected', chosen.length)}
        </span>
      </h3>
      <div className="flex flex-wrap gap-2">
        <div className="w-52">
          <Select
            value={format}
            disabled={isLocked}
            onValueChange={(next) => setFormat(next === '9:16' ? '9:16' : '16:9')}
          >
            <SelectTrigger aria-label={copy('Frame format')}>
              <SelectValue />
            </SelectTrigger>
            <SelectContent>
              <SelectItem value="16:9">{copy('16:9 · Landscape')}</SelectItem>
              <SelectItem value="9:16">{copy('9:16 · Portrait')}</SelectItem>
            </SelectContent>
          </Select>
        </div>
        <StudioButton
          variant="primary"
          className="h-10"
          disabled={isLocked || chosen.length === 0}
          onClick={() =>
            void askPrice({
              task: 'images2PosedRGBD',
              images: [...chosen],
              target_grid: targetGrids[format],
            })
          }
        >
          {copy('Register references')}
        </StudioButton>
      </div>
      <p className="text-ui-13 text-ink-2">
        {copy('Choose one image of the set or several overlapping views.')}
      </p>
      <StartingImage references={references} />
      <ReadList
        query={query}
        isEmpty={pictures.length === 0}
        waiting={copy('Loading reference images…')}
        failed={copy('Could not load reference images')}
        empty={
          <EmptyStateMessage
            className="w-full"
            title={copy('No reference images yet')}
            hint={copy('Generate a starting image or add an image to this universe.')}
          />
        }
        className="w-full"
      >
        <MediaTileGrid
          items={pictures}
          itemId={({ id }) => id}
          minTileWidth={100}
          gap={10}
          label={copy('Available reference images')}
        >
          {({ id, thumbnail_url: thumbnail, canonical_url: address, entity_name: name }, index, tabIndex) => (
            <MediaTile
              url={thumbnail || address}
              label={copy('Reference image {0}', index + 1) + (name ? ` · ${name}` : '')}
              isChosen={chosen.includes(id)}
              disabled={isLocked || (!chosen.includes(id) && chosen.length >= mostReferences)}
              onChoose={() => toggle(id)}
              tabIndex={tabIndex}
            />
          )}
        </MediaTileGrid>
        {hasMore && (
          <StudioButton className="self-center" disabled={query.isFetchingNextPage} onClick={showMore}>
            {copy(query.isFetchingNextPage ? 'Loading images…' : 'More images')}
          </StudioButton>
        )}
      </ReadList>
    </section>
  )
}
