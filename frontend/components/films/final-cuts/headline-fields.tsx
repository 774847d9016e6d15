/*
 * Edits the text of a thumbnail and its look: font, size, weight, slant and colour. Nothing is
 * stored here; each control shows a value from the headline it is given and reports only the field
 * that changed, so the caller has to merge the change and pass the result back. The colour row is
 * a component of its own with the same props, because it must work out whether the current colour
 * is one of the presets.
 */
import { Bold, Italic } from 'lucide-react'
import { useId } from 'react'
import { ChipButton, FilterChip } from '@/frontend/components/ui/chip'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { Textarea } from '@/frontend/components/ui/textarea'
import type { ThumbnailHeadline } from '@/frontend/lib/films/sharing/thumbnail-headline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'
import { DISPLAY_FONT_OPTIONS } from '@/frontend/lib/styling/display-font-options'

/**
 * The values are lower case because TextColor compares them with the lower-cased current colour; a
 * preset written as #FFD76A would never be shown as chosen. Six hex digits also suit the native
 * colour input, which takes its value in that form.
 */
const colors = [
  { value: '#ffffff', label: text('White text') },
  { value: '#111111', label: text('Black text') },
  { value: '#ffd76a', label: text('Gold text') },
  { value: '#8bb9ff', label: text('Blue text') },
  { value: '#ff8b91', label: text('Coral text') },
]

interface HeadlineFieldsProps {
  headline: ThumbnailHeadline
  /**
   * Gets only what changed: typing sends { content }, and a click on Bold while it is off sends {
   * bold: true }. Replacing the whole headline with this would lose the other fields.
   */
  onChange: (changes: Partial<ThumbnailHeadline>) => void
}

/** What stands on a thumbnail, and how it looks. */
export function HeadlineFields({ headline, onChange }: HeadlineFieldsProps) {
  const copy = useStudioCopy()
  // Ties the label to the text area. A generated id stays unique even if these fields are on the
  // page twice.
  const textId = useId()
  return (
    <>
      <LabeledField label={copy('Text')} htmlFor={textId}>
        <Textarea
          id={textId}
          rows={2}
          value={headline.content}
          placeholder={copy('Add a short headline')}
          onChange={({ target }) => onChange({ content: target.value })}
          className="min-h-0 resize-none"
        />
      </LabeledField>
      <LabeledField label={copy('Font')}>
        <PlainSelect
          aria-label={copy('Headline font')}
          value={headline.fontFamily}
          options={DISPLAY_FONT_OPTIONS.map(({ label, value }) => ({
            value,
            label: <span style={{ fontFamily: value }}>{label}</span>,
          }))}
          onChange={(fontFamily) => onChange({ fontFamily })}
        />
      </LabeledField>
      <LabeledField label={copy('Size')}>
        <GenerationSlider
          aria-label={copy('Size')}
          min={16}
          max={128}
          step={1}
          suffix="px"
          value={headline.fontSize}
          onChange={(fontSize) => onChange({ fontSize })}
        />
      </LabeledField>
      <div className="flex gap-2">
        <FilterChip
          active={headline.bold}
          icon={<Bold aria-hidden />}
          label={copy('Bold')}
          onClick={() => onChange({ bold: !headline.bold })}
        />
        <FilterChip
          active={headline.italic}
          icon={<Italic aria-hidden />}
          label={copy('Italic')}
          onClick={() => onChange({ italic: !headline.italic })}
        />
      </div>
      <TextColor headline={headline} onChange={onChange} />
    </>
  )
}

/**
 * Offers the presets as round buttons and lets any other colour through the browser's own picker.
 * That input lies invisible on top of the Custom chip and takes the clicks and the focus, so the
 * chip is only a picture: it is out of the tab order and hidden from screen readers.
 */
function TextColor({ headline, onChange }: HeadlineFieldsProps) {
  const copy = useStudioCopy()
  // Hex colours mean the same in either case, so #FFD76A has to match the preset #ffd76a.
  const current = headline.color.toLowerCase()
  // True when no preset matches: #123456 selects the Custom chip, while #111111 marks the black
  // button instead. So exactly one of the six choices looks selected.
  const isCustom = colors.every(({ value }) => value !== current)
  return (
    <LabeledField label={copy('Text color')}>
      <div className="flex items-center gap-2">
        {colors.map(({ value, label }) => (
          <button
            key={value}
            type="button"
            aria-label={copy(label)}
            aria-pressed={value === current}
            onClick={() => onChange({ color: value })}
            style={{ backgroundColor: value }}
            className={cn('size-7 rounded-full inset-ring inset-ring-ink/25', value === current && 'chosen')}
          />
        ))}
        <span className="relative ml-1">
          <ChipButton label={copy('Custom')} selected={isCustom} tabIndex={-1} aria-hidden />
          <input
            type="color"
            aria-label={copy('Custom text color')}
            value={headline.color}
            onChange={({ target }) => onChange({ color: target.value })}
            className="absolute inset-0 size-full cursor-pointer opacity-0"
          />
        </span>
      </div>
    </LabeledField>
  )
}
