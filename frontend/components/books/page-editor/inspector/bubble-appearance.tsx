/*
 * Shows the fields for the look of one bubble: tail, fill, outline and the styles saved for the
 * book. Single settings are sent to updateLayerSettings as they change, while a saved style is
 * applied to the layers of the active page by the bubble's id. The tail fields appear only for a
 * shape that supports a tail. EditBubbleButton in the first row leads to the fuller editor.
 */
import { Palette } from 'lucide-react'
import {
  BUBBLE_SHAPES,
  bubbleShowsTail,
  bubbleSupportsTail,
} from '@/frontend/lib/books/bubbles/bubble-shapes'
import { styleBubble } from '@/frontend/lib/books/bubbles/bubble-styles'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { useBubbleStyles } from '@/frontend/lib/books/page-editor/use-bubble-styles'
import { usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { BubbleSettings, LayerOf } from '@/frontend/lib/records/page'
import { EditBubbleButton } from '../bubble-editor/edit-bubble-button'
import { tailOptions, tailStyleOf } from '../bubble-editor/tail-styles'
import { EditorColorField } from '../controls/editor-color-field'
import { EditorSection } from '../controls/editor-section'
import { ReadFields } from '../controls/read-fields'
import { SelectRow } from '../controls/select-row'
import { SliderRow } from '../controls/slider-row'
import { LookButtons } from './look-buttons'
import { StyleButtons } from './style-buttons'

interface BubbleAppearanceProps {
  address: PagesAddress
  /**
   * The fields show this bubble's settings, but updateLayerSettings is called without an id, so it
   * has to be the selected layer. Only the saved styles name the bubble by its id.
   */
  bubble: LayerOf<'bubble'>
}

/** What is most often changed of a bubble. Its editor has all of it. */
export function BubbleAppearance({ address, bubble }: BubbleAppearanceProps) {
  const copy = useStudioCopy()
  const { updateLayerSettings } = usePageEditorActions()
  // Settings can be missing. The fields then show a white fill, the outline #111827 and a width of
  // 4, and showing them stores nothing; a value is written only when its field changes.
  const { settings } = bubble
  // Finds nothing if the shape is not in the list; the row then falls back to the label Speech
  // shape.
  const shape = BUBBLE_SHAPES.find(({ id }) => id === settings.shape)
  return (
    <EditorSection
      title={copy('Appearance')}
      icon={Palette}
      defaultExpanded
      trailing={<StyleButtons layer={bubble} />}
    >
      <div className="flex items-center justify-between gap-2">
        <span className="text-ui-13">{copy('{0} bubble', copy(shape?.label ?? 'Speech shape'))}</span>
        <EditBubbleButton bubble={bubble} book={address} />
      </div>
      {bubbleSupportsTail(settings.shape) && <TailFields settings={settings} />}
      <div role="group" aria-label={copy('Bubble fill color')}>
        <EditorColorField
          label={copy('Fill')}
          value={settings.fill ?? '#ffffff'}
          fallback="#ffffff"
          onChange={(fill, step) => updateLayerSettings({ fill }, step)}
        />
      </div>
      <div role="group" aria-label={copy('Bubble outline color')}>
        <EditorColorField
          label={copy('Outline')}
          value={settings.stroke ?? '#111827'}
          fallback="#111827"
          onChange={(stroke, step) => updateLayerSettings({ stroke }, step)}
        />
      </div>
      <SliderRow
        label={copy('Outline width')}
        min={0}
        max={64}
        value={settings.strokeWidth ?? 4}
        onChange={(strokeWidth, step) => updateLayerSettings({ strokeWidth }, step)}
      />
      <BookStyles address={address} bubbleId={bubble.id} />
    </EditorSection>
  )
}

/**
 * Two checks work together: the parent asks whether the shape can have a tail, and here
 * bubbleShowsTail asks whether these settings show one. The style row stays when no tail is shown,
 * so that one can be chosen again, and only the width and the hint go. A new style clears tailMidX
 * and tailMidY in the same update, so they do not carry over from the old one. A thoughtBubble
 * uses the same tailWidth, but its slider is called Dot size.
 */
function TailFields({ settings }: { settings: BubbleSettings }) {
  const copy = useStudioCopy()
  const { updateLayerSettings } = usePageEditorActions()
  return (
    <>
      <SelectRow
        label={copy('Tail')}
        name={copy('Bubble tail style')}
        value={tailStyleOf(settings)}
        options={tailOptions(settings, copy)}
        onChange={(tailStyle) => updateLayerSettings({ tailStyle, tailMidX: undefined, tailMidY: undefined })}
      />
      {bubbleShowsTail(settings) && (
        <div>
          <SliderRow
            label={copy(settings.shape === 'thoughtBubble' ? 'Dot size' : 'Tail width')}
            min={0.02}
            max={0.2}
            step={0.01}
            value={settings.tailWidth ?? 0.08}
            onChange={(tailWidth, step) => updateLayerSettings({ tailWidth }, step)}
          />
          <p className="mt-1 text-ui-12 text-ink-2">
            {copy('Drag the round tail point on the page to aim it.')}
          </p>
        </div>
      )}
    </>
  )
}

/** The looks that were saved with the book. */
function BookStyles({ address, bubbleId }: { address: PagesAddress; bubbleId: string }) {
  const copy = useStudioCopy()
  // A saved style is applied through a function of the page, so it works on the layers the page
  // has at that moment and puts back what styleBubble makes of them.
  const { updateActivePage } = usePageEditorActions()
  const styles = useBubbleStyles(address)
  // Until the styles are read there is no data and the list is empty. Styles with another
  // project_id are left out, and isEmpty counts what remains: if three are read and none is of
  // this book, it is true.
  const own = styles.data?.filter(({ project_id }) => project_id === address.projectId) ?? []
  return (
    <ReadFields query={styles} isEmpty={own.length === 0} failed={copy('Saved styles couldn’t be read.')}>
      <LookButtons
        label={copy('Project bubbles')}
        looks={own}
        onApply={({ settings }) =>
          updateActivePage((page) => ({ ...page, layers: styleBubble(page.layers, bubbleId, settings) }))
        }
      />
    </ReadFields>
  )
}
