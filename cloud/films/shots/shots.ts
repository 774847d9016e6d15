/*
 * Defines how shots are created, changed, removed, moved and shown. Sent fields pass through
 * storedFields before they are stored, while references and performance also have routes that
 * replace a whole list. Changes to what a shot says raise its semantic_version; moving it only
 * rewrites positions.
 */
import { notFound } from '@/cloud/records/refusal'
import type { Fields, StoredRecord } from '@/cloud/records/store'
import type { Call, Family } from '@/cloud/requests/family'
import { sentRecords } from '@/cloud/requests/sent-fields'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { continuityOf } from './shot-continuity'
import { acceptedOfShot, shotExamples } from './shot-examples'
import { storedReferences } from './shot-references'
import {
  arrangeShots,
  directShot,
  expectSeenShot,
  shotDefaults,
  shownShot,
  siblingsOf,
  versionOf,
} from './stored-shots'

const movie = '/universes/:universe/movies/:movie'

export const shots: Family<Shot> = {
  kind: 'shot',
  path: `${movie}/storyboards/:storyboard/shots`,
  recordPath: `${movie}/shots/:shot`,
  offers: ['create', 'change', 'remove'],
  answer: 'envelope',
  defaults: shotDefaults,
  examples: shotExamples,
  before: {
    // The version is set after the sent fields, which may contain one of their own, so a caller
    // can't choose it.
    create: (fields, call) => ({ ...storedFields(fields, call), coverage: [], semantic_version: 1 }),
    // Counts on from the stored version, whatever was sent: 4 becomes 5.
    change: (fields, shot, call) => ({
      ...storedFields(fields, call),
      semantic_version: versionOf(shot) + 1,
    }),
  },
  after: {
    // The new shot is already among its siblings, so it is taken out before its place is sought.
    // With A, B, C and after_shot_id A, it is put at index 1: A, new, B, C. If the id matches none
    // of them, the order is left alone.
    create(shot, { store, body }) {
      const others = siblingsOf(shot, store).filter(({ id }) => id !== shot.id)
      const before = others.findIndex(({ id }) => id === body.after_shot_id)
      if (before !== -1) arrangeShots(store, others.toSpliced(before + 1, 0, shot))
    },
    // Closes the gap: positions 0 and 2 become 0 and 1.
    remove: (shot, { store }) => arrangeShots(store, siblingsOf(shot, store)),
  },
  show: (shot, { store }) => shownShot(shot, store),
  routes: [
    {
      method: 'POST',
      path: `${movie}/storyboards/:storyboard/shots/:shot/reorder`,
      answer: 'envelope',
      run: moveShot,
    },
    {
      method: 'GET',
      path: `${movie}/shots/:shot/continuity`,
      answer: 'envelope',
      run: ({ store, record: shot }) => continuityOf(shot, store),
    },
    {
      method: 'PUT',
      path: `${movie}/shots/:shot/references`,
      answer: 'envelope',
      run(call) {
        const { store, record: shot, body } = call
        // Comes before the write, because the sent list replaces the stored one entirely and an
        // empty list clears it.
        expectSeenShot(call)
        const references = storedReferences(sentList(body.references), shot, store)
        return shownShot(directShot(store, shot, { references }), store)
      },
    },
    {
      method: 'PUT',
      path: `${movie}/shots/:shot/performance`,
      answer: 'envelope',
      run(call) {
        expectSeenShot(call)
        const performance_intents = sentList(call.body.intents)
        const directed = directShot(call.store, call.record, acceptedOfShot({ performance_intents }))
        return shownShot(directed, call.store)
      },
    },
  ],
}

function moveShot({ store, record: shot, body }: Call) {
  // Places are counted without the moved shot. To move A before C in A, B, C, the others are B, C,
  // the index is 1, and the result is B, A, C.
  const others = siblingsOf(shot, store).filter(({ id }) => id !== shot.id)
  arrangeShots(store, others.toSpliced(placeAmong(others, body), 0, shot))
  return { id: shot.id }
}

/** Where a shot comes to stand among the others. */
function placeAmong(others: readonly StoredRecord[], body: Fields): number {
  // The first wish that applies wins: first, last, before, then after. A shot named as its own
  // neighbour isn't among the others, so it counts as not found.
  if (body.to_first === true) return 0
  if (body.to_last === true) return others.length
  const next = others.findIndex(({ id }) => id === body.before_shot_id)
  if (next !== -1) return next
  const previous = others.findIndex(({ id }) => id === body.after_shot_id)
  if (previous === -1) throw notFound('shot')
  return previous + 1
}

const sentList = (value: unknown) => sentRecords(value, 'Send the whole list.')

/** What the service finds out itself, or takes only in a way of its own. */
const foreignFields = new Set([
  'after_shot_id',
  'coverage',
  'media',
  'position',
  'scene_id',
  'scene_script_panel',
  'script_panel',
])

/**
 * References are cut down to type and id, and those that don't lead to an entity of the same
 * universe are dropped.
 */
function storedFields(sent: Fields, { record, store }: Call): Fields {
  const fields = Object.fromEntries(Object.entries(sent).filter(([name]) => !foreignFields.has(name)))
  const { references } = fields
  return Array.isArray(references)
    ? { ...fields, references: storedReferences(references, record, store) }
    : fields
}
