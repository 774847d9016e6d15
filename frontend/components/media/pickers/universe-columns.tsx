/*
 * Lays out two columns on one sliding track, the universes and the contents of the chosen one,
 * under a shared search field. An empty universeId keeps the universes in sight; choosing one
 * passes its id to onChoose, and the back button passes an empty id. The owner holds both the id
 * and the search text, so nothing moves until it hands back a new id. With isFixed the first
 * column and the back button are left out.
 */
import { ChevronLeft } from 'lucide-react'
import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { useUniverseList } from '@/frontend/lib/worlds/universes/use-universe-list'
import { ChoiceButton } from './choice-button'
import { ChoiceList } from './choice-list'

interface UniverseColumnsProps {
  /** Empty until one is chosen. */
  universeId: string
  /** Given an empty id, leads back to the universes. */
  onChoose: (universeId: string) => void
  /**
   * One text serves both columns: it filters the universes here while none is chosen, and inside a
   * universe the owner has to apply it to the children.
   */
  search: string
  onSearch: (search: string) => void
  searchPlaceholder: string
  /** Stands under the chosen universe's name. */
  hint: string
  /**
   * Holds for the back button only; the search and the rows stay usable.
   */
  disabled?: boolean
  /** The universe was chosen elsewhere: its column stands alone. */
  isFixed?: boolean
  /** Stands beside the search. */
  filter?: ReactNode
  /** What can be chosen in the universe. */
  children: ReactNode
}

/** Two columns of which one is in sight: the universes, then what the chosen one holds. */
export function UniverseColumns({
  universeId,
  onChoose,
  search,
  onSearch,
  searchPlaceholder,
  hint,
  disabled,
  isFixed = false,
  filter,
  children,
}: UniverseColumnsProps) {
  const copy = useStudioCopy()
  // Read here for the name in the heading, which is the plain word for a universe until the list
  // has arrived.
  const { data: universes = [] } = useUniverseList()
  const isInside = universeId !== ''
  const columns = useRef<HTMLDivElement>(null)
  // Going in leaves the first child and enters the second; going back swaps them. It is a layout
  // effect because the same commit makes the left column inert, and the browser may soon drop the
  // focus from it. The tabIndex of -1 lets the section take the focus without becoming a tab stop,
  // and preventScroll keeps the clipped box from scrolling on top of the slide.
  useLayoutEffect(() => {
    const [before, after] = columns.current?.children ?? []
    const [left, entered] = isInside ? [before, after] : [after, before]
    // The keyboard comes along into the other column.
    if (left?.contains(document.activeElement)) (entered as HTMLElement).focus({ preventScroll: true })
  }, [isInside])
  // Half of a track that is twice as wide as the view. In a view of 300 pixels the track has 600,
  // each column 300, and the shift by half the track brings the second column exactly into place.
  const columnClass = cn('flex min-h-0 flex-col gap-2 outline-none', isFixed ? 'w-full' : 'w-1/2')
  return (
    <div className="flex min-h-0 min-w-0 flex-1 flex-col gap-3">
      <div className="flex gap-2">
        <StudioSearchField query={search} onQueryChange={onSearch} label={searchPlaceholder} />
        {filter}
      </div>
      <div className="min-h-0 flex-1 overflow-hidden">
        <div
          ref={columns}
          className={cn(
            'flex h-full transition-transform duration-300 ease-out motion-reduce:transition-none',
            !isFixed && 'w-[200%]',
            !isFixed && isInside && '-translate-x-1/2',
          )}
        >
          {!isFixed && (
            <section inert={isInside} tabIndex={-1} className={columnClass}>
              <h3 className="px-2 text-ui-12 font-medium text-ink-2">{copy('Universes')}</h3>
              <Universes chosenId={universeId} search={isInside ? '' : search} onChoose={onChoose} />
            </section>
          )}
          <section inert={!isInside} tabIndex={-1} className={columnClass}>
            <header className={cn('flex items-center gap-2', isFixed && 'px-2')}>
              {!isFixed && (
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
              )}
              <div className="min-w-0">
                <h3 className="truncate text-ui-13 font-medium">
                  {universes.find(({ id }) => id === universeId)?.name || copy('Universe')}
                </h3>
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

interface UniversesProps extends Pick<UniverseColumnsProps, 'search' | 'onChoose'> {
  chosenId: string
}

/**
 * The search ignores case and outer spaces, so " mar" finds "Mars". Inside a universe an empty
 * search is passed, which every name matches, so a text meant for entities does not thin out this
 * list.
 */
function Universes({ chosenId, search, onChoose }: UniversesProps) {
  const copy = useStudioCopy()
  const query = useUniverseList()
  const sought = search.trim().toLowerCase()
  const shown = (query.data ?? []).filter(({ name }) => name.toLowerCase().includes(sought))
  return (
    <ReadList query={query} isEmpty={shown.length === 0} empty={copy('No universes found.')}>
      <ChoiceList
        items={shown}
        renderRow={(universe) => (
          <ChoiceButton
            name={universe.name}
            media={universe}
            active={universe.id === chosenId}
            onSelect={() => onChoose(universe.id)}
          />
        )}
      />
    </ReadList>
  )
}
