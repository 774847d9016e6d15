/*
 * Runs the page work against a service kept in memory, which holds one document under a counted
 * version and refuses a save that names any other version. Before each test the clock is faked,
 * the service is reset, and the work receives version 1, whose single page has one text layer
 * saying 'Hello'. The tests write through the editor, play somebody else by changing the held
 * document directly, and then compare what the editor shows with what the service holds.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { RequestError } from '@/frontend/lib/api/request-error'
import { createPage } from '../pages/create-page'
import { normalizeLayer } from '../pages/normalize-chapter-page'
import type { PageDocument } from './page-editor-state'
import { beginPageWork, type PageWork } from './page-work'
import type { PagesOnService, StoredPages } from './pages-on-service'

/** Holds one chapter, and takes only what builds on its newest version. */
let held: { document: PageDocument; version: number }
/**
 * The field names of each save that was stored, in order; a refused save leaves no entry.
 */
let sent: (keyof PageDocument)[][]
/** Done while the next save is under way. */
let meanwhile: (() => void) | undefined
/**
 * The first fails before anything is stored, the second only afterwards, so the service then holds
 * a newer version than the page work knows.
 */
let trouble: 'refuses' | 'loses the answer' | undefined

/**
 * Real times one second apart, because `receive` compares versions by `Date.parse`.
 */
const stamp = (version: number) => new Date(version * 1000).toISOString()
const read = (): StoredPages => ({ document: structuredClone(held.document), version: stamp(held.version) })
const change = (changes: Partial<PageDocument>) => {
  // The round trip gives new objects, as sending would, so the page work has to know its own pages
  // by content, not by identity.
  const document = JSON.parse(JSON.stringify({ ...held.document, ...changes })) as PageDocument
  held = { document, version: held.version + 1 }
}
const service: PagesOnService = {
  read: () => Promise.resolve(read()),
  save: async (changes, version) => {
    await Promise.resolve()
    // Runs after the changes were handed over but before they are stored, so what is written here
    // falls into the middle of a save.
    meanwhile?.()
    if (trouble === 'refuses') throw new RequestError('Away.', { status: 503 })
    if (version !== stamp(held.version)) throw new RequestError('Changed elsewhere.', { status: 409 })
    sent.push(Object.keys(changes) as (keyof PageDocument)[])
    change(changes)
    if (trouble === 'loses the answer') throw new RequestError('Timed out.')
    return stamp(held.version)
  },
}

const words = (text: string) => {
  const layer = normalizeLayer({ id: 'words', type: 'text', name: 'Words', settings: { text } })
  return [{ ...createPage(), id: 'page', layers: [layer] }]
}
const textIn = ({ pages }: PageDocument) => pages[0]?.layers[0]?.settings.text

let work: PageWork
const write = (text: string) => work.readEditor()?.actions.applyLayerTextChange('words', text)
const undo = () => work.readEditor()?.actions.undo()
const shown = () => {
  const editor = work.readEditor()
  return editor && textIn(editor.getState().document)
}
const both = () => [shown(), textIn(held.document)]

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockReturnValue()
  const context = { characters: [], places: [], items: [] }
  held = { document: { title: 'One', description: '', context, pages: words('Hello') }, version: 1 }
  sent = []
  meanwhile = undefined
  trouble = undefined
  work = beginPageWork(service)
  // Until something is received there is no editor, and `write` and `undo` would do nothing.
  work.receive(read())
})

test('a save sends only what was changed here, and the newest words after those under way', async () => {
  write('Hello th')
  meanwhile = () => write('Hello there')
  await vi.advanceTimersByTimeAsync(1199)
  expect(sent).toEqual([])
  await vi.advanceTimersByTimeAsync(1)
  await work.flush()
  expect([sent, held.document.title, ...both()]).toEqual([
    [['pages'], ['pages']],
    'One',
    'Hello there',
    'Hello there',
  ])
})

