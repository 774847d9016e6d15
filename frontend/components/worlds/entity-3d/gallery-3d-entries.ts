import { text } from '@/frontend/lib/language/text'
import { fileNameSlug } from '@/frontend/lib/media/file-name-slug'
import {
  applyGalleryFilters,
  favoritesFirst,
  type MediaGalleryFilters,
} from '@/frontend/lib/media/gallery-filters'
import type { Marks } from '@/frontend/lib/media/media-filters'
import { fileExtensionOf } from '@/frontend/lib/media/upload-rules'
import type { Gallery3dEntry } from '@/frontend/lib/records/entity-records'

/** A 3D file of an entity, as its gallery calls it. */
export interface NamedEntry {
  entry: Gallery3dEntry
  /** In English, with the number in place of {0}. */
  name: string
  /** Among those of its kind, from the oldest. */
  number: number
}

const names = { glb: text('Model {0}'), splat: text('Splat {0}') }

const made = ({ created_at }: Gallery3dEntry) => (created_at as string | null) ?? ''

/** The oldest first. */
export function namedEntries(entries: readonly Gallery3dEntry[]): NamedEntry[] {
  const counts = { glb: 0, splat: 0 }
  return entries
    .toSorted((one, other) => made(one).localeCompare(made(other)) || other.id.localeCompare(one.id))
    .map((entry) => {
      const kind = entry.kind === 'splat' ? 'splat' : 'glb'
      counts[kind] += 1
      return { entry, name: names[kind], number: counts[kind] }
    })
}

/** What a gallery shows of its entries. While nothing is known of any, it shows them all. */
export function shownEntries(
  entries: readonly NamedEntry[],
  filters: MediaGalleryFilters,
  marksOf: (url: string) => Marks | undefined,
): NamedEntry[] {
  const newestFirst = entries.toReversed()
  if (!entries.some(({ entry }) => marksOf(entry.url))) return newestFirst
  const shown = new Set(
    applyGalleryFilters(
      entries.map(({ entry }) => entry.url),
      filters,
      marksOf,
    ),
  )
  const found = newestFirst.filter(({ entry }) => shown.has(entry.url))
  if (filters.sort === 'favorites_first') return favoritesFirst(found, ({ entry }) => marksOf(entry.url))
  return filters.sort === 'oldest' ? found.toReversed() : found
}

/** What the service is to take a file for; it takes no others. */
export function gallery3DMediaType(fileName: string): 'model_3d' | 'splat_3d' | undefined {
  const ending = fileExtensionOf(fileName)
  if (ending === '.glb') return 'model_3d'
  return ending === '.spz' ? 'splat_3d' : undefined
}

/** "castle-keep-splat.spz" */
export function gallery3DFileName(entityName: string, kind: Gallery3dEntry['kind']): string {
  return `${fileNameSlug(entityName) || '3d'}-${kind}.${kind === 'splat' ? 'spz' : 'glb'}`
}
