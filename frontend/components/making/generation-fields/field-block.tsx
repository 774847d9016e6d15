/*
 * Turns a block of field descriptions into headings, rows and inputs. Fields that don't apply to
 * the present settings are dropped first, and the rest are grouped into rows. A field that names
 * its own drawing goes to OwnField, while a setting gets its control together with label, hint and
 * error. Nothing is kept in state here: what shows follows from the store and form passed down.
 */
import { type ReactNode, useId } from 'react'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import {
  type AnyStore,
  type FieldBlock,
  type FieldForm,
  type GenerationField,
  type SettingField,
  told,
} from '@/frontend/lib/making/generation-fields/generation-field'
import { countSlots, readAddresses } from '@/frontend/lib/making/pick-targets/pick-target'
import { OwnField } from './own-field'
import { SettingControl } from './setting-control'
import { useFieldText } from './use-field-text'

interface Shared<Store extends AnyStore> {
  store: Store
  form: FieldForm
}

/** Draws one block of a field table as the present settings want it. */
export function FieldBlockView<Store extends AnyStore>({
  block,
  store,
  form,
}: Shared<Store> & { block: FieldBlock<Store> }) {
  const copy = useStudioCopy()
  const fieldText = useFieldText()
  const { settings } = store
  const hint = told(block.hint, settings, form)
  // A field without a shows rule stays. Filtering comes before grouping, so two flags with a
  // hidden field between them still share a frame.
  const fields = block.fields.filter(({ shows }) => shows?.(settings, form) ?? true)
  return (
    <>
      {(block.heading || hint) && (
        <div className="flex flex-col gap-1">
          {block.heading && <h4 className="text-ui-13 font-semibold">{copy(block.heading)}</h4>}
          {hint && <p className="text-ui-12 text-ink-2">{fieldText(hint)}</p>}
        </div>
      )}
      {standingTogether(fields).map((row) => {
        const drawn = row.map((field) => <FieldRow key={field.key} field={field} store={store} form={form} />)
        // The first field speaks for its row, since standingTogether puts fields together only if
        // their classes are equal. A row without a class gets no wrapper.
        const className = row[0] && sharedClass(row[0])
        return className ? (
          <div key={row[0]?.key} className={className}>
            {drawn}
          </div>
        ) : (
          drawn
        )
      })}
    </>
  )
}

/** Flags that follow each other share a frame, and two halves a line. */
function sharedClass<Store extends AnyStore>(field: GenerationField<Store>): string | undefined {
  // Fields that draw themselves have no control and so stand alone.
  if (!('control' in field)) return undefined
  if (field.control.kind === 'flag') return 'flex flex-col gap-3 rounded-surface border border-hairline p-3'
  return field.isHalf ? 'flex items-end gap-3 *:min-w-0 *:flex-1' : undefined
}

/**
 * Keeps the order and compares each field with the last row only. Flag, flag, text, half, half,
 * half becomes [flag, flag], [text], [half, half], [half], provided the text field isn't a half.
 */
function standingTogether<Store extends AnyStore>(fields: GenerationField<Store>[]) {
  const rows: GenerationField<Store>[][] = []
  for (const field of fields) {
    const last = rows.at(-1)
    const shared = sharedClass(field)
    // Halves stop at two to a row, while a run of plain flags may grow to any length.
    const isFull = 'isHalf' in field && field.isHalf && last?.length === 2
    if (last?.[0] && shared && sharedClass(last[0]) === shared && !isFull) last.push(field)
    else rows.push([field])
  }
  return rows
}

function FieldRow<Store extends AnyStore>({
  field,
  store,
  form,
}: Shared<Store> & { field: GenerationField<Store> }): ReactNode {
  // Calls no hooks itself, so the choice between the two components can change freely.
  return 'draws' in field ? (
    <OwnField name={field.draws} />
  ) : (
    <SettingRow field={field} store={store} form={form} />
  )
}

function SettingRow<Store extends AnyStore>({
  field,
  store,
  form,
}: Shared<Store> & { field: SettingField<Store> }) {
  const copy = useStudioCopy()
  const fieldText = useFieldText()
  const id = useId()
  const label = copy(told(field.label, store.settings, form))
  const hint = told(field.hint, store.settings, form)
  const { control } = field
  const drawn = (
    <SettingControl
      id={id}
      label={label}
      control={control}
      isRequired={field.isRequired}
      store={store}
      form={form}
    />
  )
  // Worked out from the store on each render, so the error shows from the start and goes once a
  // medium is there.
  const missing = missingMedium(field, store.settings)
  // A flag gets its label through SettingControl and its hint below, without a LabeledField, which
  // would show the label twice.
  if (control.kind === 'flag') {
    return (
      <div>
        {drawn}
        {hint && <p className="mt-0.5 ml-5.5 text-ui-12 text-ink-2">{fieldText(hint)}</p>}
      </div>
    )
  }
  // A switch or media control gets no htmlFor, so its label isn't tied to the id; other kinds are
  // tied to it.
  return (
    <LabeledField
      label={label}
      htmlFor={control.kind === 'switch' || control.kind === 'media' ? undefined : id}
      required={field.isRequired}
      description={hint && fieldText(hint)}
      error={missing && copy(missing)}
    >
      {drawn}
    </LabeledField>
  )
}

function missingMedium<Store extends AnyStore>(
  { control, isRequired }: SettingField<Store>,
  settings: Store['settings'],
): string | undefined {
  // Other kinds of control get no error here, even when they are required.
  if (!isRequired || control.kind !== 'media') return undefined
  if (readAddresses(control.target, settings).length > 0) return undefined
  // The number of slots may depend on the settings, and it decides the wording only: a single
  // medium is enough in both cases.
  const takesSeveral = countSlots(control.target, settings) > 1
  return takesSeveral ? text('At least one image is required') : text('This field is required')
}
