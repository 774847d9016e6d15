/*
 * Searches a universe's media for the given words and shows the hits as tiles that open a details
 * panel. The type filter works on the answer already here and isn't part of the search call. Tiles
 * and panel share the chosen id, and the panel stands beside the list, so an empty or failed list
 * doesn't take it away.
 */
import { Sparkles } from 'lucide-react'
import { useState } from 'react'
import { MediaAssetDetailsPanel } from '@/frontend/components/media/details/media-asset-details-panel'
import { AssetThumbnail } from '@/frontend/components/media/tiles/asset-thumbnail'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { FoundMediaAsset } from '@/frontend/lib/media/media-search-api'
import { useUniverseMediaSearch } from '@/frontend/lib/worlds/universes/use-universe-media-search'
import { matchReasonText } from './match-reasons'
import { mediaTile, MediaTileCaption, mediaTileGrid } from './media-tile-caption'
import { matchesMediaTypeFilter, type MediaTypeFilter } from './media-type-filter'

interface FoundMediaGridProps {
  universeId: string
  words: string
  filter: MediaTypeFilter
}

/** What a search in a universe's media has found. */
export function FoundMediaGrid({ universeId, words, filter }: FoundMediaGridProps) {
  const { data, error, isFetching, refetch } = useUniverseMediaSearch(universeId, words)
  // An id rather than the asset, so the panel's summary is looked up afresh in the latest answer.
  const [detailsId, setDetailsId] = useState('')
  const copy = useStudioCopy()
  // Reasons come apart from the items and are joined by media id. An asset without an entry gets
  // undefined, and before the first answer the map is empty.
  const reasons = new Map(data?.match_by?.map(({ media_id, reasons: why }) => [media_id, why]))
  const found = (data?.items ?? []).filter(
    // One that was archived meanwhile leaves the list, and is back in its place once restored.
    (asset) => asset.status !== 'archived' && matchesMediaTypeFilter(asset, filter),
  )
  // `isLoading` is fed from `isFetching`, so a repeated search counts as loading too, not just the
  // first. The panel's summary comes from the unfiltered items: an asset that was just archived is
  // gone from `found` but still has one.
  return (
    <>
      <ReadList
        query={{ isLoading: isFetching, isFetching, error, refetch }}
        isEmpty={found.length === 0}
        waiting={null}
        failed={copy('Search failed')}
        empty={<NothingFound words={words} filter={filter} />}
      >
        <div className={mediaTileGrid}>
          {found.map((asset) => (
            <button key={asset.id} type="button" onClick={() => setDetailsId(asset.id)} className={mediaTile}>
              <AssetThumbnail asset={asset} />
              <MediaTileCaption lines={[ownerOf(asset, copy), matchReasonText(reasons.get(asset.id))]} />
            </button>
          ))}
        </div>
      </ReadList>
      {/* It stays open while what it shows leaves the list. */}
      <MediaAssetDetailsPanel
        mediaId={detailsId}
        initialSummary={data?.items?.find(({ id }) => id === detailsId)}
        onNavigateToAsset={({ id }) => setDetailsId(id)}
        onClose={() => setDetailsId('')}
      />
    </>
  )
}

function ownerOf({ entity_type: type, entity_name: name }: FoundMediaAsset, copy: StudioCopy): string {
  // An empty name counts as none, which leaves the type alone. Type "character" with name "Ada"
  // gives "character · Ada" before translation; with no type it reads "Media asset · Ada".
  if (!name) return copy(type || text('Universe media'))
  return `${copy(type || text('Media asset'))} · ${name}`
}

/**
 * Each text, and each translation of it, needs one {0}, where `NothingFound` cuts it.
 */
const nothingFound: Record<MediaTypeFilter, string> = {
  all: text('No catalogued media matched {0}.'),
  image: text('No catalogued media matched {0} in images.'),
  video: text('No catalogued media matched {0} in videos.'),
  audio: text('No catalogued media matched {0} in audios.'),
}

function NothingFound({ words, filter }: Pick<FoundMediaGridProps, 'words' | 'filter'>) {
  const copy = useStudioCopy()
  // Cut by hand so that the words can stand in bold. For images the parts are "No catalogued media
  // matched " and " in images."; with a second {0}, whatever follows it would be lost.
  const [before, after] = copy(nothingFound[filter]).split('{0}')
  return (
    <EmptyStateMessage
      icon={<Sparkles />}
      title={
        <>
          {before}
          <strong className="font-semibold wrap-anywhere">{words}</strong>
          {after}
        </>
      }
      hint={copy("Try a character name, a tag you've added, or a vibe like “rainy”.")}
    />
  )
}
