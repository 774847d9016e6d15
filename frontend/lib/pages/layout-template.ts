import type { LayerOf } from './page'

/** The panels of a page, kept under a name for further pages of the same book. */
export interface LayoutTemplate {
  id: string
  name: string
  layers: TemplateLayer[]
}

/** A panel or a picture without what it shows. Its box is told in parts of the page. */
export type TemplateLayer = Pick<LayerOf<'placeholder' | 'image'>, 'name' | 'rotation' | 'zIndex'> & {
  type: 'placeholder' | 'image'
  xFraction: number
  yFraction: number
  widthFraction: number
  heightFraction: number
  settings: Record<string, unknown>
}
