/*
 * Looks up the id of a layout among the dynamic ones first, then the saved templates, then the
 * grids, and builds the layers of a page from the first that matches. Only the way through the
 * grids looks at the old panels, to hand on their pictures.
 */
import type { ChapterPage } from '@/frontend/lib/records/page'
import { buildDynamicLayout, isDynamicLayout } from './dynamic-layouts'
import { type LayoutTemplate, templateLayersToPageLayers } from './layout-template'
import { type PanelLayoutSettings, panelMeasures } from './panel-layout-settings'
import { buildGridLayout, buildPictureGrid, PANEL_GRID_LAYOUTS } from './panel-layouts'
import { getLayerImageUrl, isPanelLayer } from './panels'

export const defaultGrid = 'grid-2x2'

/** Puts new panels in the place of all that lies on the page. Those of a grid keep the pictures of the old ones. */
export function layOutPage(
  page: ChapterPage,
  settings: PanelLayoutSettings,
  templates: readonly LayoutTemplate[],
): ChapterPage {
  const { widthPx, heightPx } = page
  const { layoutId, cellType, stylePresetId } = settings
  const look = { ...panelMeasures(settings, page), stylePresetId }
  if (isDynamicLayout(layoutId)) {
    return { ...page, templateId: layoutId, layers: buildDynamicLayout(layoutId, widthPx, heightPx, look) }
  }
  const template = templates.find(({ id }) => id === layoutId)
  if (template) {
    return { ...page, templateId: 'custom', layers: templateLayersToPageLayers(template.layers, page) }
  }
  // An unknown id ends up as two by two, and the page then carries `defaultGrid` as its
  // `templateId`, not the id that was asked for.
  const grid = PANEL_GRID_LAYOUTS.find(({ id }) => id === layoutId) ?? {
    id: defaultGrid,
    columns: 2,
    rows: 2,
  }
  const build = cellType === 'image' ? buildPictureGrid : buildGridLayout
  const panels = page.layers.filter(isPanelLayer).toSorted((one, other) => one.zIndex - other.zIndex)
  // An old panel without a picture still has its entry, so the pictures after it don't move up a
  // place.
  const options = { ...look, preserveImageUrls: panels.map(getLayerImageUrl) }
  return {
    ...page,
    templateId: grid.id,
    layers: build(grid.columns, grid.rows, widthPx, heightPx, options),
  }
}
