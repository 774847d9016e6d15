/*
 * Runs the update review against the real editor store, with fetch replaced by a small server in
 * memory. The tests set what the server answers, open a review, apply it and then compare the
 * shown track name, the save state and the version fields of the saves. Cases covered are Undo
 * after an update, edits made during and before applying, and a Cut changed by somebody else.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createUpdateReview } from './composition-update-review'
import { readCutEditor } from './cut-editor-store'
import { beginCutWork } from './save-cut-copy'

/**
 * The name of the single track is what tells one timeline from another in the assertions.
 */
const timelineOf = (name: string) => ({ tracks: [{ id: 'v', kind: 'video' as const, name, clips: [] }] })
const updated = { timeline: timelineOf('Updated'), media: [] }
const news = { version: 2, content_hash: 'h2', base_compile_record_id: 'new' }
const preview = {
  outcome: 'compatible',
  preview_hash: 'h',
  semantic_changes: [{ kind: 'item_added' }],
  report: { conflicts: [], overlaps: [] },
}

/**
 * The answer to the apply request, set by a test before it applies.
 */
let applied: object
/** What somebody else has made of the Cut. */
let theirs: { version: number; data: object } | undefined
/**
 * Called after the apply request has arrived and before it is answered, which lets a test edit at
 * exactly that moment.
 */
let whileApplying: (() => void) | undefined
/**
 * The version fields of each save, in the order they arrived.
 */
const saved: object[] = []

/**
 * Preview and apply are matched by address first. Of the rest, a request without a body is a read
 * and one with a body is a save, which is answered with version 3.
 */
async function serve(address: string, { body }: { body?: string } = {}) {
  if (address.endsWith('/preview'))
    return Response.json({ ...preview, cut_version: theirs?.version ?? readCutEditor().cutVersion })
  if (address.endsWith('/apply')) {
    whileApplying?.()
    return Response.json(applied)
  }
  if (body === undefined) return Response.json(address.endsWith('/cut') ? theirs : [])
  // The document is left out, so that the assertions compare just what a save says about versions
  // and records.
  const { data: _data, ...versions } = JSON.parse(body) as { data: object }
  saved.push(versions)
  return Response.json({ version: 3 })
}

const cut = { cutId: 'cut', universeId: 'u', projectId: 'm' }
const shownName = () => readCutEditor().project?.timeline.tracks[0]?.name
const edit = () => readCutEditor().setTrackName('v', 'Mine')

// The editor store is shared by the tests, so it is reset before saving is attached and the
// project is opened at version 1, made of record "old".
beforeEach(() => {
  vi.stubGlobal('fetch', vi.fn(serve))
  whileApplying = undefined
  theirs = undefined
  saved.length = 0
  readCutEditor().resetEditorStore()
  readCutEditor().attachSaving(beginCutWork(cut))
  const opened = { id: 'm', timeline: timelineOf('Opened'), media: [] }
  readCutEditor().setProject(opened, { cut: { id: 'cut', version: 1, baseRecordId: 'old' } })
})

/**
 * open returns before the preview has arrived, so the helper waits until the sheet can be applied.
 */
async function review() {
  const made = createUpdateReview(cut)
  made.open()
  await vi.waitUntil(() => made.store.getState().sheet === 'ready')
  return made
}

test.each([
  ['itself', { ...news, data: updated }],
  ['in its cut', { ...news, cut: { data: updated } }],
])(
  'an answer that holds the document %s becomes one step, and Undo tells what it was made of',
  async (_, answer) => {
    applied = answer
    const { apply, store } = await review()
    apply()
    await vi.waitUntil(() => store.getState().sheet === 'closed')
    expect([shownName(), readCutEditor().hasUnsavedChanges]).toEqual(['Updated', false])
    readCutEditor().undo()
    expect([shownName(), await readCutEditor().flushAutosave('cut')]).toEqual(['Opened', true])
    // Undo brings back a timeline made of "old", while the server now holds version 2 made of
    // "new". The save has to name both records.
    expect(saved).toEqual([
      { expected_version: 2, base_compile_record_id: 'old', expected_base_compile_record_id: 'new' },
    ])
  },
)

test('edits made while an update is applied stay, made of what they were made of', async () => {
  applied = { ...news, data: updated }
  whileApplying = edit
  const { apply, store } = await review()
  apply()
  await vi.waitUntil(() => store.getState().sheet === 'closed')
  // The edit stays on screen, but nothing has been sent: saving waits in a conflict until somebody
  // decides.
  expect([shownName(), readCutEditor().autosaveStatus, saved]).toEqual(['Mine', 'conflict', []])
  readCutEditor().resolveSaveConflictKeepMine()
  await vi.waitUntil(() => saved.length > 0)
  expect(saved).toEqual([
    { expected_version: 2, base_compile_record_id: 'old', expected_base_compile_record_id: 'new' },
  ])
})

test('what was edited since the review is shown before anything is applied', async () => {
  const { apply, store } = await review()
  edit()
  apply()
  // The sheet is ready before apply too, and the message is set while the new preview is still
  // loading, so both are needed to know that the second review is done.
  await vi.waitUntil(() => store.getState().message && store.getState().sheet === 'ready')
  // The edit was saved once, which made version 3, and the new preview is of that version.
  expect([saved.length, store.getState().preview?.cut_version]).toEqual([1, 3])
})

test('an update is reviewed and applied beside the Cut that somebody else has changed meanwhile', async () => {
  // Set before the review opens, so that the preview already reports version 5 and the editor
  // loads that version.
  theirs = { version: 5, data: { timeline: timelineOf('Theirs') } }
  applied = { ...news, version: 6, data: updated }
  const { apply, store } = await review()
  expect(shownName()).toBe('Theirs')
  apply()
  await vi.waitUntil(() => store.getState().sheet === 'closed')
  expect(shownName()).toBe('Updated')
})
