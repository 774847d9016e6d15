/*
 * Draws the input for one setting, chosen by the kind of its control. The control brings the
 * functions: read takes the current value from the settings and the form, and write passes a new
 * one to the store's actions. No value is kept in this component; a change goes to the store and
 * comes back through read. Choices have a helper of their own, because their list works with an
 * option's place instead of its value.
 */
import { TargetInput } from '@/frontend/components/media-inputs/target-input'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { checkboxTheme } from '@/frontend/components/ui/checkbox-theme'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'
import { Input } from '@/frontend/components/ui/input'
import { NumberBox } from '@/frontend/components/ui/number-box'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { Textarea } from '@/frontend/components/ui/textarea'
import {
  type AnyStore,
  type ChoiceControl,
  type FieldForm,
  type SettingField,
  told,
} from '@/frontend/lib/generation-fields/generation-field'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useFieldText } from './use-field-text'

interface ControlProps<Store extends AnyStore, Control = SettingField<Store>['control']> {
  id: string
  label: string
  control: Control
  store: Store
  form: FieldForm
}

export function SettingControl<Store extends AnyStore>(props: ControlProps<Store>) {
  const { id, label, control, store, form } = props
  const { settings, actions } = store
  const copy = useStudioCopy()
  switch (control.kind) {
    case 'choice':
      // The narrowed control comes after the spread, since the one inside props still has the wide
      // type.
      return <ChoiceSelect {...props} control={control} />
    case 'number':
      return (
        <NumberBox
          id={id}
          aria-label={control.name && copy(control.name)}
          placeholder={control.placeholder && copy(control.placeholder)}
          value={control.read(settings, form)}
          onType={(typed) => control.write(actions, typed, settings)}
        />
      )
    // The upper end is worked out from the settings and the form on each render, so it can move
    // with other settings, while min and step are plain values of the control.
    case 'slider':
      return (
        <GenerationSlider
          id={id}
          aria-label={label}
          min={control.min}
          max={told(control.max, settings, form)}
          step={control.step}
          suffix={control.suffix}
          value={control.read(settings, form)}
          onChange={(value) => control.write(actions, value, settings)}
        />
      )
    // Both kinds are drawn as the same checkbox. The control's own label is translated and
    // preferred; without one, the field's label stands beside the box as it was passed in.
    case 'switch':
    case 'flag':
      return (
        <label className={checkboxTheme.container()}>
          <CheckboxInput
            id={id}
            checked={control.read(settings, form)}
            onChange={(event) => control.write(actions, event.target.checked, settings)}
          />
          <span className={checkboxTheme.label()}>{control.label ? copy(control.label) : label}</span>
        </label>
      )
    case 'media':
      return <TargetInput target={control.target} store={asMediaStore(store)} size={control.size ?? 'lg'} />
    case 'words': {
      // Capitalized because JSX would take a lowercase name for an HTML tag.
      const Box = control.isLong ? Textarea : Input
      return (
        <Box
          id={id}
          autoComplete="off"
          placeholder={control.placeholder && copy(control.placeholder)}
          value={control.read(settings, form)}
          onChange={(event: { target: { value: string } }) =>
            control.write(actions, event.target.value, settings)
          }
        />
      )
    }
  }
}

/** Every store can be changed as a whole, which the tables' type leaves open. */
const asMediaStore = <Store extends AnyStore>(store: Store) =>
  store as unknown as Parameters<typeof TargetInput<Store['settings']>>[0]['store']

/**
 * Options, note and lock are worked out anew from the settings and the form on each render, so a
 * change in another field can alter all three.
 */
function ChoiceSelect<Store extends AnyStore>({
  id,
  control,
  store,
  form,
}: ControlProps<Store, ChoiceControl<Store>>) {
  const { settings, actions } = store
  const copy = useStudioCopy()
  const fieldText = useFieldText()
  const options = told(control.options, settings, form)
  const chosen = control.read(settings, form)
  const note = told(control.note, settings, form)
  // Options may stand for an empty text or for no value, which the list wouldn't take: it gets their places.
  const place = Math.max(
    0,
    options.findIndex(({ value }) => value === chosen),
  )
  // With the options '', 'a' and 'b' and 'b' chosen, the list holds '2'; picking '0' writes
  // options[0].value, the empty text. A chosen value that isn't among the options gives -1, which
  // becomes 0: the first option is shown, but nothing is written until someone picks.
  return (
    <>
      <Select
        value={String(place)}
        disabled={control.isLocked?.(settings, form)}
        onValueChange={(next) => control.write(actions, options[Number(next)]?.value as never, settings)}
      >
        <SelectTrigger id={id}>
          <SelectValue />
        </SelectTrigger>
        <SelectContent>
          {options.map(({ value, label, detail, isName }, index) => (
            <SelectItem key={String(value)} value={String(index)}>
              {isName ? label : copy(label)}
              {detail && <span className="text-ink-2"> {detail}</span>}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
      {note && <p className="mt-1 text-ui-12 text-ink-2">{fieldText(note)}</p>}
    </>
  )
}
