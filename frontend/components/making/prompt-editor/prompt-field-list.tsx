import {
  ComboboxField,
  DirectionNoteField,
  PromptTextField,
} from '@/frontend/components/making/prompt-fields/prompt-editor-fields'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PromptFields } from '@/frontend/lib/making/prompts/prompt-field'

export type TextKeys<Prompt> = {
  [Key in keyof Prompt]-?: NonNullable<Prompt[Key]> extends string ? Key : never
}[keyof Prompt]

interface PromptFieldListProps<Prompt extends object> {
  fields: PromptFields<Prompt>
  /** Those to show, in this order. */
  names: readonly TextKeys<Prompt>[]
  prompt: Prompt
  onChange: (prompt: Prompt) => void
}

/** The text fields of a prompt, as its table describes them. */
export function PromptFieldList<Prompt extends object>(props: PromptFieldListProps<Prompt>) {
  const { fields, names, prompt, onChange } = props
  const copy = useStudioCopy()
  return names.map((name) => {
    const { control, label, description, options, placeholder = '' } = fields[name]
    const field = {
      label: copy(label),
      description: description && copy(description),
      value: String(prompt[name] ?? ''),
      onChange: (words: string) => onChange({ ...prompt, [name]: words }),
    }
    const key = String(name)
    // Next to suggestions, an example is written as a prompt would say it: in English.
    if (options) return <ComboboxField key={key} {...field} options={options} placeholder={placeholder} />
    const Field = control === 'note' ? DirectionNoteField : PromptTextField
    return <Field key={key} {...field} placeholder={copy(placeholder)} />
  })
}
