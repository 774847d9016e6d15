// @vitest-environment jsdom
import { QueryObserver } from '@tanstack/react-query'
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { queryClient, rereadEverything } from '@/frontend/lib/cache/query-client'
import { useCutEditorStore } from './cut-editor-store'
import { useOpenCut } from './use-open-cut'

/**
 * The name of the first track stands for the whole content of a Cut here: the tests edit it,
 * compare it and use it as the hash.
 */
interface ServedCut {
  name: string
  version: number
  content_hash: string
  data: { timeline: { tracks: { id: string; kind: string; name?: string }[] } }
}

/** A service with a few Cuts, which takes only what builds on their newest version. */
const cuts = new Map<string, ServedCut>()
/**
 * Whatever is not a GET, as "PUT a". It is noted before the versions are compared, so a refused
 * save counts too.
 */
const requests: string[] = []
let isDown = false
let isMediaDown = false
/** What was sent arrives, but nobody hears of it. */
let isDeaf = false
/** Answers wait for it. */
let held: Promise<unknown> | undefined

const cutWith = (name: string, trackName = name, version = 1): ServedCut => ({
  name,
  version,
  content_hash: trackName,
  data: { timeline: { tracks: [{ id: 'v', kind: 'video', name: trackName }] } },
})

const answer = (record: unknown, status = 200) =>
  new Response(JSON.stringify(record), { status, headers: { 'content-type': 'application/json' } })

/** Holds all answers back until it is called. */
function holdAnswers() {
  const gate = new AbortController()
  held = new Promise((resolve) => gate.signal.addEventListener('abort', resolve))
  return () => gate.abort()
}

async function serve(address: string, { method = 'GET', body }: { method?: string; body?: string } = {}) {
  // A request waits for the promise that is set when it arrives. Clearing it later lets new
  // requests pass but does not free this one.
  await held
  if (isDown) return answer({}, 500)
  const id = /\/cuts\/(.+)$/.exec(address)?.[1]
  if (isMediaDown && address.endsWith('/media')) return answer({}, 500)
  if (method === 'GET' && !id) return answer(address.endsWith('/media') ? [] : { id: 'movie' })
  const sent = JSON.parse(body ?? '{}') as Partial<ServedCut> & { id?: string; expected_version?: number }
  const cut = cuts.get(id ?? '')
  if (method !== 'GET') requests.push(`${method} ${id ?? ''}`.trim())
  if (method === 'GET') return cut ? answer(cut) : answer({}, 404)
  // A PUT cannot bring back a deleted Cut. That takes another method, with the id and the data in
  // the body, as no record is left to fill the gaps.
  if (method === 'PUT' && !cut) return answer({}, 404)
  // Versions are compared for new content alone. A request that sends just a name passes at any
  // version and still raises it, say from 4 to 5.
  if (cut && sent.data && sent.expected_version !== cut.version) {
    return answer({ error: 'cut_version_conflict', current_version: cut.version }, 409)
  }
  const changed = { ...cut, ...sent, version: (cut?.version ?? 0) + 1 } as ServedCut
  changed.content_hash = changed.data.timeline.tracks[0]?.name ?? ''
  cuts.set(id ?? sent.id ?? '', changed)
  // Thrown after the Cut is stored, so the service is ahead of an editor that sees a lost
  // connection.
  if (isDeaf) throw new TypeError('Failed to fetch')
  return answer(changed)
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', vi.fn(serve))
  cuts.clear()
  requests.length = 0
  isDown = false
  isMediaDown = false
  isDeaf = false
  held = undefined
})
afterEach(cleanup)

/**
 * Moving the clock by 0 still lets pending promises settle, so pass(0) waits for answers without
 * bringing an autosave nearer.
 */
const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds))
const editor = () => useCutEditorStore.getState()
const shownName = () => editor().project?.timeline.tracks[0]?.name
const storedName = (id: string) => cuts.get(id)?.data.timeline.tracks[0]?.name
const edit = (name: string) => act(() => editor().setTrackName('v', name))
const tellFailure = vi.fn()

async function openCut(cutId: string) {
  const opened = renderHook(
    (id: string) => useOpenCut({ cutId: id, universeId: 'u', projectId: 'movie' }, tellFailure),
    { initialProps: cutId },
  )
  await pass(0)
  return opened
}

