/*
 * Shows one camera setting as a grid of picture cards, with a way to clear it and, if allowed, to
 * describe a value of one's own. The group holds no choice itself: value comes from the parent,
 * and cards, Clear and the custom line all report through the same onChange. A value that matches
 * no card is still shown, either by the custom line or as plain text, so it never goes unnoticed.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import type { PromptChoice } from '@/frontend/lib/making/prompts/choices'
import { cn } from '@/frontend/lib/styling/cn'
import { CameraChoicePreview } from './camera-choice-preview'
import type { CameraChoiceKind } from './camera-look'
import { ChoiceCard } from './choice-card'
import { CustomChoice, isCustomValue } from './custom-choice'

interface ChoiceCardGroupProps {
  /**
   * Decides what the previews demonstrate and how many columns the grid has.
   */
  kind: CameraChoiceKind
  label: string
  description: string
  /**
   * Values must be unique, since they serve as React keys, and a card is selected only when its
   * value equals the current one exactly, including case.
   */
  options: readonly PromptChoice[]
  /**
   * An empty string means that nothing is chosen, and it hides the Clear button.
   */
  value: string
  /**
   * Gets the full new value, or an empty string from Clear. Pressing the selected card reports the
   * same value again and doesn't take it back.
   */
  onChange: (value: string) => void
  /** Offers a line for values that no card shows. */
  allowCustom?: boolean
}

/** One setting of the camera, chosen by what it does to a picture. */
export function ChoiceCardGroup({
  kind,
  label,
  description,
  options,
  value,
  onChange,
  allowCustom = true,
}: ChoiceCardGroupProps) {
  const copy = useStudioCopy()
  // The label in the form that fits inside a sentence. In English "Focus" becomes "focus", which
  // gives "Describe a different focus".
  const name = labelWithinSentence(label, useLanguage().language)
  // These two kinds get four columns from the sm breakpoint up, the others three. Below it every
  // kind has two.
  const isNarrow = kind === 'aperture' || kind === 'iso'
  return (
    <section aria-label={label} className="flex flex-col gap-3">
      <header className="flex items-start justify-between gap-3">
        <div>
          <h4 className="text-ui-13 font-semibold">{label}</h4>
          <p className="text-ui-12 text-ink-2">{description}</p>
        </div>
        {value !== '' && (
          <StudioButton variant="ghost" size="sm" onClick={() => onChange('')}>
            {copy('Clear')}
          </StudioButton>
        )}
      </header>
      <div className={cn('grid grid-cols-2 gap-2', isNarrow ? 'sm:grid-cols-4' : 'sm:grid-cols-3')}>
        {options.map((option) => (
          <ChoiceCard
            key={option.value}
            choice={option}
            selected={option.value === value}
            preview={<CameraChoicePreview kind={kind} value={option.value} />}
            onClick={() => onChange(option.value)}
          />
        ))}
      </div>
      {allowCustom ? (
        <CustomChoice
          toggleLabel={copy('Describe a different {0}', name)}
          notice={copy('Selected {0}:', name)}
          label={copy('Custom {0}', name)}
          hidesLabel
          placeholder={copy('Describe {0}', name)}
          submitLabel={copy('Use {0}', name)}
          value={value}
          choices={options}
          onSubmit={onChange}
        />
      ) : (
        isCustomValue(value, options) && (
          <p className="text-ui-13">
            {copy('Selected {0}:', name)} {value}
          </p>
        )
      )}
    </section>
  )
}
