/*
 * Fills a breadcrumb menu with the records of one kind that share the same ancestors, and nests
 * further lists below them. The list fetches its records by kind and ancestors and hands them to
 * rows. A row adds its own id to the ancestors and becomes either a plain link or a branch. Under
 * a branch stands the same list again, directly for the sequences of a scene, or by way of a
 * category row for a universe, movie or book.
 */
import { useQuery } from '@tanstack/react-query'
import { Check, Plus, RotateCw } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { DropdownMenuItem, DropdownMenuSeparator } from '@/frontend/components/ui/dropdown-menu'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import {
  bookChildKinds,
  type BreadcrumbChildKind,
  breadcrumbCreateLink,
  movieChildKinds,
  projectChildPath,
  universeChildKinds,
  universeChildPath,
} from '@/frontend/lib/studio-frame/breadcrumbs/breadcrumb-links'
import {
  type BreadcrumbItem,
  fetchBreadcrumbSiblings,
} from '@/frontend/lib/studio-frame/breadcrumbs/breadcrumb-siblings'
import {
  type BreadcrumbAncestors,
  type BreadcrumbKind,
  breadcrumbTreeConfig,
  breadcrumbTreeKey,
} from '@/frontend/lib/studio-frame/breadcrumbs/breadcrumb-tree'
import { cn } from '@/frontend/lib/styling/cn'
import { BreadcrumbBranch } from './breadcrumb-branch'
import { breadcrumbKindLabels } from './breadcrumb-kinds'
import { shownName } from './breadcrumb-list'
import { LongList } from './long-list'

interface SiblingListProps {
  entityType: BreadcrumbKind
  ancestors: BreadcrumbAncestors
  currentId?: string
}

/** The records of one kind under the same ancestors, read each time their menu opens. */
export function BreadcrumbSiblingList({ entityType, ancestors, currentId }: SiblingListProps) {
  const copy = useStudioCopy()
  // Kind and ancestors form the key, so menus that ask for the same list share one cached answer.
  // Cached rows show at once while a fresh read runs behind them, and stay cached for 30 minutes
  // after the last list using them is gone. Without a list path no request is made, and the menu
  // says that there are no items.
  const { data, isFetching, isLoading, isError, refetch } = useQuery({
    queryKey: breadcrumbTreeKey(entityType, ancestors),
    queryFn: () => fetchBreadcrumbSiblings(entityType, ancestors),
    enabled: breadcrumbTreeConfig(entityType).listPath(ancestors) !== undefined,
    staleTime: 0,
    gcTime: 30 * 60_000,
    retry: 1,
  })
  const items = (data ?? []).map((item) => ({ ...item, label: shownName(entityType, item.label, copy) }))
  // A failed refresh leaves cached rows standing and shows no message. While another attempt runs
  // the message goes away as well.
  const hasFailed = isError && !isFetching && items.length === 0
  const createLink = breadcrumbCreateLink(entityType, ancestors)
  // The heading is rendered whether the list is loading, failed or empty, so the hook can always
  // climb from it to the menu around it.
  const heading = useFocusOnArrival(isLoading)

  return (
    <>
      <div ref={heading} className="flex justify-between px-2 pt-1 pb-1.5 text-ui-12 text-ink-2">
        <span className="font-medium">{copy(breadcrumbKindLabels[entityType])}</span>
        {!hasFailed && (
          <span className="tabular-nums">{isFetching && items.length === 0 ? '…' : items.length}</span>
        )}
      </div>
      <LongList
        items={items}
        renderItem={(item) => (
          <BreadcrumbSiblingRow
            item={item}
            entityType={entityType}
            ancestors={ancestors}
            isActive={item.id === currentId}
          />
        )}
      />
      {isLoading && (
        <LabeledSpinner size="xs" variant="gray" text={copy('Loading…')} className="px-2 py-1.5" />
      )}
      {hasFailed && (
        <>
          <p className="px-2 py-1.5 text-ui-13 text-ink-2">{copy('Couldn’t load list')}</p>
          <DropdownMenuItem closeOnClick={false} onClick={() => void refetch()}>
            <RotateCw />
            {copy('Try again')}
          </DropdownMenuItem>
        </>
      )}
      {!isFetching && !isError && items.length === 0 && (
        <p className="px-2 py-1.5 text-ui-13 text-ink-2">{copy('No items')}</p>
      )}
      {createLink && !isLoading && (
        <>
          <DropdownMenuSeparator />
          <DropdownMenuItem render={<Link href={createLink.href} />}>
            <Plus />
            {copy(createLink.label)}
          </DropdownMenuItem>
        </>
      )}
    </>
  )
}

