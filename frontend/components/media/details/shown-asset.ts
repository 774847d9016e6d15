import type { AssetChange } from '@/frontend/components/media/tiles/use-asset-changes'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import type { MediaSummary } from '@/frontend/lib/media/use-media-summaries'

/** What the sections of the details panel are given. */
export interface ShownAsset {
  /** As it was known before, until the details have arrived. */
  asset: MediaSummary & Pick<MediaAsset, 'id'>
  detail: MediaAsset | undefined
  change: (change: AssetChange) => void
  /** The field whose change is under way. */
  changing: AssetChange['field'] | undefined
}
