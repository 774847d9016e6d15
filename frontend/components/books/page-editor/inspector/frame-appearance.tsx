/*
 * Draws the fields for how a frame is painted: fill, stroke, corners, opacity and, except for a
 * shape, its alt text. Values come from the settings of the layer passed in, with a fixed value
 * shown where one is missing. Changes go out through `updateLayerSettings` as a patch of one key
 * without a layer id, so the editor's actions decide which layer they land on. Colours, sliders
 * and the alt text send a step along with the patch; the select doesn't.
 */
import { Palette } from 'lucide-react'
import { Input } from '@/frontend/components/ui/input'
import { usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import type { Frame } from '@/frontend/lib/books/pages/frame-outline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PanelSettings } from '@/frontend/lib/records/page'
import { EditorColorField } from '../controls/editor-color-field'
import { EditorSection } from '../controls/editor-section'
import { FieldLabelRow } from '../controls/field-label-row'
import { usePageEditRun } from '../controls/page-edit-run'
import { SelectRow } from '../controls/select-row'
import { SliderRow } from '../controls/slider-row'
import { ApplyToPanels } from './apply-to-panels'
import { StyleButtons } from './style-buttons'

/** How a panel, a picture or a shape is painted. */
export function FrameAppearance({ layer }: { layer: Frame }) {
  const copy = useStudioCopy()
  const { updateLayerSettings } = usePageEditorActions()
  // Panels have the type `placeholder`. They alone get the frame line, the imperfection and the
  // `ApplyToPanels` control beside a label.
  const isPanel = layer.type === 'placeholder'
  const settings: PanelSettings = layer.settings
  /** What every field of a panel has in common. */
  const field = (label: string, setting: keyof PanelSettings) => ({
    label,
    afterLabel: isPanel && <ApplyToPanels panelId={layer.id} label={label} setting={setting} />,
  })
  const color = (label: string, setting: 'fill' | 'stroke', fallback: string) => (
    <EditorColorField
      {...field(label, setting)}
      value={settings[setting] ?? fallback}
      fallback={fallback}
      onChange={(value, step) => updateLayerSettings({ [setting]: value }, step)}
    />
  )
  type Measure = 'strokeWidth' | 'strokeRoughness' | 'cornerRadius' | 'opacity'
  // `unset` is what the slider shows while the setting is missing; showing it stores nothing. `??`
  // lets a stored 0 stand: an opacity of 0 stays 0, where `||` would turn it into 1.
  const slider = (label: string, setting: Measure, unset: number, max: number, step: number) => (
    <SliderRow
      {...field(label, setting)}
      min={0}
      max={max}
      step={step}
      value={settings[setting] ?? unset}
      onChange={(value, run) => updateLayerSettings({ [setting]: value }, run)}
    />
  )
  // Imperfection needs `hand-drawn` to be stored: without a stroke style the select shows `solid`
  // and the slider stays away.
  return (
    <EditorSection
      title={copy('Appearance')}
      icon={Palette}
      defaultExpanded={layer.type !== 'image'}
      trailing={<StyleButtons layer={layer} />}
    >
      {color(copy('Fill'), 'fill', '#ffffff')}
      {color(copy('Stroke'), 'stroke', '#111827')}
      {slider(copy('Stroke width'), 'strokeWidth', 0, 64, 1)}
      {isPanel && (
        <SelectRow
          {...field(copy('Frame line'), 'strokeStyle')}
          value={settings.strokeStyle ?? 'solid'}
          options={[
            { value: 'solid', label: copy('Clean line') },
            { value: 'hand-drawn', label: copy('Hand drawn') },
          ]}
          onChange={(strokeStyle) => updateLayerSettings({ strokeStyle })}
        />
      )}
      {isPanel &&
        settings.strokeStyle === 'hand-drawn' &&
        slider(copy('Imperfection'), 'strokeRoughness', 1, 2, 0.05)}
      {slider(copy('Radius'), 'cornerRadius', 0, 0.5, 0.01)}
      {slider(copy('Opacity'), 'opacity', 1, 1, 0.01)}
      {layer.type !== 'shape' && <AltText text={settings.altText} />}
    </EditorSection>
  )
}

/**
 * The empty default keeps the input controlled while no alt text is stored. With `undefined` React
 * would take it for an uncontrolled one.
 */
function AltText({ text = '' }: { text?: string }) {
  const copy = useStudioCopy()
  const { updateLayerSettings } = usePageEditorActions()
  // One run serves the field: `begins` goes on the input, and `step()` is called anew at every
  // change.
  const run = usePageEditRun()
  return (
    <div>
      <FieldLabelRow label={copy('Alt text')} />
      <Input
        aria-label={copy('Alt text')}
        placeholder={copy('Describe this image for screen readers')}
        value={text}
        onChange={({ target }) => updateLayerSettings({ altText: target.value }, run.step())}
        className="h-8 text-ui-12"
        {...run.begins}
      />
    </div>
  )
}
