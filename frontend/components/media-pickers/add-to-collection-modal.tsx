/*
 * Shows the media library as a modal with an inbox tab and a universe tab that share one record of
 * what is linked. The caller's sets of ids and addresses come in as props, the changes of the
 * current visit are laid over them, and both tabs get the same merged sets. The panels report a
 * link through callbacks, while a removal is recorded only after the caller's own removal has
 * finished.
 */
import { Globe, Inbox, LibraryBig } from 'lucide-react'
import { useState } from 'react'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/frontend/components/ui/tabs'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { labelOf, mediaTypeNames } from '@/frontend/lib/media/media-choices'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { InboxPickerPanel } from './inbox-picker-panel'
import {
  UniverseMediaLibraryPicker,
  type UniverseMediaLibraryPickerProps,
} from './universe-media-library-picker'

/**
 * The picker's four link props are left out because Library supplies them itself; the two sets
 * come back below as optional starting values.
 */
interface LibraryProps extends Omit<
  UniverseMediaLibraryPickerProps,
  'linkedMediaIds' | 'linkedUrls' | 'onLinkedId' | 'onLinkedUrl'
> {
  linkedMediaIds?: ReadonlySet<string>
  /** In the form in which media are shown. */
  linkedUrls?: ReadonlySet<string>
  /** Which part of the library opens first. */
  defaultTab?: 'inbox' | 'universe'
}

interface AddToCollectionModalProps extends LibraryProps {
  open: boolean
  onClose: () => void
  /** Where the media go, in words. */
  destinationLabel: string
  panelZClass?: string
  backdropZClass?: string
}

/** The media library: the inbox and all universes, from which one takes what a gallery or a board needs. */
export function AddToCollectionModal({
  open,
  onClose,
  destinationLabel,
  panelZClass = menuZIndex.overlay,
  backdropZClass = menuZIndex.overlay,
  ...library
}: AddToCollectionModalProps) {
  const copy = useStudioCopy()
  // Read without being taken out of the rest props, so that Library still receives the filter.
  const { mediaTypeFilter } = library
  const mediaWord = copy(mediaTypeFilter ? labelOf(mediaTypeNames, mediaTypeFilter) : 'media')
  return (
    <StudioModalShell
      isOpen={open}
      onClose={onClose}
      title={copy('Media library')}
      eyebrow={copy('Add {0} to “{1}”', mediaWord, destinationLabel)}
      icon={<LibraryBig aria-hidden />}
      panelZClass={panelZClass}
      backdropZClass={backdropZClass}
    >
      <Library {...library} />
    </StudioModalShell>
  )
}

/**
 * One shared set, so that a missing prop gives the same object at each render.
 */
const nothing: ReadonlySet<string> = new Set()

/** Begins afresh at each opening. What is linked in one tab is marked in the other. */
function Library({
  defaultTab = 'universe',
  linkedMediaIds = nothing,
  linkedUrls = nothing,
  onRemoveAsset,
  ...library
}: LibraryProps) {
  const copy = useStudioCopy()
  /** What was added during this visit, and taken out, by id and by address. */
  const [changes, setChanges] = useState<ReadonlyMap<string, boolean>>(new Map())
  // Builds a new map, since React renders again only for a new reference, and starts from the held
  // one, so that two marks in quick succession both stay. The later entry for a key wins: added
  // and then removed ends as false.
  const mark = (isLinked: boolean, ...keys: string[]) =>
    setChanges((marked) => new Map([...marked, ...keys.map((key) => [key, isLinked] as const)]))

  const links = {
    linkedMediaIds: withChanges(linkedMediaIds, changes),
    linkedUrls: withChanges(linkedUrls, changes),
    onLinkedId: (id: string) => mark(true, id),
    // Brought into the form that linkedUrls uses; otherwise the same file would not be found in
    // the set.
    onLinkedUrl: (url: string) => mark(true, normalizeMediaUrl(url)),
    onRemoveAsset:
      onRemoveAsset &&
      (async (asset: MediaAsset) => {
        // Awaited first: if the removal fails, the mark below is skipped, the medium still counts
        // as linked, and the panel receives the rejection.
        await onRemoveAsset(asset)
        // Clears both keys, because the medium may have been linked by its id or by its address.
        mark(false, asset.id, normalizeMediaUrl(asset.canonical_url))
      }),
  }
  const panelClass = 'flex min-h-0 flex-1 flex-col outline-none'
  return (
    <Tabs defaultValue={defaultTab} className="flex min-h-0 flex-1 flex-col gap-4 p-5">
      <TabsList className="shrink-0 self-start">
        <TabsTrigger value="inbox">
          <Inbox aria-hidden />
          {copy('Inbox')}
        </TabsTrigger>
        <TabsTrigger value="universe">
          <Globe aria-hidden />
          {copy('Universe')}
        </TabsTrigger>
      </TabsList>
      <TabsContent value="inbox" className={panelClass}>
        <InboxPickerPanel
          mediaTypeFilter={library.mediaTypeFilter}
          onSelectAsset={library.onAddAsset}
          {...links}
        />
      </TabsContent>
      <TabsContent value="universe" className={panelClass}>
        <UniverseMediaLibraryPicker {...library} {...links} />
      </TabsContent>
    </Tabs>
  )
}

/**
 * Lays the visit's changes over the caller's set. With a and b linked, and changes that set a to
 * false and c to true, the result is b and c. A key without a change yields undefined, not false,
 * and so passes the filter.
 */
function withChanges(
  linked: ReadonlySet<string>,
  changes: ReadonlyMap<string, boolean>,
): ReadonlySet<string> {
  const added = [...changes].flatMap(([key, isLinked]) => (isLinked ? [key] : []))
  return new Set([...linked, ...added].filter((key) => changes.get(key) !== false))
}