test('edits are saved two seconds after the last one, and at once when the Cut is left or refreshed', async () => {
  cuts.set('a', cutWith('A'))
  cuts.set('b', cutWith('B'))
  const { result, rerender, unmount } = await openCut('a')
  edit('A1')
  await pass(1500)
  edit('A2')
  // The second edit starts the two seconds anew: 3499 ms after the first one nothing has been
  // sent, and one more millisecond sends A2.
  await pass(1999)
  expect([requests, editor().hasUnsavedChanges]).toEqual([[], true])
  await pass(1)
  expect([storedName('a'), editor().autosaveStatus, editor().cutVersion]).toEqual(['A2', 'saved', 2])

  edit('A3')
  // Reloading has to store A3 before it reads, or A2 would come back from the service.
  await act(() => result.current.reload())
  expect([storedName('a'), shownName()]).toEqual(['A3', 'A3'])
  edit('A4')
  rerender('b')
  await pass(0)
  expect([storedName('a'), storedName('b'), shownName()]).toEqual(['A4', 'B', 'B'])
  edit('B1')
  unmount()
  await pass(0)
  expect(storedName('b')).toBe('B1')
})

test('the page that opens next shows what was saved on leaving', async () => {
  cuts.set('left', cutWith('Old'))
  const { unmount } = await openCut('left')
  edit('New')
  const answerSave = holdAnswers()
  unmount()
  const queryKey = ['cuts', 'u', 'movie']
  const list = new QueryObserver(queryClient, { queryKey, queryFn: () => storedName('left') })
  // The list needs a subscriber, since invalidating a query reads it again at once only while
  // somebody observes it.
  const close = list.subscribe(() => undefined)
  await pass(0)
  expect(queryClient.getQueryData(queryKey)).toBe('Old')
  answerSave()
  await pass(0)
  expect(queryClient.getQueryData(queryKey)).toBe('New')
  close()
})

test('what could not be saved is still there when the Cut is opened again', async () => {
  cuts.set('down', cutWith('Stored'))
  const { unmount } = await openCut('down')
  isDown = true
  edit('Mine')
  unmount()
  await pass(0)
  expect(tellFailure).toHaveBeenCalled()
  // The editor store was reset on leaving and the service still has the old name, so Mine comes
  // from the work kept under this Cut's id.
  await openCut('down')
  expect([shownName(), editor().hasUnsavedChanges]).toEqual(['Mine', true])
  isDown = false
  edit('Mine too')
  await pass(2000)
  expect(storedName('down')).toBe('Mine too')
})

test('a save whose answer was lost is not taken for somebody else’s', async () => {
  cuts.set('unheard', cutWith('Cut'))
  await openCut('unheard')
  isDeaf = true
  // This makes version 2 on the service while the editor has heard of 1 at most. Comparing
  // versions alone would turn the next save into a conflict with the editor's own edit.
  edit('Arrived')
  await pass(2000)
  expect([storedName('unheard'), editor().autosaveStatus]).toEqual(['Arrived', 'error'])
  isDeaf = false
  edit('Next')
  await pass(2000)
  expect([storedName('unheard'), editor().saveConflict]).toEqual(['Next', undefined])
})

test('a Cut that loads slowly never takes the place of the one that was opened after it', async () => {
  cuts.set('slow', cutWith('Slow'))
  cuts.set('next', cutWith('Next'))
  const answerSlow = holdAnswers()
  const { rerender } = await openCut('slow')
  // The slow Cut still waits at its gate while the next one is answered, so the answers arrive in
  // reverse. The 5000 ms afterwards leave time for a mistaken autosave to show up in the requests.
  held = undefined
  rerender('next')
  await pass(0)
  answerSlow()
  await pass(5000)
  expect([shownName(), storedName('next'), requests]).toEqual(['Next', 'Next', []])
})

