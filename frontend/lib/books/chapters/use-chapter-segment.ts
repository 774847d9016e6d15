import { entityKindPlural } from '@/frontend/lib/cache/entity-keys'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { useProjectShelf } from '@/frontend/lib/worlds/projects/use-project'

/** The part of an address under which the chapters of a project lie. */
export const useChapterSegment = (shelf?: Shelf) => entityKindPlural[useProjectShelf(shelf, 'book')]
