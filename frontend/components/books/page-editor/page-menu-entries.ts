/*
 * Builds the entries of the page editor's pointer menu, one function for each theme. Each takes
 * the open editor and the translator, reads the state at the moment of the call and returns groups
 * of entries whose actions call the editor's commands. What can't be done now is mostly shown as
 * disabled, while entries that make no sense for the layer under the menu are left out.
 */
import {
  Circle,
  ClipboardPaste,
  Copy,
  FileImage,
  Image,
  Images,
  MessageCircle,
  Paintbrush,
  PaintRoller,
  PanelTop,
  Redo2,
  Scissors,
  Sparkles,
  Square,
  SquareDashed,
  Triangle,
  Type,
  Undo2,
} from 'lucide-react'
import type { MenuAction, PointerMenuEntry } from '@/frontend/components/ui/pointer-menu'
import {
  canCopy,
  canCut,
  canPasteStyle,
  copySelection,
  copyStyle,
  cutSelection,
  pasteCopied,
  pasteStyle,
} from '@/frontend/lib/books/page-editor/clipboard-commands'
import { insertLayer, type OpenPages } from '@/frontend/lib/books/page-editor/layer-commands'
import { menuLayer } from '@/frontend/lib/books/page-editor/menu-layer'
import { beginPicture } from '@/frontend/lib/books/page-editor/picture-commands'
import type { NewLayerKind } from '@/frontend/lib/books/pages/add-layer'
import { getBreakoutPanelId } from '@/frontend/lib/books/pages/breakouts'
import { extractLayerStyle } from '@/frontend/lib/books/pages/layer-styles'
import { getLayerImageUrl } from '@/frontend/lib/books/pages/panels'
import type { StudioCopy } from '@/frontend/lib/language/translator'

/**
 * The inner lists are the groups. The menu joins the results of all the functions by one level, so
 * an empty outer list adds no group at all, whereas an inner empty list would still count as one.
 */
type Groups = PointerMenuEntry[][]

export function historyEntries({ actions, getState }: OpenPages, copy: StudioCopy): Groups {
  // Read on the call and not followed afterwards: the disabled marks are as fresh as the last draw
  // of the menu.
  const { past, future } = getState().history
  return [
    [
      { icon: Undo2, label: copy('Undo'), shortcut: '⌘Z', disabled: past.length === 0, action: actions.undo },
      {
        icon: Redo2,
        label: copy('Redo'),
        shortcut: '⇧⌘Z',
        disabled: future.length === 0,
        action: actions.redo,
      },
    ],
  ]
}

export function clipboardEntries(editor: OpenPages, copy: StudioCopy): Groups {
  const state = editor.getState()
  // Only the style entries need this layer. Cut, copy and paste are judged by the state as a
  // whole, so they are there on a bare spot of the page, too.
  const layer = menuLayer(state)
  const layers: PointerMenuEntry[] = [
    {
      icon: Scissors,
      label: copy('Cut these layers'),
      shortcut: '⌘X',
      disabled: !canCut(state),
      action: () => cutSelection(editor),
    },
    {
      icon: Copy,
      label: copy('Copy'),
      shortcut: '⌘C',
      disabled: !canCopy(state),
      action: () => copySelection(editor),
    },
    {
      icon: ClipboardPaste,
      label: copy('Paste'),
      shortcut: '⌘V',
      disabled: !state.copiedLayers,
      action: () => pasteCopied(editor),
    },
  ]
  // Without a layer there is no style to take or to give, so the second group is dropped instead
  // of being shown disabled.
  if (!layer) return [layers]
  return [
    layers,
    [
      {
        icon: Paintbrush,
        label: copy('Copy style'),
        disabled: !extractLayerStyle(layer),
        // Copying is given the layer that was found when the entries were built; pasting gets the
        // editor alone.
        action: () => copyStyle(editor, layer),
      },
      {
        icon: PaintRoller,
        label: copy('Paste style'),
        disabled: !canPasteStyle(state),
        action: () => pasteStyle(editor),
      },
    ],
  ]
}

/** The ways in which a panel or a picture gets what it shows, and in which a figure steps out of it. */
export function pictureEntries(editor: OpenPages, copy: StudioCopy): Groups {
  const layer = menuLayer(editor.getState())
  // With no layer the type reads as undefined, which differs from both names, so this one test
  // also covers a menu on a bare spot. Below it, layer is known to exist.
  if (layer?.type !== 'placeholder' && layer?.type !== 'image') return []
  const entries: PointerMenuEntry[] = [
    { type: 'heading', label: copy('Layer') },
    {
      icon: Sparkles,
      label: copy('Generate with AI'),
      shortcut: 'G',
      special: 'ai',
      action: () => beginPicture(editor, 'generate', layer.id),
    },
    {
      icon: Images,
      label: copy('Browse images'),
      shortcut: '⌘I',
      action: () => beginPicture(editor, 'browse', layer.id),
    },
  ]
  // A layer that already belongs to a breakout keeps only the heading, generating and browsing.
  // Neither way of breaking the frame is offered for it again.
  if (getBreakoutPanelId(layer) !== null) return [entries]
  // Cutting out a figure needs a picture to cut from, so the layer's image URL decides whether
  // this entry is added.
  if (getLayerImageUrl(layer) !== '') {
    entries.push({
      icon: SquareDashed,
      label: copy('Extract subject to break frame'),
      action: () => beginPicture(editor, 'cutOut', layer.id),
    })
  }
  // Needs no picture in the layer, so it's added with or without the entry above, and comes last
  // in both cases.
  entries.push({
    icon: FileImage,
    label: copy('Break frame with transparent PNG'),
    action: () => beginPicture(editor, 'breakout', layer.id),
  })
  return [entries]
}

export function insertionEntries(editor: OpenPages, copy: StudioCopy): Groups {
  // The kind is both what the entry stands for and what insertLayer gets, so a new kind of layer
  // takes one more line below.
  const entry = (kind: NewLayerKind, icon: MenuAction['icon'], label: string): MenuAction => ({
    icon,
    label,
    action: () => insertLayer(editor, kind, copy),
  })
  return [
    [
      { type: 'heading', label: copy('Add to page') },
      entry('placeholder', PanelTop, copy('Add panel')),
      entry('image', Image, copy('Add image layer')),
      entry('text', Type, copy('Add text layer')),
      entry('bubble', MessageCircle, copy('Add speech bubble')),
    ],
    [
      entry('rectangle', Square, copy('Add rectangle')),
      entry('circle', Circle, copy('Add circle')),
      entry('trapezoid', Triangle, copy('Add trapezoid')),
    ],
  ]
}
