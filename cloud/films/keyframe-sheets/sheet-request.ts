/*
 * Composes what one sheet asks of a model and what it costs. The plan is turned into a request for
 * each frame that needs a panel; their pictures are pooled and their texts joined into one prompt.
 * Model, price and hash are worked out from these results, so the order of the steps matters.
 * Nothing is stored or begun here: the same stored records, prices and setup give the same request
 * again.
 */
import { type SheetGrid, sheetSize } from '@/cloud/artists/make-sheet'
import { costOfImageTokens, imageTokens } from '@/cloud/making/pricing/image-tokens'
import { knownPrice, priceCatalog } from '@/cloud/making/pricing/prices'
import { findAsset } from '@/cloud/media/stored-assets'
import { contentHash } from '@/cloud/records/content-hash'
import { sentText } from '@/cloud/records/sent-values'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { text } from '@/frontend/lib/language/text'
import { frameModelForReferences } from '@/frontend/lib/making/generations/frame-references'
import { wishOf } from '@/frontend/lib/making/generations/wish'
import { getMaxReferenceImages } from '@/frontend/lib/making/models/image-models'
import { composeShotRequest } from '../shots/shot-request'
import { shownShot } from '../shots/stored-shots'
import { type PlannedFrame, planSheet, type SheetPlan } from './sheet-plan'
import { sheetRefusal } from './sheet-refusal'

/** What a model is asked for a sheet: one text and its pictures, and every frame as an order of its own. */
export interface SheetRequest {
  plan: SheetPlan
  grid: SheetGrid
  /**
   * May differ from the chosen one, as it also depends on whether there are reference pictures.
   */
  model: string
  prompt: string
  /** In dollars. */
  price: number
  /**
   * One for each panel to be drawn; shared frames are left out.
   */
  frames: Fields[]
  /** Changes with everything that decides on the picture and its price. */
  hash: string
}

const longestPrompt = 20_000

export function composeSheetRequest(storyboard: StoredRecord, sent: Fields, store: Store): SheetRequest {
  const plan = planSheet(storyboard, sent, store)
  const { options, columns, rows, previous } = plan
  const grid = gridOf(plan)
  // Requests, panel numbers and the frames returned all follow the order of this list, so an index
  // means the same in each of them.
  const own = plan.frames.filter(({ sharedWith }) => !sharedWith)
  const requests = own.map((frame) => {
    const wish = { direction_override: directionFor(frame, options.direction, store), model: options.model }
    return composeShotRequest(frame.shot, { ...wish, media_type: 'image' }, store).preview
  })

  // A set, because a picture used by several Shots takes only one place among the references.
  const pictures = new Set(requests.flatMap(({ image_urls = [] }) => image_urls))
  // The previous sheet goes along as one more reference and counts towards the limit.
  const before = findAsset(store, previous?.sheet.media_asset_id)?.url
  if (before) pictures.add(before)
  const model = frameModelForReferences(options.model, pictures.size > 0)
  // One more place is taken by the layout.
  const fit = getMaxReferenceImages(model) - 1
  // Refused rather than shortened, so no reference is dropped without a word.
  if (pictures.size > fit) {
    const count = `${pictures.size} distinct references; ${fit} fit alongside its layout guide`
    throw sheetRefusal(`This sheet has ${count}. Select fewer Shots or references.`)
  }

  const prompt = [
    `Keyframe sheet: ${columns} × ${rows} panels in ${options.format}, read row by row. One film, the same people, places and light in all of them.`,
    ...requests.map(({ prompt = '' }, index) => {
      const name = `Panel ${index + 1}: ${nameOf(own[index])}`
      // This happens when a Shot tells nothing different for its two ends. At index 1 the text
      // becomes "Panel 2: …, a moment after panel 1", since the index counts from 0 and the panels
      // from 1. Only direct neighbours are compared, as sheetGeneration does when it marks a panel
      // as nearer.
      if (index > 0 && prompt === requests[index - 1]?.prompt) {
        return `${name}, a moment after panel ${index}, from a little nearer`
      }
      // What is told of the scene stands once, as long as it stays the same.
      const isSameScene = index > 0 && contextOf(prompt) === contextOf(requests[index - 1]?.prompt ?? '')
      return `${name}\n${isSameScene ? wishOf(prompt) : prompt}`
    }),
  ].join('\n\n')
  if (prompt.length > longestPrompt) {
    throw sheetRefusal('generation text must be at most 20,000 characters')
  }
  // Priced as one picture of the size of the whole sheet, not panel by panel. The result is
  // rounded up to thousandths, so 0.0412 becomes 0.042.
  const tokens = imageTokens({
    prompt,
    references: pictures.size,
    count: 1,
    quality: options.quality,
    ...sheetSize(grid),
  })
  // People read it with three decimals, and never pay more than they read.
  const price =
    Math.ceil(knownPrice(costOfImageTokens(priceCatalog(store.database), model, tokens)) * 1000) / 1000
  // These carry the chosen model and the size of one panel, because each frame is ordered as a
  // picture of its own before the panels are joined.
  const frames = requests.map(({ prompt, image_urls }) => ({
    model: options.model,
    prompt,
    settings: { image_size: grid.panel, image_urls, shows_references: true },
  }))
  // The hash takes in the prompt, the price and the pictures beside the options, so a Shot whose
  // notes were edited gives another hash although the same setup was sent.
  return {
    plan,
    grid,
    model,
    prompt,
    price,
    frames,
    hash: contentHash([options, plan.chain?.index, previous?.id, prompt, price, [...pictures]]),
  }
}

