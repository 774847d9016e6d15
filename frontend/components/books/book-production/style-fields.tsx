/*
 * Holds the labelled select and colour inputs for a book's design, and works out the page sizes to
 * choose from. The fields keep no value of their own; they show what they are given and report
 * each change as a string.
 */
import { useId } from 'react'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { OptionalSelect } from '@/frontend/components/ui/optional-select'
import { getPagePreset } from '@/frontend/lib/books/pages/page-presets'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { BookDesign } from '@/frontend/lib/records/book-design'

interface DesignSelectFieldProps {
  label: string
  value: string
  options: readonly { value: string; label: string }[]
  disabled?: boolean
  onChange: (value: string) => void
}

export function DesignSelectField({ label, onChange, ...select }: DesignSelectFieldProps) {
  // Ties the label to the select, and stays unique when several fields stand on one screen.
  const id = useId()
  return (
    <LabeledField label={label} htmlFor={id}>
      <OptionalSelect id={id} allowUnset={false} onValueChange={onChange} {...select} />
    </LabeledField>
  )
}

/** The page sizes that are offered, and the present one, which another format of book or another client may have chosen. */
export function pageSizesFor(
  { pagePresetId }: BookDesign,
  offered: readonly { value: string; label: string }[],
) {
  // Without its own entry the present size would have no option to show in the select. If it is
  // offered, the list is returned as it is; otherwise a new list is made with the present size at
  // the end, and the given one isn't changed.
  const isOffered = offered.some(({ value }) => value === pagePresetId)
  return isOffered ? offered : [...offered, { value: pagePresetId, label: getPagePreset(pagePresetId).label }]
}

interface DesignColorFieldProps {
  label: string
  value: string
  disabled?: boolean
  onChange: (value: string) => void
}

/**
 * The label encloses the input, so no id is needed. The value is put in lower case because that is
 * the form in which a colour input holds it: #FFAA00 becomes #ffaa00.
 */
export function DesignColorField({ label, value, disabled, onChange }: DesignColorFieldProps) {
  const copy = useStudioCopy()
  return (
    <label className="flex items-center gap-2 text-ui-13">
      <input
        type="color"
        aria-label={copy('{0} color', label)}
        value={value.toLowerCase()}
        disabled={disabled}
        onChange={({ target }) => onChange(target.value)}
        className="size-9 cursor-pointer rounded-control bg-ink/8 p-1 disabled:opacity-50"
      />
      {label}
    </label>
  )
}
