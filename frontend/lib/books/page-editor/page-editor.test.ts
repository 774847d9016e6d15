/*
 * Drives the editor's store through its actions and reads the document back. The tests settle what
 * counts as one step, what Undo and Redo bring back, and how layers follow the panel they belong
 * to. Each starts with two pages: the first has a panel, words that lie in it and a figure that
 * steps out of it, the second has a single panel.
 */
import { beforeEach, expect, test } from 'vitest'
import type { PageLayer } from '@/frontend/lib/records/page'
import { shiftedPanels } from '../chapters/panel-images'
import { createPage } from '../pages/create-page'
import { normalizeLayer } from '../pages/normalize-chapter-page'
import { nextPage } from '../pages/page-operations'
import { movePanelLinks } from '../pages/panel-links'
import { createPageEditor, type PageEditor } from './page-editor-store'

const layer = (id: string, fields: object) =>
  normalizeLayer({ id, type: 'placeholder', x: 100, y: 100, width: 400, height: 400, ...fields })
const page = (id: string, order: number, layers: PageLayer[]) => ({
  ...createPage({ index: order }),
  id,
  layers,
})

let editor: PageEditor
beforeEach(() => {
  const words = { type: 'text', parentId: 'panel', x: 150, settings: { text: 'Hello' } }
  const breakout = { type: 'image', settings: { breakoutPanelId: 'panel', breakoutStackVersion: 1 } }
  editor = createPageEditor({
    title: 'One',
    description: '',
    context: { characters: [], places: [], items: [] },
    pages: [
      page('first', 0, [layer('panel', {}), layer('words', words), layer('figure', breakout)]),
      page('second', 1, [layer('other', {})]),
    ],
  })
})

/**
 * Searches all pages and not just the active one, so layers are found whichever page is shown.
 */
const find = (id: string) =>
  editor
    .getState()
    .document.pages.flatMap(({ layers }) => layers)
    .find((layer) => layer.id === id)
const place = (id: string) => find(id)?.x
const places = () => ['panel', 'words', 'figure'].map(place)
const links = () => ['panel', 'other'].map((id) => find(id)?.settings.sourcePanelIndex)
const textOf = (id: string) => find(id)?.settings.text

test('a drag and a run of typing are one step each, and nothing changed is none', () => {
  const { actions } = editor
  // The shared key makes the three moves below one step.
  const drag = (x: number) => actions.handleLayerPatch('panel', { x }, { key: 'drag' })
  for (const x of [110, 120, 130]) drag(x)
  for (const text of ['H', 'Hi']) actions.applyLayerTextChange('words', text)
  // Selecting ends the run of typing, so 'Hi!' becomes a step apart from 'Hi' though it is for the
  // same layer.
  actions.selectLayer('words')
  actions.applyLayerTextChange('words', 'Hi!')
  const { document } = editor.getState()
  actions.applyLayerTextChange('words', 'Hi!')
  // Copies every layer without changing a value. The document must remain the very same object, so
  // equal content counts as no edit.
  actions.updateActivePage((page) => ({ ...page, layers: page.layers.map((layer) => ({ ...layer })) }))
  expect(editor.getState().document).toBe(document)

  // Three steps were made: the drag, 'Hi' and 'Hi!'. The fourth Undo finds nothing left and
  // changes nothing.
  const seen = [0, 1, 2, 3].map(() => {
    actions.undo()
    return [textOf('words'), place('panel')]
  })
  expect(seen).toEqual([
    ['Hi', 130],
    ['Hello', 130],
    ['Hello', 100],
    ['Hello', 100],
  ])
})

test('what is taken back in the same run leaves no step, and what follows in it is one again', () => {
  const { actions, getState } = editor
  const { document } = getState()
  for (const text of ['Hell', 'Hello']) actions.applyLayerTextChange('words', text)
  // The run ended where it began, so even the step for 'Hell' is gone from the past.
  expect([getState().document === document, getState().history.past]).toEqual([true, []])
  for (const text of ['Hello!', 'Hello!!']) actions.applyLayerTextChange('words', text)
  actions.undo()
  expect(textOf('words')).toBe('Hello')
})

test('an edit leaves all other pages and layers the same objects', () => {
  const before = editor.getState().document.pages
  editor.actions.handleLayerPatch('panel', { name: 'Bridge' })
  const after = editor.getState().document.pages
  // Identity is compared, not content: parts that an edit doesn't touch are shared between the
  // states.
  expect(after[1]).toBe(before[1])
  expect(after[0]?.layers.map((layer, index) => layer === before[0]?.layers[index])).toEqual([
    false,
    true,
    true,
  ])
})

