import type { PanelLayoutSettings } from '../pages/panel-layout-settings'

/** What is open around the page, and how new panels are laid out. Nothing of it is stored. */
export interface EditorView {
  isInspectorOpen: boolean
  /** It was opened to lay out panels, and begins with the layouts. */
  isLayingOut: boolean
  /** Nothing but the page is shown. */
  isFocused: boolean
  /** The chapter's summary is being written in the page's place. */
  isSummaryOpen: boolean
  /** The pages are read one by one. */
  isPreviewOpen: boolean
  /** The page actions menu, at a point of the window. It was opened on a layer, or on the page. */
  menu?: { x: number; y: number; isByKey: boolean; layerId?: string }
  /** The layer for which a picture is being made, chosen or cut out. */
  pictureTask?: PictureTask
  /** The layers whose pictures are being made, though their dialog may be closed. */
  awaitedPictures: readonly string[]
  /** Why the last picture couldn't step out of its panel, for the person. */
  breakoutError?: { panelId: string; reason: string }
  panelLayout: PanelLayoutSettings
  /** Pixels of the screen for each of the page. Without one, the whole page is seen. */
  zoom?: number
  /** The scale at which the whole page is seen. */
  fitScale: number
}

export interface PictureTask {
  layerId: string
  /**
   * `generate` makes one with AI and `browse` picks one for the layer. For a figure that steps out of the layer's frame,
   * `cutOut` takes it from the layer's own picture, `breakout` picks one with a transparent ground.
   */
  way: 'generate' | 'browse' | 'cutOut' | 'breakout'
}

export const firstEditorView: EditorView = {
  isInspectorOpen: false,
  isLayingOut: false,
  isFocused: false,
  isSummaryOpen: false,
  isPreviewOpen: false,
  awaitedPictures: [],
  fitScale: 0.25,
  panelLayout: { layoutId: 'grid-2x2', cellType: 'placeholder', stylePresetId: 'manga-tight' },
}
