/*
 * Shows a button that tells how many collections a media item is in, and opens a panel for ticking
 * collections on or off and making a new one. One useCollectionLinks call holds the linked ids and
 * the pending state, and its result goes to both the rows and the creation form, so button, ticks
 * and form agree. A tick changes those ids before the request answers, and a failure puts them
 * back.
 */
import { FolderPlus, Plus } from 'lucide-react'
import { useRef, useState } from 'react'
import { checkboxTheme } from '@/frontend/components/ui/checkbox-theme'
import { Input } from '@/frontend/components/ui/input'
import { Popover, PopoverContent, PopoverTrigger } from '@/frontend/components/ui/popover'
import { ReadList } from '@/frontend/components/ui/read-list'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useCollections } from '@/frontend/lib/library/collections/use-collections'
import { cn } from '@/frontend/lib/styling/cn'
import { useCollectionLinks } from './use-collection-links'

interface SaveToCollectionPopoverProps {
  mediaId: string
  universeId?: string
  linkedCollectionIds?: readonly string[]
  onLinkedCollectionIdsChange?: (ids: string[]) => void
}

/**
 * One list serves all callers that pass none. Nothing writes to it, since useCollectionLinks
 * copies it before keeping it.
 */
const noCollections: string[] = []

export function SaveToCollectionPopover({
  mediaId,
  universeId,
  linkedCollectionIds = noCollections,
  onLinkedCollectionIdsChange,
}: SaveToCollectionPopoverProps) {
  const copy = useStudioCopy()
  const links = useCollectionLinks({
    mediaId,
    universeId,
    linkedIds: linkedCollectionIds,
    onChange: onLinkedCollectionIdsChange,
  })
  // Counted from the hook's ids and not from the prop, so the button follows a click at once: with
  // one collection linked, ticking a second gives 2, and 1 again if the request fails.
  const count = links.linkedIds.length
  const panel = useRef<HTMLDivElement>(null)
  return (
    <Popover>
      <PopoverTrigger render={<StudioButton size="sm" className="w-full" />}>
        <FolderPlus aria-hidden />
        {count === 0 && copy('Save to collection')}
        {count === 1 && copy('In 1 collection')}
        {count > 1 && copy('In {0} collections', count)}
      </PopoverTrigger>
      <PopoverContent
        ref={panel}
        // The list comes a moment later: the focus would pass over it.
        initialFocus={panel}
        align="end"
        aria-label={copy('Save to collection')}
        className="w-64"
      >
        <div className="px-2 pt-1.5 pb-2 text-ui-12 text-ink-2">
          <p className="font-medium">
            {copy(universeId ? 'Universe + global collections' : 'All collections')}
          </p>
          <p>{copy('Checked = linked. Click again to remove from that collection.')}</p>
        </div>
        <CollectionRows universeId={universeId} links={links} />
        <NewCollection links={links} />
      </PopoverContent>
    </Popover>
  )
}

type Links = ReturnType<typeof useCollectionLinks>

/**
 * While a request runs, the checkboxes can still be clicked, because aria-disabled blocks nothing;
 * the isBusy test in onChange does. Overlapping toggles would go wrong: each failure restores the
 * ids from before its own click, so undoing the first would drop the second as well.
 */
function CollectionRows({ universeId, links }: { universeId?: string; links: Links }) {
  const copy = useStudioCopy()
  const collections = useCollections(universeId)
  return (
    <div className="-mx-1 max-h-48 overflow-y-auto overscroll-contain border-y border-hairline p-1">
      <ReadList
        room="lines"
        query={collections}
        failed={copy('Couldn’t load the collections.')}
        empty={copy('No collections yet — create one below.')}
      >
        <ul>
          {collections.data?.map(({ id, name, member_count }) => {
            // The tick follows the shared ids, while the number beside the name comes from the
            // query and changes only with its data.
            const isLinked = links.linkedIds.includes(id)
            return (
              <li key={id}>
                <label
                  className={cn(
                    'flex cursor-pointer items-center gap-2 rounded-control px-2 py-1.5 text-ui-13 has-focus-visible:bg-ink/10 hover:bg-ink/7',
                    isLinked && 'bg-ink/5',
                    links.isBusy && 'cursor-default opacity-60',
                  )}
                >
                  <input
                    type="checkbox"
                    checked={isLinked}
                    // One that is switched off would lose the focus.
                    aria-disabled={links.isBusy}
                    onChange={() => !links.isBusy && void links.toggle(id)}
                    className={checkboxTheme.input()}
                  />
                  <span className="min-w-0 flex-1 truncate">{name}</span>
                  <span className="text-ui-12 text-ink-2 tabular-nums">{member_count}</span>
                </label>
              </li>
            )
          })}
        </ul>
      </ReadList>
    </div>
  )
}

function NewCollection({ links }: { links: Links }) {
  const copy = useStudioCopy()
  // Undefined means that only the button shows; any string, even an empty one, means that the form
  // is open.
  const [name, setName] = useState<string>()
  // Has to compare with undefined: a test for truth would keep the form shut after the button sets
  // an empty string.
  if (name === undefined) {
    return (
      <button
        type="button"
        onClick={() => setName('')}
        className="mt-1 flex w-full items-center gap-2 rounded-control px-2 py-1.5 text-ui-13 hover:bg-ink/7"
      >
        <Plus aria-hidden className="size-4 text-ink-2" />
        {copy('New collection…')}
      </button>
    )
  }
  // Drops the typed text too, so the form opens empty the next time.
  const close = () => setName(undefined)
  return (
    <form
      className="flex flex-col gap-2 p-1 pt-2"
      onSubmit={async (event) => {
        // Without this the browser would submit the form itself and load the page anew.
        event.preventDefault()
        // The Create button isn't disabled while a toggle runs, so isBusy is tested here again. A
        // name typed as " Cats " is sent as "Cats". The form closes only when the collection was
        // made and the asset linked; otherwise it stays open with its text.
        if (name.trim() && !links.isBusy && (await links.create(name.trim()))) close()
      }}
    >
      <Input
        autoFocus
        aria-label={copy('New collection name')}
        placeholder={copy('New collection name')}
        value={name}
        onChange={(event) => setName(event.target.value)}
        onKeyDown={(event) => {
          // During composition, Escape belongs to the input method and mustn't close the form.
          if (event.key !== 'Escape' || event.nativeEvent.isComposing) return
          event.preventDefault()
          // Escape is meant for the form alone, so handlers further out don't get the bubbling
          // event.
          event.stopPropagation()
          close()
        }}
      />
      <div className="flex justify-end gap-1">
        <StudioButton size="sm" variant="ghost" disabled={links.isCreating} onClick={close}>
          {copy('Cancel')}
        </StudioButton>
        <StudioButton
          size="sm"
          variant="primary"
          type="submit"
          disabled={links.isCreating || name.trim() === ''}
        >
          {links.isCreating ? <Spinner size="xs" /> : <Plus aria-hidden />}
          {copy('Create')}
        </StudioButton>
      </div>
    </form>
  )
}
