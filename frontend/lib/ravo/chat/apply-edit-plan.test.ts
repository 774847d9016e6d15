/*
 * Applies a plan to the real editor store while `fetch` is stubbed, and checks what the editor
 * shows afterwards. Each test starts with the Cut open at version 1 and hash `h1`, the state that
 * the plan was made for. `whileApplying` lets a test change the editor while the request is under
 * way.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { beginCutWork } from '@/frontend/lib/films/cut-editor/save-cut-copy'
import { applyCutEditPlanToEditor } from './apply-edit-plan'

const timelineOf = (name: string) => ({ tracks: [{ id: 'v', kind: 'video' as const, name, clips: [] }] })
const scope = { cutId: 'cut', universeId: 'u', projectId: 'm' }
const plan = { id: 'p', preview_hash: 'seen', base_version: 1, base_hash: 'h1', changes: [] }
/**
 * Version and hash stand twice: beside the Cut, for a conflict, and within it, for the editor that
 * takes it over.
 */
const applied = {
  applied_version: 2,
  after_hash: 'h2',
  cut: { version: 2, content_hash: 'h2', data: { timeline: timelineOf('Planned'), media: [] } },
}

let whileApplying: () => void

/**
 * The store is emptied first, so that neither edits nor a conflict of an earlier test remain.
 */
function open(cutId: string) {
  readCutEditor().resetEditorStore()
  readCutEditor().attachSaving(beginCutWork({ ...scope, cutId }))
  const movie = { id: 'm', timeline: timelineOf('Opened'), media: [] }
  readCutEditor().setProject(movie, { cut: { id: cutId, version: 1, contentHash: 'h1' } })
}

const shownName = () => readCutEditor().project?.timeline.tracks[0]?.name
const edit = () => readCutEditor().setTrackName('v', 'Mine')

beforeEach(() => {
  whileApplying = () => undefined
  vi.stubGlobal('fetch', async () => {
    whileApplying()
    return Response.json(applied)
  })
  open('cut')
})

test('an applied plan is one step of the editor', async () => {
  await applyCutEditPlanToEditor(scope, plan)
  expect([shownName(), readCutEditor().cutVersion, readCutEditor().hasUnsavedChanges]).toEqual([
    'Planned',
    2,
    false,
  ])
  // One undo has to bring back the whole earlier timeline, not a part of the plan.
  readCutEditor().undo()
  expect(shownName()).toBe('Opened')
})

test('a plan for another state of the Cut is refused before it is sent', async () => {
  // Version and hash still fit the plan, so it is the unsaved edit that makes it stale.
  edit()
  await expect(applyCutEditPlanToEditor(scope, plan)).rejects.toThrow('The Cut changed since this preview')
  expect(shownName()).toBe('Mine')
})

test('edits that were made while a plan was applied stay, until the person chooses', async () => {
  whileApplying = edit
  await expect(applyCutEditPlanToEditor(scope, plan)).rejects.toThrow('your local timeline changed too')
  expect([shownName(), readCutEditor().saveConflict]).toMatchObject([
    'Mine',
    { currentVersion: 2, currentContentHash: 'h2' },
  ])
})

test('another Cut that was opened meanwhile is left alone', async () => {
  // The other Cut has the same version and hash as the first, so only its id tells them apart.
  whileApplying = () => open('other')
  await applyCutEditPlanToEditor(scope, plan)
  expect([shownName(), readCutEditor().cutVersion, readCutEditor().saveConflict]).toEqual([
    'Opened',
    1,
    undefined,
  ])
})
