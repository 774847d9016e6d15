/*
 * Edits the fill, outline, shadow and opacity of the bubble draft. Values are read from the draft
 * in editing and go back through changeBubble, or through change where the words must alter
 * together with the bubble; nothing is kept here. Sliders and colour fields hand on the step they
 * were given, while chips send a change without one. The chips for fill and line style also look
 * at each other, because a double line and a clear fill do not go together.
 */
import { ChipButton } from '@/frontend/components/ui/chip'
import { getOutlineStyle } from '@/frontend/lib/books/bubbles/bubble-outline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { BubbleSettings } from '@/frontend/lib/records/page'
import { withFields } from '@/frontend/lib/values/document-values'
import { EditorColorField } from '../controls/editor-color-field'
import { SliderRow } from '../controls/slider-row'
import { BubbleSection } from './bubble-section'
import { ChipRow, ChipSwitch } from './chip-row'
import type { BubbleEditing } from './use-bubble-draft'

/**
 * A ready-made set of bubble settings with a colour for the words that suits its fill.
 */
interface Look {
  label: string
  /**
   * Kept apart from the settings because it is written to the colour of the words, not to the
   * bubble.
   */
  ink: string
  /**
   * A look counts as selected only while each of these fields equals the one stored in the bubble.
   * Classic has a strokeWidth of 4, so moving the width to 5 deselects it. A field added here
   * becomes part of that test.
   */
  settings: BubbleSettings
}

/**
 * Labels are only marked with text() here and go through copy() while rendering, since a hook
 * cannot be called at module level. They are the React keys as well, so no two looks may share
 * one. Shape, tail and opacity are not named in a look and play no part in whether it is selected.
 */
const BUBBLE_STYLE_LOOKS: readonly Look[] = [
  {
    label: text('Classic look'),
    ink: '#111827',
    settings: { fill: '#ffffff', stroke: '#111827', strokeWidth: 4, outlineStyle: 'solid', shadow: false },
  },
  {
    label: text('Ink'),
    ink: '#111827',
    settings: { fill: '#ffffff', stroke: '#09090b', strokeWidth: 7, outlineStyle: 'rough', shadow: false },
  },
  {
    label: text('Night'),
    ink: '#ffffff',
    settings: { fill: '#111827', stroke: '#ffffff', strokeWidth: 4, outlineStyle: 'solid', shadow: false },
  },
  {
    label: text('Soft'),
    ink: '#111827',
    settings: { fill: '#f3f4f6', stroke: '#6b7280', strokeWidth: 3, outlineStyle: 'solid', shadow: true },
  },
]

/**
 * The value 'transparent' is compared by name in the rule about double lines, so both places must
 * change together.
 */
const fills = [
  { value: '#ffffff', label: text('White') },
  { value: '#111827', label: text('Black') },
  { value: '#d1d5db', label: text('Gray') },
  { value: 'transparent', label: text('Clear fill') },
]

/**
 * The const assertion keeps each value a literal type instead of a plain string, which matters
 * where it is passed on as outlineStyle.
 */
const outlines = [
  { value: 'solid', label: text('Solid') },
  { value: 'dashed', label: text('Dashed') },
  { value: 'dotted', label: text('Dotted') },
  { value: 'double', label: text('Double') },
  { value: 'rough', label: text('Sketch') },
] as const

export function AppearanceSection({ editing }: { editing: BubbleEditing }) {
  const copy = useStudioCopy()
  const { bubble, change, changeBubble } = editing
  // These defaults only fill in what the controls show. Nothing is written to the draft until
  // somebody changes a value.
  const { fill = '#ffffff', stroke = '#111827', shadow = false } = bubble
  const outlineStyle = getOutlineStyle(bubble)
  // Puts on a look with one change to the draft, so the dark fill of Night never stands there with
  // the former ink. A bubble without words keeps none: the && passes the missing value on instead
  // of creating settings for it.
  const wear = ({ settings, ink }: Look) =>
    change((draft) =>
      withFields(draft, {
        bubble: withFields(draft.bubble, settings),
        words: draft.words && withFields(draft.words, { color: ink }),
      }),
    )
  // The later choice wins between a clear fill and a double line. Choosing Double on a transparent
  // fill also sets the fill to #ffffff, and choosing the clear fill under a double line also sets
  // the line to solid. Switching the shadow off sends only that flag, and its two sliders are
  // shown only while it is on.
  return (
    <BubbleSection title={copy('Appearance')}>
      <ChipRow label={copy('Quick looks')}>
        {BUBBLE_STYLE_LOOKS.map((look) => (
          <ChipButton
            key={look.label}
            label={copy(look.label)}
            selected={Object.entries(look.settings).every(([key, value]) => bubble[key] === value)}
            onClick={() => wear(look)}
          />
        ))}
      </ChipRow>
      <ChipRow label={copy('Fill')}>
        {fills.map(({ value, label }) => (
          <ChipButton
            key={value}
            label={copy(label)}
            selected={fill === value}
            // A double line needs something between its lines.
            onClick={() =>
              changeBubble({
                fill: value,
                ...(value === 'transparent' && outlineStyle === 'double' && { outlineStyle: 'solid' }),
              })
            }
          />
        ))}
      </ChipRow>
      <EditorColorField
        label={copy('Custom fill')}
        value={fill}
        fallback="#ffffff"
        onChange={(fill, step) => changeBubble({ fill }, step)}
      />
      <EditorColorField
        label={copy('Outline')}
        value={stroke}
        fallback="#111827"
        onChange={(stroke, step) => changeBubble({ stroke }, step)}
      />
      <ChipRow label={copy('Line style')}>
        {outlines.map(({ value, label }) => (
          <ChipButton
            key={value}
            label={copy(label)}
            selected={outlineStyle === value}
            onClick={() =>
              changeBubble({
                outlineStyle: value,
                ...(value === 'double' && fill === 'transparent' && { fill: '#ffffff' }),
              })
            }
          />
        ))}
      </ChipRow>
      <SliderRow
        label={copy('Outline width')}
        value={bubble.strokeWidth ?? 4}
        min={0}
        max={64}
        onChange={(strokeWidth, step) => changeBubble({ strokeWidth }, step)}
      />
      <ChipSwitch label={copy('Shadow')} isOn={shadow} onSwitch={(shadow) => changeBubble({ shadow })} />
      {shadow && (
        <>
          <SliderRow
            label={copy('Shadow distance')}
            value={bubble.shadowOffset ?? 4}
            min={1}
            max={12}
            onChange={(shadowOffset, step) => changeBubble({ shadowOffset }, step)}
          />
          <SliderRow
            label={copy('Shadow strength')}
            value={bubble.shadowOpacity ?? 0.22}
            min={0}
            max={0.7}
            step={0.01}
            onChange={(shadowOpacity, step) => changeBubble({ shadowOpacity }, step)}
          />
        </>
      )}
      <SliderRow
        label={copy('Bubble opacity')}
        value={bubble.opacity ?? 1}
        min={0}
        max={1}
        step={0.01}
        onChange={(opacity, step) => changeBubble({ opacity }, step)}
      />
    </BubbleSection>
  )
}
