/*
 * Form fields for choosing: from a list, from a row of segments, or by a checkbox. None of them
 * keeps the choice; the value comes in as a prop and a change goes out through onChange, so a
 * caller that ignores the call leaves the field as it was. The first two take their label and hint
 * from FactoryField, while the checkbox lays out its own label beside the box.
 */
import { useId } from 'react'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { checkboxTheme } from '@/frontend/components/ui/checkbox-theme'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { StudioSegmentedControl } from '@/frontend/components/ui/segmented-control'
import { FactoryField } from './factory-field'

interface ChoiceFieldProps<Value extends string> {
  label: string
  hint?: string
  value: Value
  options: readonly { value: Value; label: string }[]
  onChange: (value: Value) => void
}

export function FactorySelectField<Value extends string>({
  label,
  hint,
  ...select
}: ChoiceFieldProps<Value> & { placeholder?: string }) {
  // Ties the label to the select, so pressing the label reaches the control. A generated id keeps
  // several fields on one screen apart.
  const id = useId()
  return (
    <FactoryField label={label} hint={hint} htmlFor={id}>
      <PlainSelect id={id} {...select} />
    </FactoryField>
  )
}

interface SegmentedFieldProps<Value extends string> extends ChoiceFieldProps<Value> {
  /** The title tells what a choice means before it is made. */
  options: readonly { value: Value; label: string; title?: string }[]
}

/** For few choices with short names. */
export function SegmentedField<Value extends string>({ label, hint, ...choice }: SegmentedFieldProps<Value>) {
  // No htmlFor is given here, so the control gets its name through aria-label instead.
  return (
    <FactoryField label={label} hint={hint}>
      <StudioSegmentedControl aria-label={label} size="md" {...choice} />
    </FactoryField>
  )
}

interface CheckboxFieldProps {
  /**
   * Must be unique in the document: the label points to it, and the description's id is derived
   * from it, as 'draft' gives 'draft-description'.
   */
  id: string
  label: string
  description?: string
  checked: boolean
  disabled?: boolean
  onChange: (checked: boolean) => void
}

export function CheckboxField({ id, label, description, checked, disabled, onChange }: CheckboxFieldProps) {
  // The box refers to the description only where there is one, so it doesn't point to an element
  // that isn't rendered.
  return (
    <div>
      <div className={checkboxTheme.container()}>
        <CheckboxInput
          id={id}
          checked={checked}
          disabled={disabled}
          aria-describedby={description ? `${id}-description` : undefined}
          onChange={(event) => onChange(event.target.checked)}
        />
        <label htmlFor={id} className={checkboxTheme.label()}>
          {label}
        </label>
      </div>
      {description && (
        <p id={`${id}-description`} className="mt-0.5 pl-5.5 text-ui-12 text-ink-2">
          {description}
        </p>
      )}
    </div>
  )
}
