/*
 * Quotes a price for a keyframe sheet and, when the quote is accepted, stores the sheet and begins
 * its generation. Both steps compose the request anew from the storyboard and the body, and the
 * hash of the first must match that of the second. The quote's id carries its expiry and that
 * hash, so the client has to send it back unchanged.
 */
import { randomUUID } from 'node:crypto'
import { panelOnSheet } from '@/cloud/artists/make-sheet'
import { beginGeneration } from '@/cloud/making/generations/run-generation'
import { isUuid, sentText } from '@/cloud/records/sent-values'
import type { Call } from '@/cloud/requests/family'
import type { KeyframeSheetQuote } from '@/frontend/lib/films/keyframe-sheets/keyframe-sheet'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { sceneOfStoryboard } from '../shots/stored-shots'
import { sheetGeneration } from './sheet-generation'
import { sheetRefusal } from './sheet-refusal'
import { composeSheetRequest, type SheetRequest } from './sheet-request'
import { directionOf, findSheet, type StoredFrame, type StoredSheet } from './stored-sheet'

const quoteLasts = 15 * 60_000

const changed = () =>
  sheetRefusal('The script, references or sheet setup changed. Review generation again', 409)

/** The quote tells itself until when it holds and what it is for, so none has to be kept. */
export function quoteSheet({ record: storyboard, store, body }: Call): KeyframeSheetQuote {
  const { plan, prompt, price, hash } = composeSheetRequest(storyboard, body, store)
  const expiry = new Date(Date.now() + quoteLasts)
  return {
    quote: {
      quote_id: `${expiry.getTime()}.${hash}`,
      expires_at: expiry.toISOString(),
      max_cost_usd: price,
    },
    sheet: { columns: plan.columns, rows: plan.rows, prompt },
  }
}

/** Begins a sheet at the price that was quoted. Who asks again for the same one pays once. */
export async function generateSheet(call: Call): Promise<void> {
  const { record: storyboard, store, body } = call
  const { id } = body
  if (!isUuid(id)) throw changed()
  // The client chooses the sheet's id, so a repeated request finds the sheet and ends here without
  // ordering again.
  if (findSheet(storyboard, id, store)) return
  const [expiry, quoted] = sentText(body.quote_id).split('.')
  // Written as a negation so that an expiry that is no number is refused too: every comparison
  // with NaN is false.
  if (!(Number(expiry) > Date.now())) throw changed()
  const order = await sheetGeneration.order(call)

  store.database.transaction(() => {
    // Asked again because another request with this id may have stored the sheet while the order
    // was awaited.
    if (findSheet(storyboard, id, store)) return
    // The storyboard may have changed since the quote, or during the wait, so the request is
    // composed from what is stored now.
    const request = composeSheetRequest(storyboard, body, store)
    if (request.hash !== quoted) throw changed()
    store.create('keyframeSheet', { ...newSheet(request) }, { parent: storyboard, id })
    const owner = {
      universeId: storyboard.universeId,
      projectId: call.within('movie').id,
      entityType: 'scene',
      entityId: sceneOfStoryboard(storyboard, store).id,
    }
    // Shares the transaction with the new sheet, so if this throws, no sheet is left without its
    // generation. Both go by the same id.
    beginGeneration(call, sheetGeneration, order, owner, id)
  })
}

function newSheet({ plan, grid }: SheetRequest): StoredSheet {
  const { options, columns, rows, chain, previous } = plan
  const frames: StoredFrame[] = []
  for (const { shot, shotIndex, role, sharedWith } of plan.frames) {
    const isEndOf = (frame: StoredFrame) => frame.role === 'end_frame' && frame.shot_id === sharedWith?.id
    // Finds only frames already pushed, so an end must precede the start that shares it. The sheet
    // before is searched only if this one has no match.
    const here = frames.find(isEndOf)
    const before = here ? undefined : previous?.sheet.frames.find(isEndOf)
    if (sharedWith && !here && !before) throw sheetRefusal('The previous end frame mapping changed')
    frames.push({
      id: randomUUID(),
      shot_id: shot.id,
      role,
      label: sentText(shot.fields.label) || formatShotNumber(shotIndex),
      x: 0,
      y: 0,
      w: 0,
      h: 0,
      shared_with_id: here?.id ?? before?.id ?? null,
      shared_shot_id: before?.shot_id,
    })
  }
  // Shared frames take no panel. Of four frames with one shared, three are drawn, numbered 0 to 2
  // without a gap.
  const own = frames.filter(({ shared_with_id }) => !shared_with_id)
  return {
    model: options.model,
    format: options.format,
    columns,
    rows,
    chain,
    frames,
    panels: own.map((_frame, index) => panelOnSheet(grid, index)),
    directions: Object.fromEntries(plan.frames.map(({ shot }) => [shot.id, directionOf(shot)])),
    review_hash: '',
    approves_frames: false,
  }
}
