import { entityKindPlural } from '../cache/entity-keys'
import type { Shelf } from '../projects/shelves'
import { useProjectShelf } from '../projects/use-project'

/** The part of an address under which the chapters of a project lie. */
export const useChapterSegment = (shelf?: Shelf) => entityKindPlural[useProjectShelf(shelf, 'book')]
