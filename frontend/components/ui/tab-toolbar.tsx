/*
 * Heads the list in a tab with its title, a count, a search that folds away and further actions.
 * The query is kept by the caller, while FoldingSearch keeps just whether it is open and moves the
 * focus between its button and its field. The toolbar and its skeleton share TabHead, so the
 * height of the row holds when one takes the place of the other.
 */
import { Search, X } from 'lucide-react'
import { type ComponentProps, type ReactNode, useEffect, useRef, useState } from 'react'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import { cn } from '@/frontend/lib/styling/cn'
import { ActionCluster, ActionClusterButton } from './action-cluster'
import { Skeleton } from './skeleton'

/** The frame of what heads a tab, so that it stands still from tab to tab. */
export function TabHead({ className, ...attributes }: ComponentProps<'div'>) {
  return (
    <div className={cn('mb-6 flex min-h-9 items-center justify-between gap-4', className)} {...attributes} />
  )
}

interface StudioTabListToolbarProps {
  title: string
  /**
   * At 0, which is also the default, no count is shown.
   */
  count?: number
  /** What is counted, in the plural. */
  countLabel?: string
  searchPlaceholder?: string
  searchQuery?: string
  /**
   * The search appears only where both this and searchQuery are given. An empty query counts as
   * given.
   */
  onSearchQueryChange?: (query: string) => void
  actions?: ReactNode
}

/** Heads the list in one tab of a page. */
export function StudioTabListToolbar({
  title,
  count = 0,
  countLabel,
  searchPlaceholder,
  searchQuery,
  onSearchQueryChange,
  actions,
}: StudioTabListToolbarProps) {
  const name = labelWithinSentence(title, useLanguage().language)
  // A count of one drops a last s: with the label clips, 1 reads as 1 clip and 3 as 3 clips. A
  // label that does not end in s stays as it is, and so does a lone s, since something must stand
  // before it.
  const label = countLabel ?? name
  return (
    <TabHead>
      <h2 className="flex min-w-0 items-baseline gap-2 text-ui-18">
        <span className="truncate">{title}</span>
        {count > 0 && (
          <span className="shrink-0 text-ui-13 font-normal tracking-normal text-ink-2 tabular-nums max-sm:hidden">
            {count} {count === 1 ? label.replace(/(?<=.)s$/, '') : label}
          </span>
        )}
      </h2>
      <ActionCluster className="shrink-0 gap-2">
        {searchQuery !== undefined && onSearchQueryChange && (
          <FoldingSearch
            name={name}
            placeholder={searchPlaceholder}
            query={searchQuery}
            onQueryChange={onSearchQueryChange}
          />
        )}
        {actions}
      </ActionCluster>
    </TabHead>
  )
}

/** Unfolds from its button. Folding it ends the search, so that no list stays narrowed unseen. */
function FoldingSearch({
  name,
  placeholder,
  query,
  onQueryChange,
}: {
  name: string
  placeholder?: string
  query: string
  onQueryChange: (query: string) => void
}) {
  const copy = useStudioCopy()
  // Button, field and closing button stay rendered in both states. Folded, the width clips what is
  // beyond the button, and disabling the field and the closing button keeps Tab from reaching them
  // unseen.
  const [isOpen, setOpen] = useState(false)
  const button = useRef<HTMLButtonElement>(null)
  const field = useRef<HTMLInputElement>(null)
  const label = copy('Search {0}', name)

  // A disabled field takes no focus, so on opening this has to wait until the render that enables
  // it.
  useEffect(() => {
    if (isOpen) field.current?.focus()
  }, [isOpen])

  // Focusing here as well is for a press while it is already open: the state does not change then,
  // so the effect does not run. While it is folded, the call does nothing, and the effect follows.
  const open = () => {
    setOpen(true)
    field.current?.focus()
  }
  // The focus is on the field or the closing button, both of which are about to be disabled. It
  // goes to the button that remains, or it would be lost.
  const close = () => {
    onQueryChange('')
    setOpen(false)
    button.current?.focus()
  }
  return (
    <div
      className={cn(
        'flex h-7 items-center overflow-hidden rounded-full transition-[width,background-color] duration-200 ease-out motion-reduce:transition-none',
        isOpen ? 'w-[min(14rem,45vw)] bg-ink/8' : 'w-7',
      )}
    >
      <ActionClusterButton
        ref={button}
        title={label}
        aria-expanded={isOpen}
        onClick={open}
        className="rounded-full"
      >
        <Search />
      </ActionClusterButton>
      <input
        ref={field}
        type="text"
        inputMode="search"
        aria-label={placeholder ?? label}
        placeholder={placeholder ?? copy('Search {0}...', name)}
        disabled={!isOpen}
        value={query}
        onChange={(event) => onQueryChange(event.target.value)}
        onKeyDown={(event) => {
          // While an input method is composing, Escape belongs to it and gives up the unfinished
          // word, not the search.
          if (event.key !== 'Escape' || event.nativeEvent.isComposing) return
          event.preventDefault()
          close()
        }}
        className="h-full min-w-0 grow bg-transparent text-[16px] outline-none placeholder:text-ink-2 md:text-ui-13"
      />
      <ActionClusterButton
        title={copy('Close search')}
        disabled={!isOpen}
        onClick={close}
        className="rounded-full"
      >
        <X />
      </ActionClusterButton>
    </div>
  )
}

/** Stands in for the toolbar while its tab loads. */
export function StudioTabListToolbarSkeleton({ action = 'icon' }: { action?: 'icon' | 'label' | false }) {
  // The last block matches what the tab's action will be: a circle for an icon, a wider pill for a
  // label, nothing for false.
  return (
    <TabHead aria-hidden>
      <div className="flex items-center gap-2">
        <Skeleton className="h-5 w-24" />
        <Skeleton className="h-3 w-14 max-sm:hidden" />
      </div>
      <div className="flex items-center gap-1">
        <Skeleton className="size-7 rounded-full" />
        {action && <Skeleton className={cn('rounded-full', action === 'icon' ? 'size-7' : 'h-9 w-32')} />}
      </div>
    </TabHead>
  )
}
