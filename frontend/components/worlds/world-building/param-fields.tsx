/*
 * Turns the rows of a form's table into controls. ParamFields goes through the fields: lists go to
 * a tag or colour input, and everything else goes by way of TextParam, which adds label and hint,
 * to TextControl, which picks a genre box, a select or a plain text box. All of them are
 * controlled by values, and each edit travels up as an object with the one key that changed.
 */
import { type ChangeEvent, type ReactNode, type SyntheticEvent, useId } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { OptionalSelect } from '@/frontend/components/ui/optional-select'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useSteadyCaret, type WrittenField } from '@/frontend/components/ui/use-steady-caret'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { listIn, textIn } from '@/frontend/lib/values/stored-values'
import { titleCaseWords } from '@/frontend/lib/values/title-case-words'
import type { FormField } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { ColorPaletteInput } from './color-palette-input'
import { GenreBox } from './genre-box'
import { LabeledParam } from './labeled-param'
import { TagListInput } from './tag-list-input'

type Values = Record<string, unknown>

interface ParamFieldsProps {
  fields: readonly FormField[]
  values: Values
  /** Under which name `values` hold a field. */
  nameOf: (field: string) => string
  /** Hears of what has changed alone. */
  onChange: (changes: Values) => void
}

/** The fields of one section, each drawn by what its row in the form's table says. */
export function ParamFields({ fields, values, nameOf, onChange }: ParamFieldsProps) {
  const copy = useStudioCopy()
  return (
    <div className="flex flex-col gap-3.5">
      {fields.map((field) => {
        // The key in values, which may differ from the field's own name; reading and writing both
        // go through it.
        const name = nameOf(field.field)
        const change = (value: string | string[]) => onChange({ [name]: value })
        // Such a field has no control here, though its row stays in the table.
        if (field.isOnlySuggested) return null
        if (field.class === 'list') {
          // Both inputs take the same props, so the choice between them is a matter of looks.
          const List = field.draws === 'colors' ? ColorPaletteInput : TagListInput
          return (
            <List
              key={name}
              compact
              label={copy(field.label)}
              placeholder={field.placeholder && copy(field.placeholder)}
              helperText={field.hint && copy(field.hint)}
              value={listIn(values[name])}
              onChange={change}
            />
          )
        }
        // A missing text becomes an empty one, which keeps the inputs controlled from the start.
        const value = textIn(values[name]) ?? ''
        // The choice "custom", in whatever case it is stored, opens a second input for the
        // person's own words. Those are saved under own.field, so the field itself goes on holding
        // "custom".
        const own = value.toLowerCase() === 'custom' ? field.ownLabel : undefined
        return (
          <TextParam key={name} field={field} value={value} onChange={change}>
            {own && (
              <Input
                type="text"
                aria-label={copy(own.placeholder)}
                placeholder={copy(own.placeholder)}
                value={textIn(values[nameOf(own.field)]) ?? ''}
                onChange={(event) => onChange({ [nameOf(own.field)]: event.target.value })}
                className="mt-1.5"
              />
            )}
          </TextParam>
        )
      })}
    </div>
  )
}

interface TextParamProps {
  field: FormField
  value: string
  onChange: (value: string) => void
  /**
   * Drawn between the control and the hint; here it is the input for a custom value, or nothing.
   */
  children: ReactNode
}

function TextParam({ field, value, onChange, children }: TextParamProps) {
  const copy = useStudioCopy()
  // Ties the label to the control, and stays unique when several sections are on the page.
  const id = useId()
  return (
    <LabeledParam id={id} label={copy(field.label)} hint={field.hint && copy(field.hint)}>
      <TextControl id={id} field={field} value={value} onChange={onChange} />
      {children}
    </LabeledParam>
  )
}

function TextControl({ id, field, value, onChange }: Omit<TextParamProps, 'children'> & { id: string }) {
  const copy = useStudioCopy()
  const placeholder = field.placeholder && copy(field.placeholder)
  // Asked before the options, so a genre field stays open to free text even if its row has some.
  if (field.draws === 'genre') {
    return <GenreBox id={id} placeholder={placeholder} genre={value} onChange={onChange} />
  }
  if (field.options) {
    // Only the stored value is lowered, so an option is found only if its own value is in lower
    // case. A stored "Female" matches the option "female", and the select is then given the
    // option's spelling. An empty value adds no further choice.
    const known = field.options.find((option) => option.value === value.toLowerCase())
    // What only another client offers is one choice more.
    const others = value && !known ? [{ value, label: titleCaseWords(value) }] : []
    return (
      <OptionalSelect
        id={id}
        options={[...field.options, ...others]}
        placeholder={placeholder}
        value={known?.value ?? value}
        onValueChange={onChange}
      />
    )
  }
  return <TextBox id={id} placeholder={placeholder} lines={field.lines} value={value} onChange={onChange} />
}

/**
 * The id and the placeholder go to the element unchanged, while lines decides which element it is.
 */
interface TextBoxProps extends Pick<TextParamProps, 'value' | 'onChange'> {
  id: string
  placeholder?: string
  lines?: number
}

/** Others may write in it at the same time. */
function TextBox({ lines, onChange, ...attributes }: TextBoxProps) {
  const followCaret = useSteadyCaret(attributes.value)
  // Shared by both elements below, hence handlers typed for either of them.
  const field = {
    ...attributes,
    onSelect: (event: SyntheticEvent<WrittenField>) => followCaret(event.currentTarget),
    onChange({ target }: ChangeEvent<WrittenField>) {
      // Comes before onChange, which can bring a new value and a new render.
      followCaret(target)
      onChange(target.value)
    },
  }
  // No lines, or zero, means a single line.
  if (!lines) return <Input type="text" {...field} />
  // Three lines give a least height of 4.5rem; the box then grows with its content up to its limit
  // and scrolls beyond that.
  return (
    <Textarea
      {...field}
      style={{ minHeight: `${lines + 1.5}rem` }}
      className="field-sizing-content max-h-60 resize-none"
    />
  )
}
