import type { Store, StoredRecord } from '@/cloud/records/store'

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
  /** The movie's scenes in their order at that time. */
  scenes: string[]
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
  /** For how many seconds its last picture stands after the Take has played. */
  hold?: number
}

export interface PinnedTake {
  take_id: string
  asset_id: string
}

/** How one item goes over into the next. In a J-cut, one hears the next before one sees it. */
export type JoinKind = 'dissolve' | 'hard_cut' | 'match_cut' | 'j_cut'

export interface StoredRelation {
  id: string
  kind: JoinKind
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