/**
 * The key that opens a menu moves the focus to its first row. A list still on its way has none: once it is there
 * its menu takes the focus, or the next arrow key would leave it.
 */
function useFocusOnArrival(isLoading: boolean) {
  const heading = useRef<HTMLDivElement>(null)
  useEffect(() => {
    if (isLoading) return
    const menu = heading.current?.closest<HTMLElement>('[role="menu"]')
    // The menu names its opener by id. Focus moves only if that opener still holds it visibly, as
    // after a key press; someone who has meanwhile moved on to another element keeps their place.
    const opener = menu?.getAttribute('aria-labelledby')
    const focused = document.activeElement
    if (opener && focused?.id === opener && focused.matches(':focus-visible')) menu?.focus()
  }, [isLoading])
  return heading
}

interface SiblingRowProps {
  item: BreadcrumbItem
  entityType: BreadcrumbKind
  ancestors: BreadcrumbAncestors
  isActive: boolean
}

function BreadcrumbSiblingRow({ item, entityType, ancestors, isActive }: SiblingRowProps) {
  const { buildHref, setAncestor } = breadcrumbTreeConfig(entityType)
  const href = buildHref(ancestors, item.id)
  if (!href) return null

  // Lists under this row need its id among their ancestors, while the row's own address is built
  // from the ancestors above it.
  const below = setAncestor(ancestors, item.id)
  const categories = childCategories(entityType, item.id, below)
  // Sequences are listed only for scenes of a movie. A scene without a movie above it has no
  // categories either, so it becomes a plain link.
  const hasSequences = entityType === 'scenes' && below.movies !== undefined
  // The stored order counts from zero: order 0 shows 1, order 4 shows 5. A scene without an order
  // gets a dot.
  const label = (
    <>
      {entityType === 'scenes' && (
        <span className="grid h-5 min-w-5 shrink-0 place-items-center rounded-[5px] bg-ink/8 px-1 text-ui-11 text-ink-2 tabular-nums">
          {item.order === undefined ? '•' : item.order + 1}
        </span>
      )}
      <span className={cn('min-w-0 grow truncate', isActive ? 'font-semibold' : 'text-ink-2')}>
        {item.label}
      </span>
      {isActive && <Check aria-hidden className="text-ink" />}
    </>
  )

  if (!hasSequences && categories.length === 0) {
    return (
      <DropdownMenuItem
        render={<Link href={href} />}
        label={item.label}
        aria-current={isActive ? 'page' : undefined}
        className={cn(isActive && 'bg-ink/7')}
      >
        {label}
      </DropdownMenuItem>
    )
  }
  // The nested lists get no current id, so the check mark appears only in the outermost list.
  return (
    <BreadcrumbBranch name={item.label} href={href} isActive={isActive} label={label}>
      {hasSequences ? (
        <BreadcrumbSiblingList entityType="storyboards" ancestors={below} />
      ) : (
        categories.map((category) => (
          <BreadcrumbCategoryRow key={category.type} category={category} ancestors={below} />
        ))
      )}
    </BreadcrumbBranch>
  )
}

/**
 * Without an address the category's row still opens its list, but leads nowhere.
 */
interface Category extends BreadcrumbChildKind {
  href?: string
}

/** What lies in a universe or a project, each with the page that lists it. */
function childCategories(kind: BreadcrumbKind, id: string, below: BreadcrumbAncestors): Category[] {
  if (kind === 'universes') {
    return universeChildKinds.map((child) => ({ ...child, href: universeChildPath(id, child.type) }))
  }
  // Kinds other than movies and books get an empty list here, which makes their rows plain links
  // unless they have sequences.
  const children = kind === 'movies' ? movieChildKinds : kind === 'books' ? bookChildKinds : []
  return children.map((child) => ({ ...child, href: projectChildPath(below, child.type) }))
}

/**
 * A category is no record, so it passes the ancestors on unchanged.
 */
function BreadcrumbCategoryRow({
  category,
  ancestors,
}: {
  category: Category
  ancestors: BreadcrumbAncestors
}) {
  const copy = useStudioCopy()
  const name = copy(category.label)
  return (
    <BreadcrumbBranch name={name} href={category.href} label={<span className="truncate">{name}</span>}>
      <BreadcrumbSiblingList entityType={category.type} ancestors={ancestors} />
    </BreadcrumbBranch>
  )
}
