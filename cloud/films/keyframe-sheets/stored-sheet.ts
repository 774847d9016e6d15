import { contentHash } from '@/cloud/records/content-hash'
import { notFound } from '@/cloud/records/refusal'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type {
  KeyframeChain,
  KeyframeSheetFrame,
  KeyframeSheetSetup,
} from '@/frontend/lib/films/keyframe-sheets/keyframe-sheet'
import type { SheetPanel } from '@/frontend/lib/films/keyframe-sheets/sheet-crops'
import type { KeyframeFormat } from '@/frontend/lib/films/keyframe-sheets/sheet-options'

/** A sheet has the id of the job that draws it. What became of its frames is told by their Shots. */
export interface StoredSheet {
  model: string
  format: KeyframeFormat
  columns: number
  rows: number
  chain?: Chain
  frames: StoredFrame[]
  /** Where the frames were drawn, in their order; shared ones have none of their own. */
  panels: SheetPanel[]
  /** What was wanted of each Shot when the sheet was drawn. */
  directions: Record<string, string>
  review_hash: string
  /** Whether start frames are approved when they are inserted. */
  approves_frames: boolean
  media_asset_id?: string
}

/** What stays the same for all sheets of a chain. */
export type SheetOptions = Omit<KeyframeSheetSetup, 'sheet_index' | 'previous_sheet_id'>

export interface Chain extends KeyframeChain {
  parts: string[][]
  options: SheetOptions
}

export interface StoredFrame extends Pick<
  KeyframeSheetFrame,
  'id' | 'shot_id' | 'role' | 'label' | 'x' | 'y' | 'w' | 'h'
> {
  shared_with_id: string | null
  /** The Shot with whose end it begins, where that lies on the sheet before. */
  shared_shot_id?: string
  /** Makes it larger. */
  job_id?: string
  /** What that made. */
  media_asset_id?: string
}

export interface SheetRecord extends StoredRecord {
  sheet: StoredSheet
}

const asSheet = (record: StoredRecord): SheetRecord => ({
  ...record,
  sheet: record.fields as unknown as StoredSheet,
})

export const sheetsOf = (storyboard: StoredRecord, store: Store): SheetRecord[] =>
  store.children('keyframeSheet', storyboard).map(asSheet)

export function findSheet(storyboard: { id: string }, id: unknown, store: Store): SheetRecord | undefined {
  const record = typeof id === 'string' ? store.find('keyframeSheet', id) : undefined
  return record?.parentId === storyboard.id ? asSheet(record) : undefined
}

export function requireSheet(storyboard: { id: string }, id: unknown, store: Store): SheetRecord {
  const record = findSheet(storyboard, id, store)
  if (!record) throw notFound('keyframeSheet')
  return record
}

export function changeSheet(record: StoredRecord, changes: Partial<StoredSheet>, store: Store): SheetRecord {
  return asSheet(store.change(record, { ...changes }))
}

/** Changes with whatever a picture of the Shot would show; its name, length and the like don't count. */
export function directionOf({ fields }: StoredRecord): string {
  const others = /^(label|favorite|duration|semantic_version|coverage|script_panel|(frame_)?generation_.*)$/
  return contentHash(
    Object.entries(fields)
      .filter(([name]) => !others.test(name))
      .sort(([one], [other]) => (one < other ? -1 : 1)),
  )
}
