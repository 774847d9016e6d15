// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { readLayoutRevision } from './layout-document'
import { dropUnsavedLayout, fetchLayout, type OpenLayout, openLayout } from './open-layout'
import type { SetBuildScope } from './set-job'

const scope: SetBuildScope = { universe_id: 'u', entity_type: 'place', entity_id: 'p' }

/** Takes only what builds on its newest version. */
let held: { id: string; version: number; document?: unknown }
/**
 * Makes the service store a layout and then fail, as when the connection breaks after the request
 * has arrived.
 */
let losesAnswer: boolean
const store = (document: unknown) => {
  held = { id: `r${held.version + 1}`, version: held.version + 1, document }
}

/**
 * Stands in for fetch: a PUT must name the version held now, or it gets a 409 and changes nothing.
 * Any other request, and an accepted PUT, is answered with what is held.
 */
async function service(_address: string, { method, body }: RequestInit) {
  if (method === 'PUT' && typeof body === 'string') {
    const sent = JSON.parse(body) as typeof held
    if (sent.version !== held.version) return Response.json({ message: 'Changed.' }, { status: 409 })
    store(sent.document)
    if (losesAnswer) throw new TypeError('Failed to fetch')
  }
  return Response.json(held)
}

let layout: OpenLayout
const open = async () => openLayout(scope, await fetchLayout(scope))
beforeEach(async () => {
  vi.stubGlobal('fetch', service)
  held = { id: '', version: 0 }
  losesAnswer = false
  // Unsaved drafts outlive the layout they came from, so one left by an earlier test has to go
  // before the next layout opens.
  dropUnsavedLayout(scope)
  layout = await open()
})

const write = (prompt: string, on = layout) => on.edit((document) => ({ ...document, prompt }))
const heldPrompt = () => readLayoutRevision(held).document?.prompt
const shown = () => {
  // A getter reads the state afresh at each call, so the order of calls within an expected array
  // matters.
  const { document, isUnsaved, status, revision } = layout.getState()
  return [document.prompt, isUnsaved, status, revision.version]
}
/** Whether the window closes without a question. */
const closes = () => window.dispatchEvent(new Event('beforeunload', { cancelable: true }))
const saved = (prompt: string, version: number) => [prompt, false, 'saved', version]

test('a new layout can be saved as it is, and undoing all changes leaves nothing to save', async () => {
  expect([shown(), layout.getState().document.cameras.length]).toEqual([saved('', 0), 2])
  // Nothing has changed, yet this is sent, because a layout without an id counts as new until its
  // first save.
  await layout.save()
  expect([shown(), held.version]).toEqual([saved('', 1), 1])
  write('A mill')
  expect(shown()).toEqual(['A mill', true, 'unsaved', 1])
  expect(closes()).toBe(false)
  layout.undo()
  expect(closes()).toBe(true)
  // Back at the saved document, there is nothing to send, and the version stays 1.
  await layout.save()
  expect([shown(), held.version]).toEqual([saved('', 1), 1])
})

test('thirty edits can be undone', () => {
  // With 30 steps kept, the state before the first edit is lost, so the 31st undo finds nothing
  // and “1” remains.
  for (let count = 1; count <= 31; count++) write(`${count}`)
  for (let count = 1; count <= 31; count++) layout.undo()
  expect(layout.getState().document.prompt).toBe('1')
  layout.redo()
  expect(layout.getState().document.prompt).toBe('2')
})

test('what was left unsaved waits for whoever comes back, unless they gave it up', async () => {
  await layout.save()
  write('A mill')
  // Closing stops the updates of the draft but leaves the draft itself, which still holds the
  // window.
  layout.close()
  expect(closes()).toBe(false)
  layout = await open()
  expect(shown()).toEqual(['A mill', true, 'unsaved', 1])
  layout.close()
  // The service moves on to version 2 while the draft was made from version 1, so opening it again
  // ends in a conflict.
  store({ prompt: 'A port', objects: [], cameras: [] })
  layout = await open()
  expect(shown()).toEqual(['A mill', true, 'conflict', 2])
  // The draft was laid over the stored layout as an edit, so one undo uncovers what the service
  // holds.
  layout.undo()
  expect(shown()[0]).toBe('A port')
  layout.close()
  dropUnsavedLayout(scope)
  expect([closes(), (await open()).getState().isUnsaved]).toEqual([true, false])
})

test.each([
  ['keepOwn', 'Mine', 'Mine'],
  ['takeStored', 'Theirs', 'Theirs'],
] as const)('of two layouts that were changed at once, %s leaves “%s”', async (choose, kept, stored) => {
  // Gives both layouts version 1 to start from; the save of the other one then makes version 2,
  // and this one is outdated.
  await layout.save()
  const other = await open()
  write('Theirs', other)
  await other.save()
  write('Mine')
  // The second save fails as well, since a conflict waits for a choice. The revision stays at 1,
  // the last version this layout knew.
  expect([await layout.save(), await layout.save(), ...shown()]).toEqual([
    false,
    false,
    'Mine',
    true,
    'conflict',
    1,
  ])
  await layout[choose]()
  // Keeping one's own stores a version 3 over theirs, while taking theirs stores nothing and stays
  // at 2.
  expect([shown(), heldPrompt()]).toEqual([saved(kept, held.version), stored])
  write('Later')
  // Either choice has taken over the newest version, so the next save meets no conflict.
  expect([await layout.save(), heldPrompt()]).toEqual([true, 'Later'])
})

test('a save whose answer was lost isn’t taken for somebody else’s', async () => {
  losesAnswer = true
  write('A mill')
  expect([await layout.save(), heldPrompt()]).toEqual([false, 'A mill'])
  losesAnswer = false
  write('A mill by the sea')
  // This save still names version 0 and is refused. As the service holds just what was sent
  // without an answer, it is sent again on top of version 1 and becomes version 2.
  expect([await layout.save(), ...shown()]).toEqual([true, ...saved('A mill by the sea', 2)])
})

test('layouts of other clients open as far as they can be shown, and keep the rest', async () => {
  // Entries that can't be read are left out, and unreadable values fall back: null in a position
  // becomes 0, “red” the plain colour. The unknown kind and the extra fields `mood` and `mass`
  // stay.
  store({
    mood: 'calm',
    cameras: [null, { extrinsics: {} }],
    objects: [null, { name: 'Well', kind: 'spiral', position: ['1', null, 2], color: 'red', mass: 3 }],
  })
  const { document } = (await open()).getState()
  expect(document).toMatchObject({ mood: 'calm', cameras: [], prompt: '' })
  expect(document.objects).toMatchObject([
    { kind: 'spiral', position: [1, 0, 2], scale: [1, 1, 1], color: '#999999', mass: 3 },
  ])
})