/**
 * Cuts by length alone, which relies on the wish being the last part of the prompt.
 */
const contextOf = (prompt: string) => prompt.slice(0, -wishOf(prompt).length)

const nameOf = (frame: PlannedFrame | undefined) =>
  frame && `Shot ${formatShotNumber(frame.shotIndex)}, ${frame.role === 'start_frame' ? 'start' : 'end'}`

/** What is to be seen at one end of a Shot. */
function directionFor({ shot, role }: PlannedFrame, sheetDirection: string, store: Store): string {
  // Notes win over the script of the scene, which is used only if there are none. Either an action
  // or the state at this end is enough; if both are missing, the sheet is refused.
  const { notes, start_state, end_state } = shot.fields
  const script = (shownShot(shot, store).scene_script_panel as { script?: string } | null)?.script
  const action = sentText(notes) || sentText(script)
  const isStart = role === 'start_frame'
  const moment = isStart ? sentText(start_state) : sentText(end_state)
  if (!action && !moment) {
    throw sheetRefusal(text('Describe what happens in every selected Shot first.'))
  }
  // Parts that are empty drop out, so they leave no blank lines. Without a start or end state both
  // ends of a Shot get the same text.
  return [action, moment && `${isStart ? 'At the start' : 'At the end'}: ${moment}`, sheetDirection]
    .filter(Boolean)
    .join('\n')
}

/** Panels of exactly the format, on a sheet with as many pixels as its resolution has. */
function gridOf({ options, columns, rows }: SheetPlan): SheetGrid {
  const side = options.resolution === '4K' ? 4096 : 2048
  const [across = 1, down = 1] = options.format.split(':').map(Number)
  // The unit is a whole number, so that the panels keep the exact ratio. For 2K, 16:9 and 1 × 3
  // panels it is 2048 / √432 ≈ 98.5, so 98, which gives panels of 1568 × 882 and a gutter of 10.
  // Rounding down keeps the panels together within 2048 × 2048 pixels; the gutters are not part of
  // this sum.
  const unit = Math.floor(side / Math.sqrt(columns * rows * across * down))
  return {
    columns,
    rows,
    panel: { width: across * unit, height: down * unit },
    gutter: Math.round(side / 200),
  }
}
