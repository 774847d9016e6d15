/*
 * Offers the inbox and the universes as two tabs in one dialog. The modal keeps the props of the
 * frame for the shell and sends the others on to Library, while the type filter goes to both.
 * Library makes one set of links from those props and hands it to both panels, so they work from
 * the same knowledge of what is linked.
 */
import { Globe, Inbox, LibraryBig } from 'lucide-react'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/frontend/components/ui/tabs'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { InboxPickerPanel } from './inbox-picker-panel'
import { type LibraryCall, MediaLibraryShell } from './media-library-shell'
import { UniverseMediaLibraryPicker, type UniverseLibraryCall } from './universe-media-library-picker'
import { useLinkedMedia } from './use-linked-media'

/**
 * The two callbacks about linked media are not asked of the caller, since Library takes its links
 * from useLinkedMedia.
 */
interface LibraryProps extends Omit<UniverseLibraryCall, 'onLinkedId' | 'onLinkedUrl'> {
  /** Which part of the library opens first. */
  defaultTab?: 'inbox' | 'universe'
}

interface AddToCollectionModalProps extends LibraryProps, LibraryCall {
  open: boolean
  panelZClass?: string
  backdropZClass?: string
}

/** The media library: the inbox and all universes, from which one takes what a gallery or a board needs. */
export function AddToCollectionModal({
  open,
  onClose,
  destinationLabel,
  panelZClass,
  backdropZClass,
  ...library
}: AddToCollectionModalProps) {
  const copy = useStudioCopy()
  return (
    <MediaLibraryShell
      isOpen={open}
      title={copy('Media library')}
      icon={<LibraryBig aria-hidden />}
      mediaTypeFilter={library.mediaTypeFilter}
      {...{ onClose, destinationLabel, panelZClass, backdropZClass }}
    >
      <Library {...library} />
    </MediaLibraryShell>
  )
}

/** Begins afresh at each opening. What is linked in one tab is marked in the other. */
function Library({ defaultTab = 'universe', ...library }: LibraryProps) {
  const copy = useStudioCopy()
  // Called above the tabs and not inside a panel, so that both share one result. In the universe
  // panel it is spread after the library props and wins where names are equal.
  const links = useLinkedMedia(library)
  // Without min-h-0 a flex child won't shrink below its content, and a long list would push the
  // panel out of the dialog instead of scrolling inside it.
  const panelClass = 'flex min-h-0 flex-1 flex-col outline-none'
  return (
    <Tabs defaultValue={defaultTab} className="flex min-h-0 flex-1 flex-col gap-4 p-5">
      <TabsList className="shrink-0 self-start">
        <TabsTrigger value="inbox" className={iconWhileActive}>
          <Inbox aria-hidden />
          {copy('Inbox')}
        </TabsTrigger>
        <TabsTrigger value="universe" className={iconWhileActive}>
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
        <UniverseMediaLibraryPicker mode="panel" {...library} {...links} />
      </TabsContent>
    </Tabs>
  )
}

/**
 * Hides the icon of the tab that is not active. It may stand below its use because Library reads
 * it only when it renders, after the module has loaded.
 */
const iconWhileActive = 'not-data-active:[&_svg]:hidden'
