/*
 * Offers models as a group of radio cards and reports which one is picked. It holds no state: the
 * card whose value equals the given one is checked, and a click only calls onChange, so the mark
 * moves once the caller passes the new value back. The native inputs are hidden from sight but
 * stay in the page, which keeps arrow keys and screen readers working.
 */
import { Badge } from '@/frontend/components/ui/badge'
import { pressableCardClass } from '@/frontend/components/ui/card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

export interface ModelChoice {
  /**
   * Serves as React key and as radio value, so it must be unique within one list.
   */
  value: string
  /**
   * Shown as it is, while the detail goes through copy first.
   */
  label: string
  latest?: boolean
  /** What the model is good at. English, marked with `text`. */
  detail?: string
}

export function ModelChoiceCards({
  name,
  value,
  onChange,
  choices,
  label,
}: {
  /** What the radio group is called, where there are several. */
  label?: string
  /** Of the radio group. */
  name: string
  /**
   * A value that matches none of the choices leaves the whole group unchecked.
   */
  value: string
  onChange: (value: string) => void
  choices: readonly ModelChoice[]
}) {
  const copy = useStudioCopy()
  return (
    <fieldset className="grid grid-cols-1 gap-2 sm:grid-cols-2">
      <legend className="sr-only">{label ?? copy('Choose a model')}</legend>
      {choices.map(({ value: model, label, latest, detail }) => (
        <label
          key={model}
          className={cn(
            pressableCardClass,
            'relative flex cursor-pointer flex-col gap-1 px-3 py-2.5 has-checked:chosen has-focus-visible:outline-2 has-focus-visible:outline-offset-6 has-focus-visible:outline-ravo',
          )}
        >
          <input
            type="radio"
            name={name}
            value={model}
            checked={model === value}
            onChange={() => onChange(model)}
            className="peer sr-only"
          />
          <span className="flex min-h-5 flex-wrap items-center gap-2 text-ui-13 font-semibold">
            {label}
            {latest && <Badge variant="secondary">{copy('Latest')}</Badge>}
            {model === value && (
              <span className="ml-auto text-ui-12 font-medium text-ink-2">✓ {copy('Selected')}</span>
            )}
          </span>
          {detail && <span className="text-ui-12 text-ink-2">{copy(detail)}</span>}
        </label>
      ))}
    </fieldset>
  )
}
