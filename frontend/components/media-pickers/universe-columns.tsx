/*
 * Puts a search field above two columns side by side, one of which is in view: the list of
 * universes, and the contents of the chosen one. The universe id, held by the caller, decides
 * which: a row passes its id up, the back button passes an empty one, and the strip slides across
 * once the prop changes. The caller holds the search text too; it narrows the universes here,
 * while inside a universe it is left to whoever renders the children. If the focus was in the
 * column that slides away, it moves to the other.
 */
import { ChevronLeft, Search } from 'lucide-react'
import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { StudioErrorState } from '@/frontend/components/ui/error-state'
import { Input } from '@/frontend/components/ui/input'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { errorText } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useUniverseList } from '@/frontend/lib/universes/use-universe-list'
import { cn } from '@/frontend/lib/styling/cn'
import { ChoiceButton } from './choice-button'
import { ChoiceList } from './choice-list'

interface UniverseColumnsProps {
  /** Empty until one is chosen. */
  universeId: string
  /** Given an empty id, leads back to the universes. */
  onChoose: (universeId: string) => void
  /**
   * One text serves both columns and isn't cleared here on a switch, so the caller decides whether
   * it carries over.
   */
  search: string
  onSearch: (search: string) => void
  searchPlaceholder: string
  /** Stands under the chosen universe's name. */
  hint: string
  /**
   * Blocks only the way back to the universes; the search field and the rows stay usable.
   */
  disabled?: boolean
  /** What can be chosen in the universe. */
  children: ReactNode
}

/** Two columns of which one is in sight: the universes, then what the chosen one holds. */
export function UniverseColumns(props: UniverseColumnsProps) {
  const { universeId, onChoose, search, onSearch, searchPlaceholder, hint, disabled, children } = props
  const copy = useStudioCopy()
  // The list is empty until it has loaded. A failed refetch leaves the rows in place, since the
  // error block below also requires that there are no universes.
  const { data: universes = [], isLoading, error, refetch } = useUniverseList()
  const isInside = universeId !== ''
  // Inside a universe the text is meant for its contents, so it becomes empty here, and as each
  // name includes the empty string, the list out of view stays whole. Outside, ' Mar ' becomes
  // 'mar' and finds 'Marble'.
  const sought = isInside ? '' : search.trim().toLowerCase()
  const shown = universes.filter(({ name }) => name.toLowerCase().includes(sought))
  // Searched for in the full list, so the filter can't hide it. Until the list has loaded there is
  // no match, and the heading falls back to a general word.
  const chosen = universes.find(({ id }) => id === universeId)
  const columns = useRef<HTMLDivElement>(null)
  // Has to be a layout effect: it runs before the browser paints, while the focus can still be
  // found in the column that has just become inert. A later effect might find it already dropped.
  useLayoutEffect(() => {
    // Relies on the two sections being the strip's direct children, in this order; their tabIndex
    // of -1 is what lets them take the focus from code.
    const [before, after] = columns.current?.children ?? []
    // On the way in, the list of universes is the column left behind; on the way back it is the
    // other. The focus moves only if it was inside that column, so typing in the search field
    // isn't interrupted. Without preventScroll the browser could scroll the clipped area towards
    // the focused column and upset the slide.
    const [left, entered] = isInside ? [before, after] : [after, before]
    // The keyboard comes along into the other column.
    if (left?.contains(document.activeElement)) (entered as HTMLElement).focus({ preventScroll: true })
  }, [isInside])
  // The strip is twice as wide as its window and each section takes half of it. In a window of 400
  // pixels the strip measures 800, and a shift by half its own width, 400, brings the second
  // section exactly into view. The section out of sight is still rendered, so inert keeps clicks,
  // the Tab key and screen readers away from it.
  return (
    <div className="flex min-h-0 min-w-0 flex-1 flex-col gap-3">
      <SearchField value={search} onChange={onSearch} label={searchPlaceholder} />
      <div className="min-h-0 flex-1 overflow-hidden">
        <div
          ref={columns}
          className={cn(
            'flex h-full w-[200%] transition-transform duration-300 ease-out motion-reduce:transition-none',
            isInside && '-translate-x-1/2',
          )}
        >
          <section inert={isInside} tabIndex={-1} className="outline-none flex w-1/2 flex-col gap-2">
            <h3 className="px-2 text-ui-12 font-medium text-ink-2">{copy('Universes')}</h3>
            {isLoading && <ColumnSpinner />}
            {error && universes.length === 0 && (
              <StudioErrorState message={errorText(error)} onRetry={() => void refetch()} />
            )}
            {!isLoading && !error && shown.length === 0 && (
              <ColumnNote>{copy('No universes found.')}</ColumnNote>
            )}
            <ChoiceList
              items={shown}
              renderRow={(universe) => (
                <ChoiceButton
                  name={universe.name}
                  media={universe}
                  active={universe.id === universeId}
                  onSelect={() => onChoose(universe.id)}
                />
              )}
            />
          </section>
          <section inert={!isInside} tabIndex={-1} className="outline-none flex w-1/2 flex-col gap-2">
            <header className="flex items-center gap-2">
              <Tooltip label={copy('Change universe')}>
                <StudioButton
                  variant="ghost"
                  size="sm"
                  iconOnly
                  aria-label={copy('Change universe')}
                  disabled={disabled}
                  onClick={() => onChoose('')}
                >
                  <ChevronLeft aria-hidden />
                </StudioButton>
              </Tooltip>
              <div className="min-w-0">
                <h3 className="truncate text-ui-13 font-medium">{chosen?.name || copy('Universe')}</h3>
                <p className="truncate text-ui-12 text-ink-2">{hint}</p>
              </div>
            </header>
            {children}
          </section>
        </div>
      </div>
    </div>
  )
}

export function SearchField({
  value,
  onChange,
  label,
}: {
  value: string
  onChange: (value: string) => void
  label: string
}) {
  // The label serves as the placeholder and as the accessible name, because a placeholder
  // disappears as soon as something is typed.
  return (
    <div className="relative">
      <Search
        aria-hidden
        className="pointer-events-none absolute top-1/2 left-3 size-4 -translate-y-1/2 text-ink-2"
      />
      <Input
        type="search"
        aria-label={label}
        placeholder={label}
        value={value}
        onChange={(event) => onChange(event.target.value)}
        className="pl-9 [&::-webkit-search-cancel-button]:grayscale"
      />
    </div>
  )
}

/**
 * The minimum height gives the spinner room in a column that has no rows yet.
 */
export function ColumnSpinner() {
  return (
    <div className="grid min-h-32 place-items-center">
      <Spinner variant="gray" />
    </div>
  )
}

export function ColumnNote({ children }: { children: ReactNode }) {
  return <p className="px-2 py-8 text-center text-ui-13 text-balance text-ink-2">{children}</p>
}
