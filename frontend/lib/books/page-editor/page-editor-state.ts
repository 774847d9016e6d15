import type { History } from '@/frontend/lib/history/history'
import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import type { Chapter } from '../chapters/chapter'
import type { AlignmentMode, ArrangeAxis } from '../pages/arrange-layers'
import type { CopiedLayers } from '../pages/copy-layers'
import type { LayerStyle } from '../pages/layer-styles'
import type { LayerOperation } from '../pages/layer-tree'
import type { EditorView } from './editor-view'

/**
 * What is edited of a chapter. A cover is a document of one page. Whatever else a chapter holds is read and changed
 * where it is stored, so that nothing older comes back with the pages.
 */
export type PageDocument = Pick<Chapter, 'title' | 'description' | 'context' | 'pages'>

/** What the handles on the canvas change. */
export type LayerEditMode = 'resize' | 'shape' | 'rotate'

export interface PageEditorState extends EditorView {
  document: PageDocument
  history: History<PageDocument>

  /** None in a chapter without pages. */
  activePageId?: string
  /** Layers of the active page, in the order in which they were selected. */
  selectedLayerIds: readonly string[]
  /** The bubble whose text is being placed inside of it. */
  bubbleTextPlacementId?: string
  /** The text that is being typed where it stands on the page. */
  writtenTextId?: string
  /** Rows that are open in the layer tree. */
  expandedLayerIds: readonly string[]

  /** The active page while something on it is pulled. The document changes once it is let go. */
  draggedPage?: ChapterPage

  /** For as long as the document is open: layers can be pasted onto another of its pages. */
  copiedLayers?: CopiedLayers
  copiedStyle?: LayerStyle

  snapEnabled: boolean
  /** Pixels between layers that are spaced. */
  spacingGutter: number
  layerEditMode: LayerEditMode
}

export interface EditOptions {
  /**
   * Edits in a row with the same key are one step: a drag, the way of one slider, a run of typing in one field. Without
   * one, each edit is a step of its own.
   */
  key?: string
  /**
   * The edit tells all that its step changes, and is carried out on what was there before. A size that is typed passes
   * through 1 pixel: whatever follows it would be left out of proportion.
   */
  isWholeStep?: boolean
}

/** Every edit goes through here. An edit that gives back what it was given is none, and leaves no step. */
export interface PageEditorActions {
  applyDocumentEdit: (edit: (document: PageDocument) => PageDocument, options?: EditOptions) => void
  /** Pictures that step out of a panel follow it. */
  updateActivePage: (edit: (page: ChapterPage) => ChapterPage, options?: EditOptions) => void
  replaceActivePage: (page: ChapterPage, options?: EditOptions) => void
  /** Layers as a gesture on the canvas has left them, found by their ids. */
  replaceLayers: (layers: readonly PageLayer[], options?: EditOptions) => void
  handleLayerPatch: (layerId: string, patch: LayerPatch, options?: EditOptions) => void
  /** Of the only selected layer. The words of a bubble grow along with it. */
  updateSelectedLayer: (patch: LayerPatch, options?: EditOptions) => void
  updateLayerSettings: (settings: Record<string, unknown>, options?: EditOptions) => void
  /** Words in a row for the same layer are one step. */
  applyLayerTextChange: (layerId: string, text: string) => void

  /** For what adds, copies or groups layers: selects what the operation gives. */
  changeLayers: (operation: (page: ChapterPage) => LayerOperation, options?: EditOptions) => void
  /** Takes a layer out of whatever holds it, and selects it. */
  makeLayerRoot: (layerId: string) => void
  /** What lies in the selected layers goes along, here and below. */
  applySelectionAlignment: (edge: AlignmentMode) => void
  distributeSelection: (axis: ArrangeAxis) => void
  /** Puts the spacing gutter between the selected layers. */
  applySelectionGutter: (axis: ArrangeAxis) => void

  undo: () => void
  redo: () => void
  /** What comes next is a step of its own, whatever its key. */
  endStep: () => void
  /**
   * Fields that hold words back while somebody types give them here before anything else happens to the document: Undo,
   * another edit, saving, leaving. Gives the way to take the field out again.
   */
  holdWords: (handOver: () => void) => () => void

  selectPage: (pageId: string) => void
  /** Without a layer, nothing is selected. Additive, it adds the layer or takes it out. */
  selectLayer: (layerId: string | undefined, additive?: boolean) => void
  selectLayers: (layerIds: readonly string[], additive?: boolean) => void
  /** For what only concerns the view of the document. */
  show: (changes: Partial<Omit<PageEditorState, 'document' | 'history'>>) => void
}

/** Settings are replaced whole, where the patch has them. */
export type LayerPatch = Partial<Omit<PageLayer, 'id' | 'type' | 'settings'>> & {
  settings?: Record<string, unknown>
}

/** What a group of actions needs of the store. */
export interface PageEditorStore {
  getState: () => PageEditorState
  setState: (changes: Partial<PageEditorState>) => void
}
