import { useQueryClient } from '@tanstack/react-query'
import { useAssetChanges } from '@/frontend/components/media/tiles/use-asset-changes'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useRereadBeside } from '@/frontend/lib/cache/use-reread-beside'
import { errorText } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { type ChangedAsset, showChangedAsset } from '@/frontend/lib/media/show-changed-asset'
import { useMediaAsset } from '@/frontend/lib/media/use-media-asset'
import type { MediaSummary } from '@/frontend/lib/media/use-media-summaries'
import { ClassificationSection } from './classification-section'
import { GenerationOriginSection } from './generation-origin-section'
import { LinkedEntitiesSection } from './linked-entities-section'
import { NotesSection } from './notes-section'
import { MediaPreviewSection } from './preview-section'
import { QuickActionsSection } from './quick-actions-section'
import { RelatedMediaSection } from './related-media-section'
import { MediaTagsSection } from './tags-section'

export interface AssetDetailsProps {
  mediaId: string
  /** What the opener knows of the asset, shown until the details have arrived. */
  initialSummary?: MediaSummary
  /** For openers that hold a copy outside of the cache; every cached list is up to date already. */
  onAssetUpdated?: (asset: ChangedAsset) => void
  /** Shows a related asset in the opener's own way, instead of large. */
  onNavigateToAsset?: (asset: MediaAsset) => void
}

const RigCharacterPanel = lazyScreen(
  () => import('@/frontend/components/media/rigging/rig-character-panel'),
  'RigCharacterPanel',
  '',
)

/** All that is known of one asset, and how it is filed. Mounted anew for each asset. */
export function AssetDetails({
  mediaId,
  initialSummary,
  onAssetUpdated,
  onNavigateToAsset,
}: AssetDetailsProps) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const { data: detail, error, isLoading, refetch } = useMediaAsset(mediaId)
  useRereadBeside(refetch, 60_000)
  const { change, changing } = useAssetChanges(onAssetUpdated)
  const summary = initialSummary?.id === mediaId ? { ...initialSummary, id: mediaId } : undefined
  const asset = detail ?? summary

  if (isLoading && !asset) {
    return (
      <div className="grid h-full place-items-center">
        <Spinner />
      </div>
    )
  }
  // A rigged version outlives its source, and still needs no skeleton.
  const isVersion = Boolean(detail?.parent_media_id || detail?.metadata?.rigged)
  const shown = asset && { asset, detail, change, changing }
  return (
    <div className="flex flex-col gap-7">
      {error && !detail && (
        <p role="alert" className="text-ui-13 text-fault">
          {copy(errorText(error) || 'Failed to load media details')}
        </p>
      )}
      {shown && (
        <>
          <MediaPreviewSection {...shown} />
          {asset.type === 'model_3d' && !isVersion && <RigCharacterPanel mediaId={mediaId} />}
          <QuickActionsSection
            {...shown}
            onCollectionsChange={(ids) => showChangedAsset(client, { id: mediaId, collection_ids: ids })}
          />
          <ClassificationSection {...shown} />
          <MediaTagsSection {...shown} />
          {detail && <LinkedEntitiesSection detail={detail} />}
          {detail && <GenerationOriginSection detail={detail} />}
          <RelatedMediaSection id={mediaId} onChoose={onNavigateToAsset} />
          <NotesSection detail={detail} />
        </>
      )}
    </div>
  )
}
