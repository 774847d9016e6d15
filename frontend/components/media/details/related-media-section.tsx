/*
 * Shows a grid of assets related to the given one. The query supplies the list, and thumbnails
 * that report themselves unavailable are taken out of it again. Pressing a tile hands the asset to
 * onChoose or, without that, to the local preview dialog. When the reading has ended well with
 * nothing left to show, the whole section disappears, heading included.
 */
import { GalleryVerticalEnd, Heart } from 'lucide-react'
import { useState } from 'react'
import { AssetThumbnail } from '@/frontend/components/media/tiles/asset-thumbnail'
import { MediaAssetPreviewDialog } from '@/frontend/components/media/viewers/media-asset-preview-dialog'
import { ReadList } from '@/frontend/components/ui/read-list'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { labelOf, mediaBadgeWord, mediaTypeWords } from '@/frontend/lib/media/media-choices'
import { useRelatedMedia } from '@/frontend/lib/media/use-media-asset'
import { DetailsSection } from './details-section'

export function RelatedMediaSection({
  id,
  onChoose,
}: {
  id: string
  /** Without it, the chosen asset is shown large. */
  onChoose?: (asset: MediaAsset) => void
}) {
  const copy = useStudioCopy()
  // Stays null when onChoose is given, so the dialog at the end never opens then.
  const [previewed, setPreviewed] = useState<MediaAsset | null>(null)
  const query = useRelatedMedia(id)
  const { data: related = [], isLoading, isError } = query
  // Kept apart from the query's data, so reading the list again doesn't bring a broken tile back.
  // Ids are added through the updater form, because several thumbnails may fail before the next
  // rendering and each must build on the last.
  const [unavailable, setUnavailable] = useState<readonly string[]>([])
  const shown = related.filter((asset) => !unavailable.includes(asset.id))
  // While loading or after a failure the section stays, to give the spinner or the message a
  // place. If three assets came and all three prove unavailable, it goes as well. The return must
  // stay below the hooks, which have to run at every rendering.
  if (shown.length === 0 && !isLoading && !isError) return null
  return (
    <DetailsSection
      icon={GalleryVerticalEnd}
      label={copy('More like this')}
      aside={isLoading && <Spinner size="sm" variant="gray" />}
    >
      <ReadList
        room="lines"
        query={query}
        isEmpty={shown.length === 0}
        waiting={null}
        failed={copy('Results could not be loaded.')}
        empty={null}
        className="px-0"
      >
        <div className="grid grid-cols-3 gap-2">
          {shown.map((asset) => {
            // Empty words are dropped before joining, so an asset with just one word gets no stray
            // dot. The result is also the button's accessible name.
            const title = [labelOf(mediaTypeWords, asset.type), mediaBadgeWord(asset.role ?? '')]
              .filter(Boolean)
              .map((word) => copy(word))
              .join(' · ')
            return (
              <button
                key={asset.id}
                type="button"
                title={title}
                aria-label={title}
                onClick={() => (onChoose ?? setPreviewed)(asset)}
                className="group relative aspect-square overflow-hidden rounded-control bg-surface-2"
              >
                <AssetThumbnail
                  asset={asset}
                  onUnavailable={() => setUnavailable((known) => [...known, asset.id])}
                />
                {asset.favorite && (
                  <Heart
                    aria-hidden
                    className="absolute top-1.5 right-1.5 size-4 fill-white text-white drop-shadow"
                  />
                )}
              </button>
            )
          })}
        </div>
      </ReadList>
      <MediaAssetPreviewDialog asset={previewed} onClose={() => setPreviewed(null)} />
    </DetailsSection>
  )
}
