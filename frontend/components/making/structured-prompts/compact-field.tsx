import { useId, type ChangeEvent } from 'react'
import { Combobox } from '@/frontend/components/making/prompt-fields/combobox'
import {
  PROMPT_FIELD_LABEL_CLASS,
  PROMPT_FIELD_STACK_CLASS,
  PROMPT_INPUT_CLASS,
} from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { noBackgroundShortcuts } from '@/frontend/components/ui/background-shortcuts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Fields that belong together, in a light frame. */
export const PROMPT_SUBEDITOR_BOX_CLASS = 'grid gap-3 rounded-control border border-hairline p-3'

/** A line, as high as a select. */
export const compactLineClass = `${PROMPT_INPUT_CLASS} h-9 text-ellipsis`

export const PROMPT_SUBJECT_CARD_CLASS = 'rounded-control border border-hairline p-3'

interface CompactFieldProps {
  label: string
  value?: string
  placeholder?: string
  /** Suggestions; any other text is taken as well. */
  options?: readonly string[]
  onChange: (event: ChangeEvent<HTMLInputElement>) => void
  /** Tell a handler that several fields share which of them has changed. */
  'data-index'?: number
  'data-field'?: string
}

/** A small label over one line of a prompt. */
export function CompactField({
  label,
  value = '',
  placeholder = '',
  options,
  ...attributes
}: CompactFieldProps) {
  const copy = useStudioCopy()
  const id = useId()
  const field = { id, value, placeholder: copy(placeholder), className: compactLineClass, ...attributes }
  return (
    <div className={PROMPT_FIELD_STACK_CLASS}>
      <label htmlFor={id} className={PROMPT_FIELD_LABEL_CLASS}>
        {copy(label)}
      </label>
      {options ? <Combobox options={options} {...field} /> : <input {...field} {...noBackgroundShortcuts} />}
    </div>
  )
}
