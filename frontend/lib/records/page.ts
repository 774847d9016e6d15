/** A page of a chapter, or a cover, as it is laid out and printed. */
export interface ChapterPage {
  id: string
  name: string
  /** Its place in the chapter, from 0. */
  order: number
  widthPx: number
  heightPx: number
  /** Only tells how large the page is printed. */
  dpi: number
  /** The format that the page was made in. */
  preset: string
  /** The layout that the page was made from. */
  templateId: string
  background: PageBackground
  layers: PageLayer[]
  metadata?: PageMetadata
}

/** The covers of a book, as its record holds them. */
export interface BookPages {
  front_cover?: ChapterPage | null
  back_cover?: ChapterPage | null
}

export interface PageBackground {
  type: 'color' | 'image'
  color: string
  imageUrl?: string
  /** Pages that were never given a picture have none. */
  fit?: string
  /** The point of the picture that stays in view, in percent. */
  imagePositionX?: number
  imagePositionY?: number
}

export interface PageMetadata {
  /** The book design that the page wears. */
  bookDesignPresetId?: string
  role?: string
  coverBackgroundCustomized?: boolean
  [field: string]: unknown
}

/**
 * What lies on a page: its box in pixels of the page, and settings by its type. `LayerOf<'text'>` is a layer of one
 * type.
 */
export type PageLayer = { [Type in LayerType]: LayerOf<Type> }[LayerType]

export type LayerType = keyof LayerSettings

/** Measured from the top left corner of the page. */
export interface Box {
  x: number
  y: number
  width: number
  height: number
}

export interface LayerOf<Type extends LayerType> extends Box {
  id: string
  type: Type
  name: string
  /** The group, panel or bubble that holds the layer. */
  parentId?: string
  visible: boolean
  locked: boolean
  /** In degrees, clockwise about the centre of the box. */
  rotation: number
  /** Layers are drawn in this order, which the whole page shares. */
  zIndex: number
  settings: LayerSettings[Type]
}

export interface LayerSettings {
  /** A panel of a comic. */
  placeholder: PanelSettings
  image: ImageSettings
  text: TextSettings
  shape: ShapeSettings
  bubble: BubbleSettings
  group: Record<string, unknown>
}

/** How a picture lies in its frame. */
export interface PictureSettings {
  imageUrl?: string
  fit?: string
  /** The point of the picture that stays in view, in percent. */
  imagePositionX?: number
  imagePositionY?: number
  imageZoom?: number
  altText?: string
}

interface FrameSettings extends PictureSettings {
  fill?: string
  stroke?: string
  strokeWidth?: number
  cornerRadius?: number
  cornerPoints?: CornerPoints
  opacity?: number
  [field: string]: unknown
}

export interface PanelSettings extends FrameSettings {
  label?: string
  strokeStyle?: 'solid' | 'hand-drawn'
  strokeRoughness?: number
  /** The pictures that the panel has had lately, oldest first. */
  takes?: string[]
  panelScript?: string
  /** The panel of the chapter's script that is shown here, from 0; null once somebody has unlinked it. */
  sourcePanelIndex?: number | null
  sourceScriptRevisionId?: string | null
  hideLabelWhenReadonly?: boolean
  /** Marks the places for pictures that a book design brings. */
  bookArtPlaceholder?: boolean
}

export interface ImageSettings extends FrameSettings {
  /** The panel that the picture steps out of. */
  breakoutPanelId?: string
  breakoutExteriorOnly?: boolean
  breakoutStackVersion?: number
  /** The size of the panel's own picture, for what was cut out of it. */
  breakoutSourceWidth?: number
  breakoutSourceHeight?: number
}

export interface ShapeSettings extends FrameSettings {
  shape?: string
  trapezoidInset?: number
}

export interface TextSettings {
  text?: string
  fontFamily?: string
  fontSize?: number
  fontWeight?: string
  fontStyle?: string
  color?: string
  align?: string
  /** New words of a bubble stand in the middle of their box; all others begin at its top. */
  verticalAlign?: 'middle'
  lineHeight?: number
  backgroundColor?: string
  strokeColor?: string
  strokeWidth?: number
  /** Makes the letters smaller until the text fits its box. */
  autoFit?: boolean
  opacity?: number
  sourcePanelIndex?: number | null
  sourceDialogueIndex?: number | null
  sourceScriptRevisionId?: string | null
  [field: string]: unknown
}

/** Positions are fractions of the bubble's box. */
export interface BubbleSettings {
  shape?: string
  fill?: string
  stroke?: string
  strokeWidth?: number
  cornerRadius?: number
  tailX?: number
  tailY?: number
  tailTipX?: number
  tailTipY?: number
  tailWidth?: number
  tailStyle?: 'none' | 'pointed' | 'curved'
  tailCurve?: number
  tailMidX?: number
  tailMidY?: number
  bumpCount?: number
  rayCount?: number
  variation?: number
  variationSeed?: number
  contourPoints?: Point[]
  outlineStyle?: 'solid' | 'dashed' | 'dotted' | 'double' | 'rough'
  shadow?: boolean
  shadowOffset?: number
  shadowOpacity?: number
  opacity?: number
  [field: string]: unknown
}

export interface Point {
  x: number
  y: number
}

/** Where the corners of a frame lie, in fractions of its box. */
export type CornerPoints = Record<'topLeft' | 'topRight' | 'bottomRight' | 'bottomLeft', Point>
