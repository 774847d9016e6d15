import { text } from '@/frontend/lib/language/text'

/** How pickers narrow a list of media. */
export interface MediaFilters {
  status: 'all' | 'draft' | 'selected' | 'approved'
  favoritesOnly: boolean
  /** An item must carry all of them. */
  tags: string[]
}

export const DEFAULT_MEDIA_FILTERS: MediaFilters = { status: 'all', favoritesOnly: false, tags: [] }

export const MEDIA_STATUS_FILTER_OPTIONS: { value: MediaFilters['status']; label: string }[] = [
  { value: 'all', label: text('All') },
  { value: 'draft', label: text('Draft') },
  { value: 'selected', label: text('Selected') },
  { value: 'approved', label: text('Approved') },
]

/** What is known of an item; other clients may leave any of it out. */
export interface Marks {
  status?: string | null
  favorite?: boolean | null
  role?: string | null
  tags?: readonly string[] | null
}

type MarksOf<Item> = (item: Item) => Marks | null | undefined

export function hasActiveMediaFilters({ status, favoritesOnly, tags }: MediaFilters): boolean {
  return status !== 'all' || favoritesOnly || tags.length > 0
}

/** The same filters as the service's lists take them. */
export const toMediaAssetFilters = ({ status, favoritesOnly, tags }: MediaFilters) => ({
  ...(status !== 'all' && { status }),
  ...(favoritesOnly && { favorite: true }),
  ...(tags.length > 0 && { tags }),
})

export function applyMediaFilters<Item>(
  items: readonly Item[],
  { status, favoritesOnly, tags }: MediaFilters,
  marksOf: MarksOf<Item>,
): Item[] {
  const wanted = { status: status === 'all' ? undefined : status, favorite: favoritesOnly, tags }
  return items.filter((item) => hasMarks(marksOf(item), wanted))
}

/** As the service narrows its lists: without a status, archived media are left out. */
export function hasMarks(
  marks: Marks | null | undefined,
  wanted: { status?: string; favorite?: boolean; role?: string; tags?: readonly string[] },
): boolean {
  const status = marks?.status || 'draft'
  const role = marks?.role || 'concept'
  const carried = marks?.tags?.map((tag) => tag.toLowerCase()) ?? []
  return (
    (wanted.status ? status === wanted.status : status !== 'archived') &&
    (!wanted.favorite || Boolean(marks?.favorite)) &&
    (!wanted.role || role === wanted.role) &&
    (wanted.tags ?? []).every((tag) => carried.includes(tag.toLowerCase()))
  )
}

/** The tags of a list, the most used first. */
export function collectMediaTags<Item>(items: readonly Item[], marksOf: MarksOf<Item>): string[] {
  const uses = new Map<string, number>()
  for (const item of items) {
    for (const tag of marksOf(item)?.tags ?? []) uses.set(tag, (uses.get(tag) ?? 0) + 1)
  }
  return [...uses].sort(([, one], [, other]) => other - one).map(([tag]) => tag)
}
