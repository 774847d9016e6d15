/*
 * Edits the words and the lettering of a text layer. The content is changed under the id of the
 * layer, while everything else goes out as a small change of settings that holds only the fields
 * concerned. Sliders and colours hand on their step with the change; lists and the auto-fit switch
 * make a change without one. A line of the script can fill in the words too, by way of the link
 * helpers that the bubble section also uses.
 */
import { Type } from 'lucide-react'
import { ChipButton } from '@/frontend/components/ui/chip'
import { Textarea } from '@/frontend/components/ui/textarea'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useScriptPanels } from '@/frontend/lib/books/page-editor/use-script-panels'
import { TEXT_STYLE_PRESETS } from '@/frontend/lib/books/pages/text-styles'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { LayerOf } from '@/frontend/lib/records/page'
import { EditorColorField } from '../controls/editor-color-field'
import { EditorSection } from '../controls/editor-section'
import { FieldLabelRow } from '../controls/field-label-row'
import { FontRow } from '../controls/font-row'
import { ReadFields } from '../controls/read-fields'
import { SelectRow } from '../controls/select-row'
import { SliderRow } from '../controls/slider-row'
import { dialogueOptions, hasDialogue, linkedText, linkOf, quotedLine } from './dialogue-link'
import { LookButtons } from './look-buttons'
import { StyleButtons } from './style-buttons'

/**
 * The values are strings because the list compares strings. A stored weight is turned into one
 * before it is looked up, so the number 700 finds "700", and a missing weight shows as "400".
 */
const FONT_WEIGHT_OPTIONS = [
  { value: '400', label: text('Regular') },
  { value: '500', label: text('Medium') },
  { value: '600', label: text('Semibold') },
  { value: '700', label: text('Bold') },
  { value: '800', label: text('Extra Bold') },
  { value: '900', label: text('Black weight') },
]

interface TextSectionProps {
  address: PagesAddress
  /**
   * Only text layers fit here, so their settings can be read without checking the type again.
   */
  layer: LayerOf<'text'>
}

/** What a text says, and how its letters look. */
export function TextSection({ address, layer }: TextSectionProps) {
  const copy = useStudioCopy()
  // The first takes only the changed settings. The second is for the content and needs the layer
  // id as well.
  const { updateLayerSettings, applyLayerTextChange } = usePageEditorActions()
  const { settings } = layer
  const { fontFamily = 'Georgia, serif', autoFit = false } = settings
  return (
    <EditorSection title={copy('Text')} icon={Type} defaultExpanded trailing={<StyleButtons layer={layer} />}>
      <LookButtons
        label={copy('Style')}
        looks={TEXT_STYLE_PRESETS.map((preset) => ({ ...preset, name: copy(preset.label) }))}
        onApply={(preset) => updateLayerSettings(preset.settings)}
      />
      <ScriptDialogue address={address} layer={layer} />
      <div>
        <FieldLabelRow label={copy('Content')} />
        <Textarea
          rows={5}
          aria-label={copy('Content')}
          value={settings.text ?? ''}
          onChange={({ target }) => applyLayerTextChange(layer.id, target.value)}
        />
      </div>
      <FontRow value={fontFamily} onChange={(fontFamily) => updateLayerSettings({ fontFamily })} />
      <SelectRow
        label={copy('Weight')}
        value={String(settings.fontWeight ?? 400)}
        options={FONT_WEIGHT_OPTIONS.map(({ value, label }) => ({ value, label: copy(label) }))}
        onChange={(fontWeight) => updateLayerSettings({ fontWeight })}
      />
      <SliderRow
        label={copy('Size')}
        min={6}
        max={240}
        value={Math.round(settings.fontSize ?? 42)}
        onChange={(size, step) => updateLayerSettings({ fontSize: Math.round(size) }, step)}
      />
      <EditorColorField
        label={copy('Color')}
        value={settings.color ?? '#111827'}
        fallback="#111827"
        onChange={(color, step) => updateLayerSettings({ color }, step)}
      />
      <SelectRow
        label={copy('Align')}
        value={settings.align ?? 'left'}
        options={[
          { value: 'left', label: copy('Left') },
          { value: 'center', label: copy('Center') },
          { value: 'right', label: copy('Right') },
        ]}
        onChange={(align) => updateLayerSettings({ align })}
      />
      <EditorColorField
        label={copy('Stroke color')}
        value={settings.strokeColor ?? '#000000'}
        fallback="#000000"
        onChange={(strokeColor, step) => updateLayerSettings({ strokeColor }, step)}
      />
      <SliderRow
        label={copy('Stroke width')}
        min={0}
        max={12}
        step={0.5}
        value={settings.strokeWidth ?? 0}
        onChange={(strokeWidth, step) => updateLayerSettings({ strokeWidth }, step)}
      />
      <div>
        <FieldLabelRow
          label={copy('Auto-fit')}
          afterLabel={
            <ChipButton
              label={copy(autoFit ? 'On' : 'Off')}
              aria-label={copy('Auto-fit')}
              selected={autoFit}
              onClick={() => updateLayerSettings({ autoFit: !autoFit })}
            />
          }
        />
        <p className="text-ui-12 text-ink-2">
          {copy('Shrinks the font to fit the box as you type or resize.')}
        </p>
      </div>
    </EditorSection>
  )
}

/** Takes the words over from a line of the chapter's script. */
function ScriptDialogue({ address, layer }: TextSectionProps) {
  const copy = useStudioCopy()
  const { updateLayerSettings } = usePageEditorActions()
  // The same panels build the options and resolve the chosen value, so the two must come from one
  // reading. The revision is handed on with the choice.
  const { reading, dialoguePanels, scriptRevisionId } = useScriptPanels(address)
  return (
    <div>
      <SelectRow
        label={copy('Script dialogue')}
        placeholder={copy('Not linked')}
        value={linkOf(layer.settings)}
        options={dialogueOptions(dialoguePanels, quotedLine, copy)}
        onChange={(value) => updateLayerSettings(linkedText(value, dialoguePanels, scriptRevisionId))}
      />
      <ReadFields
        query={reading}
        isEmpty={!hasDialogue(dialoguePanels)}
        failed={copy('The script couldn’t be loaded.')}
        empty={<p className="mt-1 text-ui-12 text-ink-2">{copy('No dialogue found in the script yet.')}</p>}
      />
    </div>
  )
}
