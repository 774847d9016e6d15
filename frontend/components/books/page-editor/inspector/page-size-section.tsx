/*
 * Sets the format, orientation, pixel size and DPI of the open page. Presets, sides and DPI go
 * through one helper that lays the changed fields over the page, while orientation is handed to
 * the layout hook. A preset sets size and DPI together, and moving a single side makes the page a
 * custom one. Sliders also pass on their step with the edit.
 */
import { Ruler } from 'lucide-react'
import { StudioSegmentedControl } from '@/frontend/components/ui/segmented-control'
import type { EditOptions } from '@/frontend/lib/books/page-editor/page-editor-state'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { pageOrientation, presetSizeForOrientation } from '@/frontend/lib/books/pages/page-orientation'
import { getPagePreset, PAGE_PRESETS } from '@/frontend/lib/books/pages/page-presets'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { EditorSection } from '../controls/editor-section'
import { FieldLabelRow } from '../controls/field-label-row'
import { SelectRow } from '../controls/select-row'
import { SliderRow } from '../controls/slider-row'
import { usePageLayouts } from '../use-page-layouts'

interface PageSectionProps {
  address: PagesAddress
  page: ChapterPage
}

/** The format of the page. What lies on it stays where it is. */
export function PageSizeSection({ address, page }: PageSectionProps) {
  const copy = useStudioCopy()
  const { updateActivePage } = usePageEditorActions()
  const isLayingOut = usePageEditor((editor) => editor.isLayingOut)
  const { setPageOrientation } = usePageLayouts(address)
  const orientation = pageOrientation(page)
  // Merges into the page as it is when the update runs, not into the one from the last render.
  // Fields that are not named in the changes stay.
  const change = (changes: Partial<ChapterPage>, step?: EditOptions) =>
    updateActivePage((open) => ({ ...open, ...changes }), step)
  // Side and "custom" go into the same edit. The upper bound grows with the page: a width of 9000
  // gives a maximum of 9000 instead of 8192, so the slider can still hold the value.
  const side = (label: string, field: 'widthPx' | 'heightPx') => (
    <SliderRow
      label={copy(label)}
      min={320}
      max={Math.max(8192, page[field])}
      value={page[field]}
      onChange={(pixels, step) => change({ preset: 'custom', [field]: atLeastOne(pixels) }, step)}
    />
  )
  return (
    <EditorSection title={copy('Size')} icon={Ruler} defaultExpanded={!isLayingOut}>
      <SelectRow
        label={copy('Size preset')}
        value={page.preset}
        options={PAGE_PRESETS.map(({ id, label }) => ({ value: id, label: copy(label) }))}
        onChange={(id) => {
          // The present orientation is passed along, so a landscape page asks for the landscape
          // size of the preset.
          const preset = getPagePreset(id)
          change({ preset: id, dpi: preset.dpi, ...presetSizeForOrientation(preset, orientation) })
        }}
      />
      <div>
        <FieldLabelRow label={copy('Orientation')} />
        <StudioSegmentedControl
          aria-label={copy('Orientation')}
          value={orientation}
          options={[
            { value: 'portrait', label: copy('Portrait') },
            { value: 'landscape', label: copy('Landscape') },
          ]}
          onChange={setPageOrientation}
        />
      </div>
      {side('Width', 'widthPx')}
      {side('Height', 'heightPx')}
      <SliderRow
        label={copy('DPI')}
        min={72}
        max={600}
        value={page.dpi}
        onChange={(dpi, step) => change({ dpi: atLeastOne(dpi) }, step)}
      />
    </EditorSection>
  )
}

/**
 * Gives whole numbers from 1 up: 0.4 rounds to 0 and becomes 1, 1200.6 becomes 1201.
 */
const atLeastOne = (value: number) => Math.max(1, Math.round(value))
