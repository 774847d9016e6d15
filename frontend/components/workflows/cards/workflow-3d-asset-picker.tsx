/*
 * Lets the user pick 3D files from the gallery of one entity, in a sheet. The assets are read page
 * by page while the sheet is open, drawn as tiles, and compared with the node's picks by address.
 * A click reports the address and its kind to the caller, who changes the selection; the new list
 * then comes back through the props and marks the tiles.
 */
import { Box } from 'lucide-react'
import { useMemo } from 'react'
import { entityTypeLabel, entityTypeWord } from '@/frontend/components/entity-marks/entity-type-words'
import { libraryColumns } from '@/frontend/components/media/pickers/library-columns'
import { TileButton } from '@/frontend/components/media/pickers/picture-tile'
import { AssetThumbnail } from '@/frontend/components/media/tiles/asset-thumbnail'
import { LoadMoreButton } from '@/frontend/components/media/tiles/load-more-button'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { SheetModal } from '@/frontend/components/ui/sheet-modal'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toProxy3DMediaUrl } from '@/frontend/lib/media/media-urls'
import { useEntityMediaAssets } from '@/frontend/lib/media/use-media-assets'

interface Workflow3dAssetPickerProps {
  isOpen: boolean
  onCloseAction: () => void
  entityType: string
  entityId: string
  /** A place has sets, all else has models. */
  allowedKind: 'splat' | 'glb'
  selectedUrls: readonly string[]
  onSelectUrl: (url: string, kind: 'splat' | 'glb') => void
}

/**
 * Stored picks and gallery assets must both pass through this before they are compared: the same
 * file may otherwise be written in two ways, and its tile would not show as selected.
 */
const addressOf = (url: string) => toProxy3DMediaUrl(url.trim())

/** Picks from the 3D gallery of whom the workflow belongs to. A second click gives a pick up. */
export function Workflow3dAssetPicker({
  isOpen,
  onCloseAction,
  entityType,
  entityId,
  allowedKind,
  selectedUrls,
  onSelectUrl,
}: Workflow3dAssetPickerProps) {
  const copy = useStudioCopy()
  const isSet = allowedKind === 'splat'
  // The allowed kind chooses which media type is asked for, so tiles need no further filter. A
  // failed next page is kept apart from the general error: the list gets null then and goes on
  // showing what has loaded, while the message appears at the button for more. Only without a
  // next-page error does the list itself report a failure.
  const { assets, error, nextPageError, ...list } = useEntityMediaAssets({
    entityType,
    entityId,
    mediaType: isSet ? 'splat_3d' : 'model_3d',
    enabled: isOpen,
  })
  // A set, as every tile asks twice whether it is selected; it is rebuilt when the list of picks
  // is a new one.
  const selected = useMemo(() => new Set(selectedUrls.map(addressOf)), [selectedUrls])
  return (
    <SheetModal
      isOpen={isOpen}
      onClose={onCloseAction}
      closeOnEscape
      icon={<Box aria-hidden />}
      title={copy('Select {0} 3D', copy(entityTypeLabel(entityType)))}
      description={
        isSet
          ? copy('Choose splat assets from this place’s gallery.')
          : copy('Choose GLB models from this entity’s gallery.')
      }
    >
      <ReadList
        query={{ ...list, error: nextPageError ? null : error }}
        isEmpty={assets.length === 0}
        waiting={copy('Loading 3D gallery…')}
        failed={copy('Failed to load 3D gallery')}
        empty={
          <EmptyStateMessage
            icon={<Box aria-hidden />}
            title={copy(
              'No 3D assets in this {0} yet. Generate or upload models first.',
              copy(entityTypeWord(entityType)),
            )}
          />
        }
        className="h-full"
      >
        <ul className={`grid ${libraryColumns.wide}`}>
          {assets.map((asset) => {
            // This form of the address is also what a click hands out, so a picked file is stored
            // as it is compared here.
            const url = addressOf(asset.canonical_url)
            return (
              <li key={asset.id} className="flex flex-col gap-1.5">
                <TileButton
                  label={copy(isSet ? 'SPZ Splat' : 'GLB Model')}
                  isSelected={selected.has(url)}
                  onChoose={() => onSelectUrl(url, allowedKind)}
                  className="aspect-square"
                >
                  <AssetThumbnail asset={asset} />
                </TileButton>
                <span aria-hidden className="flex items-center gap-1.5 text-ui-12 text-ink-2">
                  <Box className="size-3.5" />
                  {selected.has(url) ? copy('Selected') : copy(isSet ? 'SPZ Splat' : 'GLB Model')}
                </span>
              </li>
            )
          })}
        </ul>
      </ReadList>
      {list.hasNextPage && (
        <LoadMoreButton
          isLoading={list.isFetchingNextPage}
          failure={nextPageError ? humanizeError(nextPageError) : undefined}
          onClick={() => void list.fetchNextPage()}
        />
      )}
    </SheetModal>
  )
}
