/*
 * Turns a sent setup into the plan of one sheet: which Shots it shows, in which grid, and which of
 * their ends are shared. The options are read and checked first, since both the chain and the
 * split into sheets depend on them. A later sheet takes its split from the one before instead of
 * working it out again. Refusals are thrown on the way, so a returned plan has at least one Shot.
 */
import { sentNumber, sentText, sentTexts } from '@/cloud/records/sent-values'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import { splitShotsIntoSheets, suggestSheetGrid } from '@/frontend/lib/films/keyframe-sheets/sheet-layout'
import {
  KEYFRAME_FRAME_FORMATS,
  KEYFRAME_SHEET_MODELS,
} from '@/frontend/lib/films/keyframe-sheets/sheet-options'
import { text } from '@/frontend/lib/language/text'
import { previousInChain } from './sheet-chain'
import { sheetRefusal } from './sheet-refusal'
import type { Chain, SheetOptions, SheetRecord } from './stored-sheet'

/** One sheet as it is to be drawn. */
export interface SheetPlan {
  options: SheetOptions
  columns: number
  rows: number
  /**
   * Two for each Shot, start before end, in the order of the sequence. Shared ones are included,
   * though they need no panel.
   */
  frames: PlannedFrame[]
  /**
   * Missing if all Shots fit on one sheet.
   */
  chain?: Chain
  /**
   * Set only from the second sheet of a chain on.
   */
  previous?: SheetRecord
}

export interface PlannedFrame {
  shot: StoredRecord
  /** Of the Shot within its sequence, from 0. */
  shotIndex: number
  role: 'start_frame' | 'end_frame'
  /** The Shot whose end it shows as well. */
  sharedWith?: StoredRecord
}

const longestDirection = 12_000

/** Reads what is wanted and lays the frames out. What can't be drawn is refused. */
export function planSheet(storyboard: StoredRecord, sent: Fields, store: Store): SheetPlan {
  const shots = store.children('shot', storyboard)
  const options = readOptions(sent, shots)
  const index = sentNumber(sent.sheet_index, 0)
  const previous =
    index > 0 ? previousInChain(storyboard, { id: sent.previous_sheet_id, options, index }, store) : undefined
  const { shot_ids, continuous_shot_ids, max_frames_per_sheet } = options
  // The saved parts are kept along the chain, so a Shot deleted meanwhile doesn't move the others
  // to different sheets. With 8 frames per sheet and 5 separate Shots, the parts hold 4 and 1.
  const parts =
    previous?.sheet.chain?.parts ?? splitShotsIntoSheets(shot_ids, continuous_shot_ids, max_frames_per_sheet)
  // An index with no part matches no Shot, and neither does a part whose Shots are all gone. Both
  // end in the refusal below.
  const drawn = shots.filter(({ id }) => parts[index]?.includes(id))
  if (drawn.length === 0) throw sheetRefusal('This sheet is outside the planned chain')

  const isContinued = ({ id }: StoredRecord) => continuous_shot_ids.includes(id)
  return {
    options,
    ...suggestSheetGrid(drawn.length, options.format, drawn.filter(isContinued).length),
    frames: drawn.flatMap((shot): PlannedFrame[] => {
      const shotIndex = shots.indexOf(shot)
      // Looked up in the whole sequence and not among the drawn Shots, because the Shot before may
      // be on the previous sheet. There is one, as readOptions keeps only continued Shots that
      // have a predecessor.
      const sharedWith = isContinued(shot) ? shots[shotIndex - 1] : undefined
      return [
        { shot, shotIndex, role: 'start_frame', sharedWith },
        { shot, shotIndex, role: 'end_frame' },
      ]
    }),
    chain: parts.length > 1 ? { index, parts, options } : undefined,
    previous,
  }
}

function readOptions(sent: Fields, shots: readonly StoredRecord[]): SheetOptions {
  const wanted = sentTexts(sent.shot_ids)
  // One unknown id refuses the whole selection, so nobody pays for a sheet that lacks a Shot they
  // ticked.
  if (wanted.some((id) => !shots.some((shot) => shot.id === id))) {
    throw sheetRefusal(text('A selected Shot is no longer in this sequence. Select the Shots again.'))
  }
  // They come in the order in which they were ticked.
  const shot_ids = shots.map(({ id }) => id).filter((id) => wanted.includes(id))
  // Counted after the filter, so an id that was sent twice counts once.
  if (shot_ids.length < 1 || shot_ids.length > 48) throw sheetRefusal('Choose between 1 and 48 Shots')
  const max_frames_per_sheet = sentNumber(sent.max_frames_per_sheet, 12)
  if (max_frames_per_sheet !== 12 && max_frames_per_sheet !== 8) {
    throw sheetRefusal('Choose 8 or 12 frames per sheet')
  }
  const model = KEYFRAME_SHEET_MODELS.find(({ value }) => value === sent.model)?.value
  const format = KEYFRAME_FRAME_FORMATS.find(({ value }) => value === sent.format)?.value
  if (!model || !format) throw sheetRefusal(text('Choose one of the offered models and frame formats.'))
  const direction = sentText(sent.direction)
  if (direction.length > longestDirection) {
    throw sheetRefusal('generation text must be at most 20,000 characters')
  }

  const continued = sentTexts(sent.continuous_shot_ids)
  // A Shot can only go on from its direct neighbour, and only if that one is selected too. In a
  // sequence A, B, C with A and C selected, C does not follow, because B is missing. The first
  // Shot has nothing before it.
  const follows = (id: string) => {
    const before = shots[shots.findIndex((shot) => shot.id === id) - 1]
    return before !== undefined && shot_ids.includes(before.id)
  }
  // An unknown model or format is refused above, but other values for resolution and quality fall
  // back to 4K and high. Continued Shots that follow nothing are dropped silently.
  return {
    shot_ids,
    continuous_shot_ids: shot_ids.filter((id) => continued.includes(id) && follows(id)),
    model,
    format,
    resolution: sent.resolution === '2K' ? '2K' : '4K',
    quality: sent.quality === 'medium' || sent.quality === 'low' ? sent.quality : 'high',
    direction,
    max_frames_per_sheet,
  }
}
