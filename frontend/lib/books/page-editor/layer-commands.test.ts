/*
 * Runs the layer and clipboard commands on a real editor store and reads the outcome from the
 * active page. Each test starts with a new chapter: its first page has a bubble with words in it,
 * a plain bubble and a panel that holds a locked text, and its second page is empty. Most tests
 * select layers first, since the commands work on the selection.
 */
import { beforeEach, expect, test } from 'vitest'
import { createPage } from '../pages/create-page'
import { normalizeLayer } from '../pages/normalize-chapter-page'
import { placedLayers } from '../pages/placed-layers'
import { copyStyle, cutSelection, pasteCopied, pasteStyle } from './clipboard-commands'
import {
  deleteSelection,
  groupSelection,
  insertLayer,
  nudgeSelection,
  ungroupSelection,
} from './layer-commands'
import { createPageEditor, type PageEditor } from './page-editor-store'
import { activePage } from './shown-page'

/**
 * Name and id are the same here, so pasted layers can be recognized by name. All layers start at
 * 100, 100 unless the fields say otherwise.
 */
const layer = (id: string, type: string, fields: object = {}) =>
  normalizeLayer({ id, type, name: id, x: 100, y: 100, ...fields })

let editor: PageEditor
beforeEach(() => {
  const layers = [
    layer('bubble', 'bubble', { settings: { fill: '#fee', text: 'kept' } }),
    layer('words', 'text', { parentId: 'bubble' }),
    layer('plain', 'bubble', { settings: { outlineStyle: 'double' } }),
    layer('panel', 'placeholder'),
    layer('locked', 'text', { parentId: 'panel', locked: true }),
  ]
  editor = createPageEditor({
    title: 'One',
    description: '',
    context: { characters: [], places: [], items: [] },
    pages: [
      { ...createPage(), id: 'first', layers },
      { ...createPage({ index: 1 }), id: 'second' },
    ],
  })
})
const names = () => activePage(editor.getState())?.layers.map(({ name }) => name)
const find = (id: string) => activePage(editor.getState())?.layers.find((layer) => layer.id === id)
/**
 * Where a layer shows on the page, with the turn of its holder counted in, unlike the stored x and
 * y that find gives. Rounded, because turning leaves fractions that an exact comparison would trip
 * over.
 */
const seen = (id: string) => {
  const placed = placedLayers(activePage(editor.getState())?.layers ?? [])
  const box = placed.find(({ layer }) => layer.id === id)?.box
  return box && { x: Math.round(box.x), y: Math.round(box.y), rotation: Math.round(box.rotation) }
}

test('what is cut can be pasted onto another page, and what holds a locked layer stays where it is', () => {
  editor.actions.selectLayers(['bubble', 'panel'])
  cutSelection(editor)
  // The bubble takes its words along. The panel stays because of the locked text in it, and stays
  // selected.
  expect([names(), editor.getState().selectedLayerIds]).toEqual([['plain', 'panel', 'locked'], ['panel']])
  editor.actions.selectPage('second')
  pasteCopied(editor)
  pasteCopied(editor)
  expect(names()).toEqual(['bubble', 'words', 'bubble', 'words'])
  // Each paste is a step of its own, so one Undo takes back two of the four layers.
  editor.actions.undo()
  expect(names()).toEqual(['bubble', 'words'])
})

test('bubbles made one after the other lie in the same panel', () => {
  editor.actions.selectLayer('panel')
  insertLayer(editor, 'bubble')
  // The first new bubble is selected by now. The second is put in the panel around it, not in the
  // bubble itself.
  insertLayer(editor, 'bubble')
  const bubbles = activePage(editor.getState())?.layers.filter(({ type }) => type === 'bubble') ?? []
  expect(bubbles.map(({ parentId }) => parentId)).toEqual([undefined, undefined, 'panel', 'panel'])
})

