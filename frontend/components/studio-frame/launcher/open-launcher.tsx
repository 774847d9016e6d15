/*
 * Shows the launcher's dialog: a search field whose text picks rows out of the pool, and the list
 * of those rows. Keys are handled in the field; they set activeId, from which each render works
 * out the active row. Enter pressed while lists still load is remembered in isAwaited, and an
 * effect opens the active row once loading ends. firstText and isEntered only seed the state, so
 * they must be final when this mounts.
 */
import { Search } from 'lucide-react'
import { useDeferredValue, useEffect, useEffectEvent, useMemo, useState, type KeyboardEvent } from 'react'
import { KeyCap } from '@/frontend/components/shortcuts/shortcut-keys'
import { backdropClass } from '@/frontend/components/ui/backdrop'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { useModalSurface } from '@/frontend/components/ui/modal-surface'
import { aboveOpenOverlays } from '@/frontend/components/ui/overlay-stack'
import { Portal } from '@/frontend/components/ui/portal'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { chooseEntries } from './choose-entries'
import { FailedListsNotice } from './failed-lists-notice'
import type { LauncherEntry } from './launcher-entry'
import { LauncherList, launcherListId, launcherRowId } from './launcher-list'
import { useLauncherPool } from './use-launcher-pool'

export interface OpenLauncherProps {
  onOpenChange: (open: boolean) => void
}

/** More rows than the list ever shows at once. */
const firstRows = 24

/** Goes to any page or record, creates something new or runs a command, all by typing a few letters. */
export function OpenLauncher({
  onOpenChange,
  firstText,
  isEntered,
}: OpenLauncherProps & { firstText: string; isEntered: boolean }) {
  const copy = useStudioCopy()
  const router = useRouter()
  const { pool, isLoading, failed } = useLauncherPool()
  const [text, setText] = useState(firstText)
  // Undefined means that nobody has picked a row. The first one then counts as active, and Enter
  // may still wait for the lists.
  const [activeId, setActiveId] = useState<string>()
  /** Enter was pressed before all was there that the text may mean. Any other choice takes it back. */
  const [isAwaited, setAwaited] = useState(isEntered)
  const entries = useMemo(() => chooseEntries(pool, text), [pool, text])
  // A letter appears with the rows that can be seen; those below follow a moment later.
  const isTyping = useDeferredValue(text) !== text
  // Rows that arrive while the list is open must not slip under the person's choice.
  const activeIndex = Math.max(
    0,
    entries.findIndex(({ id }) => id === activeId),
  )
  // An id that is unset or no longer among the entries gives -1 above, which becomes 0: the first
  // row. Without entries this is undefined.
  const active = entries[activeIndex]

  // Loading ended with nothing to open, so the wait is given up. Were it kept, a later load could
  // open a row that nobody asked for. Setting state while rendering is fine here, because the
  // condition is false on the next pass.
  if (isAwaited && !isLoading && !active) setAwaited(false)

  const close = () => onOpenChange(false)
  const { dialog, backdrop } = useModalSurface(true, close, { label: copy('Tembrel launcher') })

  const choose = (entry: LauncherEntry) => {
    close()
    // An entry with an action runs it and doesn't navigate, whatever its href.
    if (entry.action) entry.action()
    else router.push(entry.href)
  }
  // An effect event sees the active row of the latest render, so the effect below needn't depend
  // on it and run again whenever the rows change.
  const chooseAwaited = useEffectEvent(() => {
    if (active) choose(active)
  })
  useEffect(() => {
    // Runs when the last list has loaded, or right after mounting if Enter was already pressed and
    // nothing is left to load.
    if (isAwaited && !isLoading) chooseAwaited()
  }, [isAwaited, isLoading])
  const activate = (entry: LauncherEntry | undefined) => {
    // The arrow keys pass a neighbour by index, which is undefined beyond either end: the choice
    // stays where it is and doesn't wrap round.
    if (!entry) return
    setAwaited(false)
    setActiveId(entry.id)
    // The row may not be drawn yet, since only the first 24 are while typing; then nothing
    // scrolls.
    document.getElementById(launcherRowId(entry))?.scrollIntoView({ block: 'nearest' })
  }
  const onKeyDown = (event: KeyboardEvent) => {
    // While Japanese text is composed, these keys belong to the composition.
    if (event.nativeEvent.isComposing) return
    // The order of the branches matters. The first Enter during loading, with no row picked, only
    // starts the wait; a second one falls through to the next branch and opens the active row, if
    // there is one. Other keys return before preventDefault, so the field still gets them.
    if (event.key === 'ArrowDown') activate(entries[activeIndex + 1])
    else if (event.key === 'ArrowUp') activate(entries[activeIndex - 1])
    else if (event.key === 'Enter' && isLoading && !activeId && !isAwaited) setAwaited(true)
    else if (event.key === 'Enter' && active) choose(active)
    else return
    // Otherwise the up and down arrows could also move the caret in the field.
    event.preventDefault()
  }

  return (
    <Portal>
      <div
        ref={aboveOpenOverlays}
        {...backdrop}
        className={cn(
          backdropClass,
          'flex items-start justify-center bg-black/65 p-4 pt-[12dvh]',
          menuZIndex.overlay,
        )}
      >
        <div
          {...dialog}
          className="flex max-h-[70dvh] w-full max-w-xl transition-[opacity,scale] duration-150 ease-out flex-col overflow-hidden rounded-surface border border-hairline bg-popover text-ink shadow-floating outline-none motion-reduce:transition-none starting:scale-97 starting:opacity-0"
        >
          <div className="flex h-13 shrink-0 items-center gap-3 border-b border-hairline px-4">
            <Search aria-hidden className="size-4 shrink-0 text-ink-2" />
            <input
              type="text"
              // At once: people press the shortcut and type on.
              autoFocus
              role="combobox"
              aria-expanded
              aria-controls={launcherListId}
              aria-activedescendant={active && launcherRowId(active)}
              aria-label={copy('Go to, search, or create...')}
              placeholder={copy('Go to, search, or create...')}
              autoComplete="off"
              spellCheck={false}
              data-focus-bare=""
              value={text}
              onChange={(event) => {
                // New text brings new rows, so the picked row and the awaited Enter are dropped
                // and the first match is active again. The list goes back to the top because that
                // row may have been scrolled out of view.
                setText(event.target.value)
                setActiveId(undefined)
                setAwaited(false)
                document.getElementById(launcherListId)?.scrollTo(0, 0)
              }}
              onKeyDown={onKeyDown}
              className="h-full min-w-0 grow bg-transparent text-[16px] outline-none placeholder:text-ink-2 md:text-ui-15"
            />
            <KeyCap className="max-sm:hidden">{copy('Esc')}</KeyCap>
          </div>
          {entries.length > 0 && (
            <LauncherList
              entries={isTyping ? entries.slice(0, firstRows) : entries}
              active={active}
              onActivate={({ id }) => setActiveId(id)}
              onChoose={choose}
            />
          )}
          {entries.length === 0 && (isLoading || !failed) && (
            <p role="status" className="px-4 py-10 text-center text-ui-13 text-ink-2 wrap-anywhere">
              {isLoading ? copy('Loading...') : copy('No matches for {0}', `“${text.trim()}”`)}
            </p>
          )}
          {text.trim() && !isLoading && failed && <FailedListsNotice {...failed} />}
        </div>
      </div>
    </Portal>
  )
}
