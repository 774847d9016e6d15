import type { Store, StoredRecord } from '../records/store'

/** A movie's editorial plan as it is stored. What its items show is found whenever it is read. */
export interface StoredComposition {
  name: string
  /** A draft lacked clips when it was made. Its first complete compile ends that. */
  status: 'draft' | 'active'
  /** Counts the edits. */
  semantic_version: number
  sections: StoredSection[]
  relations: StoredRelation[]
  /** The Shots that each storyboard had when the composition was made of them. */
  storyboards: Record<string, string[]>
}

export interface StoredSection {
  id: string
  scene_id: string
  /** The name that the scene had last. */
  label: string
  items: StoredItem[]
}

/** Stands for a Shot. Without a pinned Take, it shows whichever clip is approved. */
export interface StoredItem {
  id: string
  revision: number
  shot_id: string
  /** The name that the Shot had at first, for when it is gone. */
  label: string
  pinned?: PinnedTake
}

export interface PinnedTake {
  take_id: string
  asset_id: string
}

/** How one item goes over into the next. */
export interface StoredRelation {
  id: string
  kind: 'dissolve' | 'hard_cut'
  from: string
  to: string
}

export const compositionIn = ({ fields }: StoredRecord) => fields as unknown as StoredComposition

/** In play order. */
export const itemsOf = ({ sections }: Pick<StoredComposition, 'sections'>): StoredItem[] =>
  sections.flatMap(({ items }) => items)

/** Stores an edit of the plan, which makes a new version of it. */
export function editComposition(
  record: StoredRecord,
  changes: Partial<StoredComposition>,
  store: Store,
): StoredRecord {
  const { semantic_version: version } = compositionIn(record)
  return store.change(record, { ...changes, semantic_version: version + 1 })
}