test('the words of a new bubble can be typed until it is taken back or something else is selected', () => {
  insertLayer(editor, 'bubble')
  expect(find(editor.getState().writtenTextId ?? '')).toMatchObject({ settings: { text: 'New bubble' } })
  editor.actions.undo()
  expect(editor.getState().writtenTextId).toBeUndefined()
  editor.actions.redo()
  insertLayer(editor, 'text')
  editor.actions.selectLayer('panel')
  expect(editor.getState().writtenTextId).toBeUndefined()
})

test('a copied style brings the whole look, and nothing else', () => {
  const bubble = find('bubble')
  // The bubble has a fill and a text of its own but no outline style. The plain one must therefore
  // gain the fill, lose its double outline and get no text.
  if (bubble) copyStyle(editor, bubble)
  editor.actions.selectLayers(['plain', 'words'])
  pasteStyle(editor)
  expect(find('plain')?.settings).toMatchObject({ fill: '#fee' })
  expect(find('plain')?.settings).not.toHaveProperty('text')
  expect(find('plain')?.settings).not.toHaveProperty('outlineStyle')
})

test('arrow keys move the words of a bubble while they are being placed', () => {
  editor.actions.selectLayer('bubble')
  nudgeSelection(editor, 5, 0)
  editor.actions.show({ bubbleTextPlacementId: 'bubble' })
  // The first nudge moved both from 100 to 105. This one moves only the words, on to 110.
  nudgeSelection(editor, 5, 0)
  expect([find('bubble')?.x, find('words')?.x]).toEqual([105, 110])
})

test('arrow keys go the way that they show, and stop at the edge of the page with all that lies in a layer', () => {
  // With the panel turned by 90 degrees, a step to the right on the page is a step along the other
  // axis for what lies in it.
  editor.actions.handleLayerPatch('panel', { rotation: 90 })
  editor.actions.handleLayerPatch('locked', { locked: false })
  const before = seen('locked')
  editor.actions.selectLayer('locked')
  nudgeSelection(editor, 10, 0)
  expect(seen('locked')).toEqual({ ...before, x: (before?.x ?? 0) + 10 })
  editor.actions.handleLayerPatch('words', { x: 130 })
  editor.actions.selectLayer('bubble')
  // The bubble has only 100 pixels to the left edge, so 100 of the 110 are carried out. The words
  // go from 130 to 30 and keep their distance.
  nudgeSelection(editor, -110, 0)
  expect([find('bubble')?.x, find('words')?.x]).toEqual([0, 30])
})

test('a group is as large as what lies in it, also after a part of it was moved or deleted', () => {
  const { actions } = editor
  actions.selectLayers(['bubble', 'plain'])
  groupSelection(editor)
  const [group = ''] = editor.getState().selectedLayerIds
  // Both bubbles lie at the same place, so the group is as large as one of them. Moving one by 50
  // and 10 adds just that, and deleting it brings back 300 by 200.
  expect(find(group)).toMatchObject({ width: 300, height: 200 })
  actions.selectLayer('plain')
  nudgeSelection(editor, 50, 10)
  expect(find(group)).toMatchObject({ width: 350, height: 210 })
  deleteSelection(editor)
  expect(find(group)).toMatchObject({ width: 300, height: 200 })
})

test('what is taken out of a turned panel stays where it is seen, with all that lies in it', () => {
  const { actions } = editor
  const held = { parentId: 'panel', x: 150, y: 130, width: 80, height: 40 }
  actions.handleLayerPatch('bubble', held)
  actions.handleLayerPatch('words', { x: 160, y: 140, width: 50, height: 20 })
  actions.handleLayerPatch('plain', { ...held, y: 200 })
  actions.handleLayerPatch('panel', { rotation: 30 })
  const ids = ['panel', 'bubble', 'words', 'plain']
  const before = ids.map(seen)
  actions.selectLayers(['bubble', 'plain'])
  groupSelection(editor)
  // Grouping takes the bubble out of the panel. It has to carry the panel's 30 degrees itself to
  // look the same.
  expect([find('bubble')?.rotation, ids.map(seen)]).toEqual([30, before])
  ungroupSelection(editor)
  expect(ids.map(seen)).toEqual(before)
})
