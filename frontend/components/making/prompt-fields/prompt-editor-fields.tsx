/*
 * Three controlled fields for writing a prompt: one with suggestions, one with a single line and
 * one with several lines. Each makes an id, hands it to `LabeledField` for the label and
 * description, and gives the same id to its own control. `describedBy` links the control to the
 * description. The text itself is held by the caller: it comes in as `value` and every change goes
 * out through `onChange`.
 */
import { useId, type ReactNode } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { Textarea } from '@/frontend/components/ui/textarea'
import { cn } from '@/frontend/lib/styling/cn'
import { Combobox } from './combobox'

/** Labels, descriptions and placeholders come in the person's language; values stay as they are. */
interface FieldProps {
  label: string
  description?: string
  value: string
  /**
   * Receives the text itself, not the event; the fields unwrap `event.target.value`.
   */
  onChange: (text: string) => void
  placeholder?: string
}

/**
 * Draws the label and description above whatever control is passed as `children`. That control
 * must carry the same `id`, or a click on the label won't reach it.
 */
function LabeledField({
  id,
  label,
  description,
  isSmall = false,
  className,
  children,
}: {
  id: string
  label: string
  description?: string
  /**
   * Makes the label smaller; the description and the control are not affected.
   */
  isSmall?: boolean
  className?: string
  children: ReactNode
}) {
  return (
    <div className={cn('flex min-w-0 flex-col gap-2', className)}>
      <div className="flex flex-col gap-0.5">
        <label htmlFor={id} className={cn('font-medium text-ink', isSmall ? 'text-ui-12' : 'text-ui-13')}>
          {label}
        </label>
        {description && (
          <p id={`${id}-description`} className="text-ui-12 text-ink-2">
            {description}
          </p>
        )}
      </div>
      {children}
    </div>
  )
}

/**
 * Has to build the same id as the paragraph in `LabeledField`. A missing or empty description
 * gives undefined, under the same condition that leaves the paragraph out, so the control never
 * refers to an element that isn't there.
 */
const describedBy = (id: string, description?: string) => (description ? `${id}-description` : undefined)

/** Free text with suggestions. */
export function ComboboxField({
  label,
  description,
  value,
  onChange,
  options,
  placeholder,
}: FieldProps & { options: readonly string[] }) {
  // Unique for each field drawn, so the same field can stand on a page several times without
  // labels pointing at the wrong control.
  const id = useId()
  return (
    <LabeledField id={id} label={label} description={description}>
      <Combobox
        id={id}
        aria-describedby={describedBy(id, description)}
        options={options}
        value={value}
        placeholder={placeholder}
        onChange={(event) => onChange(event.target.value)}
      />
    </LabeledField>
  )
}

/** One line of free text. */
export function PromptTextField({ label, description, value, onChange, placeholder }: FieldProps) {
  const id = useId()
  return (
    <LabeledField id={id} label={label} description={description}>
      <Input
        id={id}
        type="text"
        aria-describedby={describedBy(id, description)}
        value={value}
        placeholder={placeholder}
        onChange={(event) => onChange(event.target.value)}
      />
    </LabeledField>
  )
}

/** A few lines for the finer points of a shot. */
export function DirectionNoteField({
  label,
  description,
  value,
  onChange,
  placeholder,
  className,
}: FieldProps & { className?: string }) {
  // `className` goes to the wrapper around label and control, for placing the field in a layout;
  // the text area keeps its own classes.
  const id = useId()
  return (
    <LabeledField id={id} label={label} description={description} isSmall className={className}>
      <Textarea
        id={id}
        aria-describedby={describedBy(id, description)}
        value={value}
        placeholder={placeholder}
        onChange={(event) => onChange(event.target.value)}
        className="min-h-16 resize-y"
      />
    </LabeledField>
  )
}
