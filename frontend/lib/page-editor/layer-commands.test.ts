/*
 * Runs the clipboard and nudge commands against a real editor, built anew before each test. The
 * tests look at the names, settings and places of layers on the active page.
 */
import { beforeEach, expect, test } from 'vitest'
import { createPage } from '../pages/create-page'
import { normalizeLayer } from '../pages/normalize-chapter-page'
import { copyStyle, cutSelection, pasteCopied, pasteStyle } from './clipboard-commands'
import { nudgeSelection } from './layer-commands'
import { createPageEditor, type PageEditor } from './page-editor-store'
import { activePage } from './shown-page'

/**
 * The name repeats the id, so that pasted layers can be recognised by name.
 */
const layer = (id: string, type: string, fields: object = {}) =>
  normalizeLayer({ id, type, name: id, x: 100, y: 100, ...fields })

let editor: PageEditor
beforeEach(() => {
  // 'words' lies in 'bubble' and 'locked' in 'panel', which shows whether a holder and its content
  // are treated as one.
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

test('what is cut can be pasted onto another page, and what holds a locked layer stays where it is', () => {
  editor.actions.selectLayers(['bubble', 'panel'])
  cutSelection(editor)
  // 'words' goes with its bubble though it was not selected. The panel stays because of the locked
  // layer in it, and remains selected.
  expect([names(), editor.getState().selectedLayerIds]).toEqual([['plain', 'panel', 'locked'], ['panel']])
  editor.actions.selectPage('second')
  pasteCopied(editor)
  pasteCopied(editor)
  expect(names()).toEqual(['bubble', 'words', 'bubble', 'words'])
  // One step back takes away the whole second paste, both the bubble and its words.
  editor.actions.undo()
  expect(names()).toEqual(['bubble', 'words'])
})

test('a copied style brings the whole look, and nothing else', () => {
  const bubble = find('bubble')
  if (bubble) copyStyle(editor, bubble)
  editor.actions.selectLayers(['plain', 'words'])
  pasteStyle(editor)
  expect(find('plain')?.settings).toMatchObject({ fill: '#fee' })
  expect(find('plain')?.settings).not.toHaveProperty('text')
  // The copied bubble was given no outline style, so the one that 'plain' had must go: the look is
  // replaced, not laid over the old one.
  expect(find('plain')?.settings).not.toHaveProperty('outlineStyle')
})

test('arrow keys move the words of a bubble while they are being placed', () => {
  editor.actions.selectLayer('bubble')
  nudgeSelection(editor, 5, 0)
  editor.actions.show({ bubbleTextPlacementId: 'bubble' })
  nudgeSelection(editor, 5, 0)
  // The first nudge takes both from 100 to 105. The second moves only the words, to 110.
  expect([find('bubble')?.x, find('words')?.x]).toEqual([105, 110])
})
