/*
 * Edits the words of a bubble: the dialogue, its font, size, weight, colour, alignment and line
 * spacing, and whether it is fitted to the bubble. Each control reads from words and sends just
 * the field it changes through changeWords, so the draft outside stays the only copy. Typing,
 * sliders and the colour field send a step along, by which many small changes can count as one;
 * the other controls send single changes.
 */
import { StudioSegmentedControl } from '@/frontend/components/ui/segmented-control'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { TextSettings } from '@/frontend/lib/records/page'
import { EditorColorField } from '../controls/editor-color-field'
import { FieldLabelRow } from '../controls/field-label-row'
import { FontRow } from '../controls/font-row'
import { usePageEditRun } from '../controls/page-edit-run'
import { SelectRow } from '../controls/select-row'
import { SliderRow } from '../controls/slider-row'
import { BubbleSection } from './bubble-section'
import { ChipSwitch } from './chip-row'
import type { BubbleEditing } from './use-bubble-draft'

/**
 * Strings, because a stored weight is turned into one before it is compared; a weight of 700 kept
 * as a number still finds Bold.
 */
const weights = [
  { value: '400', label: text('Regular') },
  { value: '600', label: text('Semibold') },
  { value: '700', label: text('Bold') },
]

const alignments = [
  { value: 'left', label: text('Left') },
  { value: 'center', label: text('Center') },
  { value: 'right', label: text('Right') },
]

/**
 * Shown in the font row when the words name no font. The names after the first are what the
 * browser falls back on.
 */
const comicNeue = "'Comic Neue', 'Chalkboard SE', cursive"

interface WordsSectionProps {
  words: TextSettings
  /**
   * Taken from the draft's own type, so the two cannot drift apart.
   */
  changeWords: BubbleEditing['changeWords']
}

export function BubbleTextSection({ words, changeWords }: WordsSectionProps) {
  const copy = useStudioCopy()
  // Groups keystrokes into runs. It needs both halves: begins on the textarea, to learn when a run
  // starts, and step() with each change.
  const typing = usePageEditRun()
  // Defaults for display, not written to the words until a control is used.
  const { fontFamily = comicNeue, color = '#111827', autoFit = false } = words
  return (
    <BubbleSection title={copy('Words of the bubble')}>
      <div>
        <FieldLabelRow label={copy('Dialogue')} />
        <Textarea
          rows={3}
          aria-label={copy('Bubble dialogue')}
          value={words.text ?? ''}
          {...typing.begins}
          onChange={({ target }) => changeWords({ text: target.value }, typing.step())}
          onKeyDown={(press) => {
            // As on the page, this only ends the writing. Closing the editor would throw the words away.
            if (press.key !== 'Escape' || press.nativeEvent.isComposing) return
            // Reached only by an Escape outside of composition. During composition the key belongs
            // to the input method, which uses it to drop unfinished characters.
            press.preventDefault()
            // Nothing is lost by leaving the field, since each keystroke has already gone to the
            // draft.
            press.currentTarget.blur()
          }}
        />
      </div>
      <FontRow value={fontFamily} onChange={(fontFamily) => changeWords({ fontFamily })} />
      <SliderRow
        label={copy('Text size')}
        value={Math.round(words.fontSize ?? 42)}
        min={6}
        max={240}
        onChange={(fontSize, step) => changeWords({ fontSize: Math.round(fontSize) }, step)}
      />
      <SelectRow
        label={copy('Weight')}
        value={String(words.fontWeight ?? 400)}
        options={weights.map(({ value, label }) => ({ value, label: copy(label) }))}
        onChange={(fontWeight) => changeWords({ fontWeight })}
      />
      <EditorColorField
        label={copy('Text color')}
        value={color}
        fallback="#111827"
        onChange={(color, step) => changeWords({ color }, step)}
      />
      <StudioSegmentedControl
        aria-label={copy('Text alignment')}
        value={words.align ?? 'center'}
        options={alignments.map(({ value, label }) => ({ value, label: copy(label) }))}
        onChange={(align) => changeWords({ align })}
      />
      <SliderRow
        label={copy('Line spacing')}
        value={words.lineHeight ?? 1.25}
        min={0.8}
        max={3}
        step={0.05}
        onChange={(lineHeight, step) => changeWords({ lineHeight }, step)}
      />
      <ChipSwitch
        label={copy('Fit words to bubble')}
        isOn={autoFit}
        onSwitch={(autoFit) => changeWords({ autoFit })}
      />
    </BubbleSection>
  )
}