test('news from elsewhere never replace edits, and nobody undoes them', async () => {
  cuts.set('shared', cutWith('Old'))
  await openCut('shared')
  edit('Mine')
  await pass(2000)
  cuts.set('shared', cutWith('Cut', 'Theirs', 7))

  // The answer to this reread finds a document with unsaved edits and must leave it alone. The
  // save that follows builds on version 2, meets 7 and is refused.
  const answerAll = holdAnswers()
  void rereadEverything()
  edit('Newer')
  held = undefined
  answerAll()
  await pass(0)
  expect(shownName()).toBe('Newer')
  await pass(2000)
  expect([storedName('shared'), editor().saveConflict?.currentVersion]).toEqual(['Theirs', 7])

  act(() => editor().resolveSaveConflictKeepMine())
  await pass(0)
  expect([storedName('shared'), editor().saveConflict, editor().cutVersion]).toEqual(['Newer', undefined, 8])
  // With nothing unsaved, version 9 replaces the document. Undo must not lead back behind it, or
  // the next save would write old content over theirs.
  cuts.set('shared', cutWith('Cut', 'Theirs again', 9))
  window.dispatchEvent(new Event('refreshProjectMedia'))
  await pass(0)
  act(() => editor().undo())
  expect(shownName()).toBe('Theirs again')
})

test('a Cut opens without the media of its movie, and gets them as soon as they can be read', async () => {
  cuts.set('poor', cutWith('Poor'))
  isMediaDown = true
  await openCut('poor')
  expect([shownName(), editor().project?.lacksLibrary]).toEqual(['Poor', true])
  isMediaDown = false
  window.dispatchEvent(new Event('refreshProjectMedia'))
  await pass(0)
  expect(editor().project?.lacksLibrary).toBe(false)
})

test('a new name waits for the save under way, and a deleted Cut comes back under it', async () => {
  cuts.set('named', cutWith('Old name'))
  await openCut('named')
  edit('Edited')
  // This save is sent at once, and the name has to wait for its answer. Edited makes version 2,
  // the name 3 and Again 4; an editor that missed the 3 would have Again refused.
  act(() => editor().triggerAutosave('named'))
  await act(() => editor().renameCut('New name'))
  edit('Again')
  await pass(2000)
  expect([cuts.get('named')?.name, storedName('named'), editor().saveConflict]).toEqual([
    'New name',
    'Again',
    undefined,
  ])

  cuts.delete('named')
  edit('Once more')
  await pass(2000)
  expect([editor().saveConflict?.kind, editor().autosaveStatus]).toEqual(['missing', 'conflict'])
  act(() => editor().resolveSaveConflictKeepMine())
  await pass(0)
  expect([cuts.get('named')?.name, storedName('named')]).toEqual(['New name', 'Once more'])
})

test('a new name does not hide what somebody else has changed', async () => {
  cuts.set('both', cutWith('Cut'))
  await openCut('both')
  cuts.set('both', cutWith('Cut', 'Theirs', 4))
  // The name goes without data, so it is accepted and makes version 5 of 4. If the editor took 5
  // as the base of its content, Mine would overwrite Theirs unnoticed.
  await act(() => editor().renameCut('Renamed'))
  edit('Mine')
  await pass(2000)
  expect([storedName('both'), editor().saveConflict?.currentVersion]).toEqual(['Theirs', 5])
  await act(() => editor().renameCut('Renamed again'))
  act(() => editor().resolveSaveConflictKeepMine())
  await pass(0)
  expect([storedName('both'), editor().saveConflict]).toEqual(['Mine', undefined])
})

test('nothing is saved while a change is made on the service, and what it met is asked about', async () => {
  cuts.set('held', cutWith('Cut'))
  await openCut('held')
  editor().setAutosavePaused(true)
  edit('Mine')
  await pass(5000)
  // A flush answers true once the Cut it names is stored. While saving is paused, or for a Cut
  // that is not open, it answers false, and an export does not start.
  expect([await editor().flushAutosave('held'), requests]).toEqual([false, []])
  editor().setAutosavePaused(false)
  expect(await editor().flushAutosave('another')).toBe(false)
  expect(await editor().flushAutosave('held')).toBe(true)
  // Version 2 is what the single PUT has made, so the save after the decision fits and is
  // accepted. Until then the conflict holds autosaving back.
  act(() => editor().recordSaveConflict({ kind: 'version', currentVersion: 2, message: '' }))
  await pass(5000)
  expect([editor().autosaveStatus, requests]).toEqual(['conflict', ['PUT held']])
  act(() => editor().resolveSaveConflictKeepMine())
  await pass(0)
  expect([editor().saveConflict, requests]).toEqual([undefined, ['PUT held', 'PUT held']])
})
