/*
 * Draws the controls for laying out a page in panels: tiles of grid, dynamic and saved layouts,
 * the kind and style of the cells, and margin and gutter. Choices go into the shared settings of
 * `usePanelLayoutSettings`, and pressing a tile merely records its id there. The Apply button then
 * calls `usePageLayouts`, without passing the choices along. The same hook reads, saves and
 * deletes the saved layouts.
 */
import { LayoutGrid, X } from 'lucide-react'
import type { ReactNode } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { DYNAMIC_PANEL_LAYOUTS } from '@/frontend/lib/books/pages/dynamic-layouts'
import { PANEL_CELL_TYPES, PANEL_GRID_LAYOUTS } from '@/frontend/lib/books/pages/panel-layouts'
import { PANEL_STYLE_PRESETS } from '@/frontend/lib/books/pages/panel-styles'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { EditorSection } from '../controls/editor-section'
import { FieldLabelRow } from '../controls/field-label-row'
import { ReadFields } from '../controls/read-fields'
import { SelectRow } from '../controls/select-row'
import { SliderRow } from '../controls/slider-row'
import { usePageLayouts } from '../use-page-layouts'
import { usePanelLayoutSettings } from '../use-panel-layout-settings'
import { DynamicLayoutThumbnail, GridLayoutThumbnail, SavedLayoutThumbnail } from './layout-thumbnails'
import { LayoutTile } from './layout-tile'
import { SaveLayoutRow } from './save-layout-row'

/** Chooses how the panels of the page lie. The page changes once the choice is applied. */
export function PageLayoutSection({ address, page }: { address: PagesAddress; page: ChapterPage }) {
  const copy = useStudioCopy()
  const layouts = usePageLayouts(address)
  const settings = usePanelLayoutSettings()
  const { panelGridId, panelCellType, panelMarginPx, panelGutterPx } = settings
  const isLayingOut = usePageEditor((editor) => editor.isLayingOut)
  // A third of the page's shorter side, so 333 for a page of 1000 by 1300. It is the usual end of
  // the margin and gutter sliders. A larger value already set extends its own slider: a margin of
  // 400 makes the maximum 400, so that the slider can still show it.
  const widest = Math.round(Math.min(page.widthPx, page.heightPx) / 3)
  // Shared by all three groups of tiles, which are compared with a single chosen id. An id
  // therefore has to be unique across grids, dynamic and saved layouts, or two tiles would appear
  // selected.
  const tile = (id: string, label: string, picture: ReactNode) => (
    <LayoutTile
      key={id}
      label={label}
      isSelected={id === panelGridId}
      onSelect={() => settings.setPanelGridId(id)}
    >
      {picture}
    </LayoutTile>
  )
  // The delete button lies over a saved tile as its sibling, since a button can't hold another.
  // Its `detail` counts the presses: 1 deletes and 2 is ignored, while a press from the keyboard
  // gives 0 and deletes as well. The style is offered for `placeholder` cells alone. Margin and
  // gutter are rounded, so whole pixels are stored.
  return (
    <EditorSection
      title={copy('Layout')}
      icon={LayoutGrid}
      defaultExpanded={isLayingOut}
      trailing={
        <StudioButton size="sm" variant="ghost" onClick={() => layouts.applyPanelGridLayout()}>
          {copy('Apply')}
        </StudioButton>
      }
    >
      <Tiles label={copy('Grid')}>
        {PANEL_GRID_LAYOUTS.map((grid) => tile(grid.id, grid.label, <GridLayoutThumbnail {...grid} />))}
      </Tiles>
      <Tiles label={copy('Dynamic')}>
        {DYNAMIC_PANEL_LAYOUTS.map(({ id, label }) =>
          tile(id, copy(label), <DynamicLayoutThumbnail layoutId={id} />),
        )}
      </Tiles>
      <ReadFields
        query={layouts.savedLayoutTemplates}
        isEmpty={!layouts.savedLayoutTemplates.data?.length}
        failed={copy('Saved layouts couldn’t be read.')}
      >
        <Tiles label={copy('Saved')}>
          {layouts.savedLayoutTemplates.data?.map(({ id, name, layers }) => (
            <div key={id} className="group relative">
              {tile(id, name, <SavedLayoutThumbnail layers={layers} />)}
              <StudioButton
                variant="glass"
                size="sm"
                iconOnly
                title={copy('Delete {0}', name)}
                aria-label={copy('Delete {0}', name)}
                // The next layout takes the place of a deleted one, under the second press of a double-click.
                onClick={({ detail: clicks }) => clicks < 2 && layouts.onDeleteLayoutTemplate(id)}
                className="absolute -top-1.5 -right-1.5 size-5 shown-on-approach"
              >
                <X aria-hidden className="size-3" />
              </StudioButton>
            </div>
          ))}
        </Tiles>
      </ReadFields>
      <SaveLayoutRow isSaving={layouts.isSavingLayoutTemplate} onSave={layouts.onSaveLayoutTemplate} />
      <SelectRow
        label={copy('Component')}
        value={panelCellType}
        options={PANEL_CELL_TYPES.map(({ value, label }) => ({ value, label: copy(label) }))}
        onChange={settings.setPanelCellType}
      />
      {panelCellType === 'placeholder' && (
        <SelectRow
          label={copy('Style')}
          value={settings.panelStylePresetId}
          options={PANEL_STYLE_PRESETS.map(({ id, label }) => ({ value: id, label: copy(label) }))}
          onChange={settings.setPanelStylePresetId}
        />
      )}
      <SliderRow
        label={copy('Margin')}
        min={0}
        max={Math.max(widest, panelMarginPx)}
        value={panelMarginPx}
        onChange={(pixels) => settings.setPanelMarginPx(Math.round(pixels))}
      />
      <SliderRow
        label={copy('Gutter')}
        min={0}
        max={Math.max(widest, panelGutterPx)}
        value={panelGutterPx}
        onChange={(pixels) => settings.setPanelGutterPx(Math.round(pixels))}
      />
    </EditorSection>
  )
}

/**
 * A titled grid with five tiles to a row. The label is given twice: visibly above the tiles, and
 * as the name of the group for screen readers.
 */
function Tiles({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div role="group" aria-label={label}>
      <FieldLabelRow label={label} />
      <div className="grid grid-cols-5 gap-2">{children}</div>
    </div>
  )
}