test('words that a field holds back are a step before Undo, and reach their page when another is shown', () => {
  const { actions } = editor
  let typed = 'Hello there'
  const letGo = actions.holdWords(() => actions.applyLayerTextChange('words', typed))
  // Undo first takes in 'Hello there' as a step and then takes that step back, which leaves
  // 'Hello'.
  actions.undo()
  expect(textOf('words')).toBe('Hello')
  actions.redo()
  typed = 'Bye'
  // The field still belongs to the first page. Its words have to be handed over before the second
  // page becomes the active one.
  actions.selectPage('second')
  letGo()
  expect([textOf('words'), editor.getState().activePageId]).toEqual(['Bye', 'second'])
})

test('Undo shows the page that it changes, without layers that are gone', () => {
  const { actions } = editor
  actions.updateActivePage((page) => ({ ...page, layers: [...page.layers, layer('new', {})] }))
  actions.selectLayers(['new', 'panel'])
  // This removes the new layer, so only the panel can remain selected.
  actions.undo()
  expect(editor.getState().selectedLayerIds).toEqual(['panel'])
  actions.selectPage('second')
  // The second page is shown, but the step changes the first, so Redo has to switch back to it.
  actions.redo()
  expect([editor.getState().activePageId, place('new')]).toEqual(['first', 100])
})

test('what follows a panel stays in proportion while its size is typed digit by digit', () => {
  const { actions } = editor
  actions.handleLayerPatch('figure', { width: 40 })
  actions.selectLayer('panel')
  // The panel ends at half of its 400 pixels, so the figure ends at half of its 40. Both are
  // measured from before the run, not from the 2 that was typed first.
  for (const width of [2, 20, 200]) actions.updateSelectedLayer({ width }, { key: 'width' })
  expect(find('figure')?.width).toBe(20)
  // The three widths share a key and are undone together. The figure's own 40 was an earlier step
  // and stays.
  actions.undo()
  expect(['panel', 'figure'].map((id) => find(id)?.width)).toEqual([400, 40])
})

test('what lies in a panel or steps out of it goes along once, however the panel is moved', () => {
  const { actions } = editor
  actions.selectLayer('panel')
  actions.updateSelectedLayer({ x: 130 })
  // Everything went 30 to the right: the words from 150 to 180, the other two from 100 to 130.
  expect(places()).toEqual([130, 180, 130])
  // The figure comes already moved along with its panel. Following the panel once more would put
  // it at 150 instead of 140.
  const both = ['panel', 'figure'].map((id) => ({ ...find(id), x: 140 }) as PageLayer)
  actions.replaceLayers(both)
  expect(places()).toEqual([140, 180, 140])
})

test('panels stay linked to their part of a script that got others before it, also after Undo', () => {
  const { actions, changeThroughout, getState } = editor
  const link = (id: string, sourcePanelIndex: number) =>
    actions.handleLayerPatch(id, { settings: { sourcePanelIndex } })
  link('panel', 0)
  link('other', 1)
  actions.handleLayerPatch('panel', { x: 200 })
  const [first] = getState().document.pages
  // Two parts are added at place 1: the link to 1 becomes 3, while the link to 0 stays, and with
  // it the whole first page as the same object.
  changeThroughout((page) => movePanelLinks(page, shiftedPanels({ place: 1, added: 2 })))
  expect([links(), getState().document.pages[0]]).toEqual([[0, 3], first])
  // Takes back only the move to 200. The shifted links stay, because the earlier states were
  // changed too.
  actions.undo()
  changeThroughout((page) => movePanelLinks(page, shiftedPanels({ place: 0, removed: 1 })))
  // Removing the part at 0 leaves the panel without a link and moves the other from 3 to 2. Redo
  // below must keep both, so the states ahead are changed as well.
  expect([links(), place('panel')]).toEqual([[null, 2], 100])
  actions.redo()
  expect([links(), place('panel')]).toEqual([[null, 2], 200])
})

test('a page that is added comes last, however the stored ones are numbered', () => {
  const { document } = editor.getState()
  // Opening sorts these by 4 and 7 and numbers them 0 and 1. The added page gets 2, their count,
  // which would come before both if the stored numbers were kept.
  const pages = [page('last', 7, []), page('first', 4, [])]
  const { actions, getState } = createPageEditor({ ...document, pages })
  actions.applyDocumentEdit((open) => ({
    ...open,
    pages: [...open.pages, nextPage(open.pages, undefined, null)],
  }))
  expect(getState().document.pages.map(({ id }) => id)).toEqual(['first', 'last', expect.any(String)])
})