test('words that a field still holds back are saved, too', async () => {
  work.readEditor()?.actions.holdWords(() => write('Bye'))
  await work.flush()
  expect(textIn(held.document)).toBe('Bye')
})

test('pages that were written elsewhere are shown at once, and Undo takes them back', async () => {
  change({ pages: words('From Ravo') })
  work.receive(read())
  expect([shown(), work.isDirty()]).toEqual(['From Ravo', false])
  undo()
  await work.flush()
  expect(both()).toEqual(['Hello', 'Hello'])
})

test('a read that is older than the last save changes nothing', async () => {
  const old = read()
  write('Newer')
  await work.flush()
  work.receive(old)
  expect(shown()).toBe('Newer')
})

test('what was changed beside the pages stays on both sides, also when the own work is undone', async () => {
  const title = () => work.readEditor()?.getState().document.title
  write('Mine')
  work.readEditor()?.actions.applyDocumentEdit((document) => ({ ...document, title: 'Own' }))
  await work.flush()
  // The next save names an outdated version and is refused, but the stored pages are still those
  // sent from here. So the new title is taken over and the pages are sent again on top of it,
  // without a conflict.
  change({ title: 'Two' })
  write('Mine, too')
  await vi.advanceTimersByTimeAsync(1200)
  expect([work.read().status, held.document.title, title(), ...both()]).toEqual([
    'saved',
    'Two',
    'Two',
    'Mine, too',
    'Mine, too',
  ])
  undo()
  expect([title(), shown()]).toEqual(['Two', 'Mine'])
  undo()
  expect([title(), shown()]).toEqual(['Two', 'Hello'])
})

test.each([
  ['keepOwnPages', ['Mine', 'Mine']],
  ['takeStoredPages', ['Theirs', 'Theirs']],
] as const)('of pages that were changed on both sides, a person chooses: %s', async (choice, expected) => {
  change({ pages: words('Theirs'), title: 'Two' })
  write('Mine')
  expect(await work.flush()).toBe(false)
  expect([work.read().status, ...both()]).toEqual(['conflict', 'Mine', 'Theirs'])
  // Either way the title 'Two' is taken over, since it wasn't changed here; the choice decides
  // only about the pages.
  work[choice]()
  expect(await work.flush()).toBe(true)
  expect([...both(), held.document.title]).toEqual([...expected, 'Two'])
  if (choice === 'takeStoredPages') {
    undo()
    expect(shown()).toBe('Mine')
  }
})

test('words whose saving failed are sent again, also if the service had taken them', async () => {
  trouble = 'refuses'
  write('One')
  expect([await work.flush(), work.read().status]).toEqual([false, 'error'])
  trouble = 'loses the answer'
  expect([await work.flush(), textIn(held.document)]).toEqual([false, 'One'])
  trouble = undefined
  // This save still names version 1, while the service is at 2 with 'One'. Those pages were noted
  // as own when the answer was lost, so they count as known and 'One more' is stored on top.
  write('One more')
  expect([await work.flush(), ...both()]).toEqual([true, 'One more', 'One more'])
})

test('words that were undone after their answer was lost don’t stay on the service', async () => {
  trouble = 'loses the answer'
  write('Mistaken')
  await work.flush()
  trouble = undefined
  // The lost answer has removed the pages from `base`. Otherwise 'Hello' would look unchanged
  // after the undo, and nothing would be sent to replace 'Mistaken'.
  undo()
  expect([await work.flush(), ...both()]).toEqual([true, 'Hello', 'Hello'])
})

test('a service that refuses every version is asked but once more', async () => {
  // The read after the refusal gives the same version that the save has named, so `storeOnTop`
  // passes the refusal on instead of trying again without end. It is no `PagesConflict`, hence
  // 'error'.
  vi.spyOn(service, 'save').mockRejectedValue(new RequestError('Changed elsewhere.', { status: 409 }))
  write('Mine')
  expect([await work.flush(), work.read().status]).toEqual([false, 'error'])
  vi.mocked(service.save).mockRestore()
})
