/*
 * Shows the inbox inside a picker: its items can be searched, filtered and taken, and new files
 * uploaded into it. The items come from a query and pass through type and order first, then the
 * search text, before they reach the wall of tiles. What a tile does is decided by useMediaLinks,
 * which gets the caller's onSelectAsset as its way to add an asset. Filters and search text live
 * only in this panel's state.
 */
import { Inbox, RefreshCw, Upload } from 'lucide-react'
import { type ReactNode, useMemo, useState } from 'react'
import { GalleryFileTile } from '@/frontend/components/media/tiles/gallery-file-tile'
import { TileWall } from '@/frontend/components/media/tiles/tile-wall'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  countInboxItemsByType,
  filterInboxItems,
  findInboxItems,
  type InboxFilters,
  inboxLockedType,
} from '@/frontend/lib/library/inbox/inbox-filters'
import { useInboxItems } from '@/frontend/lib/library/inbox/use-inbox'
import type { MediaAsset, MediaAssetType } from '@/frontend/lib/media/media-asset'
import { useFileUpload } from '@/frontend/lib/media/use-file-upload'
import { Link } from '@/frontend/lib/navigation/navigation'
import { InboxFilterBar } from './inbox-filter-bar'
import { libraryColumns, squareTile } from './library-columns'
import { useInboxUploads } from './use-inbox-uploads'
import { type MediaLinkOptions, useMediaLinks } from './use-media-links'

/**
 * Two callbacks of the link options are left out: adding an asset goes by the name onSelectAsset
 * here, and adding by address isn't taken by this panel.
 */
interface InboxPickerPanelProps extends Omit<MediaLinkOptions, 'onAddAsset' | 'onAddByUrl'> {
  mediaTypeFilter?: MediaAssetType
  onSelectAsset: MediaLinkOptions['onAddAsset']
  /** Two columns, however wide the window. */
  compact?: boolean
  /** Small tiles, for narrow panels. */
  denseGrid?: boolean
}

/**
 * One shared array stands in while there is no data. A literal default would be a new array on
 * each render, and the memos that depend on the items would run every time.
 */
const none: MediaAsset[] = []

/** Takes media from the inbox, and new files into it. */
export function InboxPickerPanel({
  mediaTypeFilter,
  onSelectAsset,
  compact = false,
  denseGrid = false,
  ...links
}: InboxPickerPanelProps) {
  const copy = useStudioCopy()
  // Gives each tile the props for its asset, built from the caller's link options.
  const linkOf = useMediaLinks({ ...links, onAddAsset: onSelectAsset })
  const query = useInboxItems()
  const { data: items = none, isFetching, refetch } = query
  // When set, it is both the type the filter starts with and the reason the menu offers no other.
  const lockedType = inboxLockedType(mediaTypeFilter)
  const [filters, setFilters] = useState<InboxFilters>({ type: lockedType ?? 'all', sort: 'newest' })
  const [search, setSearch] = useState('')
  // Counted over the whole inbox, not over what is shown, so the numbers stay the same when a type
  // is chosen or a search typed.
  const counts = useMemo(() => countInboxItemsByType(items), [items])
  // Split in two so that typing repeats only the search itself. Filtering and preparing the items
  // runs again only when the items or the filters change.
  const find = useMemo(() => findInboxItems(filterInboxItems(items, filters)), [items, filters])
  const shown = useMemo(() => find(search), [find, search])

  const { uploadFiles, isUploading } = useInboxUploads()
  // One file input serves both upload buttons, the one in the bar and the one in the empty inbox.
  // The 3D formats are listed by extension, as the three wildcards before them cover only
  // pictures, clips and sounds.
  const chooser = useFileUpload({
    accept: 'image/*,video/*,audio/*,.glb,.gltf,.spz',
    multiple: true,
    onFilesSelect: (files) => void uploadFiles(files),
  })
  // Dense wins over compact when both are set; with neither, the wide columns are used.
  const columns = (denseGrid && 'dense') || (compact && 'compact') || 'wide'
  // An empty inbox and an empty result are told apart: the first offers an upload, the second only
  // says that nothing matches. Its words depend on the search text, so with spaces alone the
  // filter is named as the cause. The filter menu appears once there are items, while search,
  // refresh and upload are there from the start.
  return (
    <div className="@container flex min-h-0 flex-1 flex-col gap-3">
      <div className="flex items-center gap-2">
        <StudioSearchField query={search} onQueryChange={setSearch} label={copy('Search inbox…')} />
        {items.length > 0 && (
          <InboxFilterBar
            compact
            inModal
            filters={filters}
            onFiltersChange={setFilters}
            counts={counts}
            lockedType={lockedType}
          />
        )}
        <ActionClusterButton
          title={copy('Refresh inbox')}
          disabled={isFetching}
          onClick={() => void refetch()}
        >
          {isFetching ? <Spinner size="sm" /> : <RefreshCw aria-hidden />}
        </ActionClusterButton>
        <ActionClusterButton
          title={copy('Upload to inbox')}
          disabled={isUploading}
          onClick={chooser.triggerFileSelect}
        >
          {isUploading ? <Spinner size="sm" /> : <Upload aria-hidden />}
        </ActionClusterButton>
        <input {...chooser.inputProps} />
      </div>
      <ReadList
        query={query}
        waiting={copy('Loading inbox…')}
        empty={
          <EmptyInbox>
            <StudioButton size="sm" disabled={isUploading} onClick={chooser.triggerFileSelect}>
              {isUploading ? <Spinner size="xs" /> : <Upload aria-hidden />}
              {copy('Upload')}
            </StudioButton>
          </EmptyInbox>
        }
        className="m-auto"
      >
        {shown.length === 0 ? (
          <p className="m-auto text-ui-13 text-ink-2">
            {copy(search.trim() ? 'No inbox items match your search.' : 'No items match this filter.')}
          </p>
        ) : (
          <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain -mx-1 p-1">
            <TileWall
              items={shown}
              heightOf={squareTile}
              className={libraryColumns[columns]}
              renderTile={(asset) => <GalleryFileTile asset={asset} {...linkOf({ asset })} />}
            />
          </div>
        )}
      </ReadList>
    </div>
  )
}

/**
 * The upload button comes in as children because its state and the file chooser belong to the
 * panel. It stands beside a link to the full inbox page.
 */
function EmptyInbox({ children }: { children: ReactNode }) {
  const copy = useStudioCopy()
  return (
    <EmptyStateMessage
      icon={<Inbox aria-hidden />}
      title={copy('Your inbox is empty')}
      hint={copy('Upload files here or from Studio → Inbox, then link them into this gallery.')}
      action={
        <div className="flex justify-center gap-2">
          {children}
          <Link href="/studio/inbox" className={studioButtonVariants({ variant: 'ghost', size: 'sm' })}>
            {copy('Open inbox')}
          </Link>
        </div>
      }
      className="flex-1"
    />
  )
}
