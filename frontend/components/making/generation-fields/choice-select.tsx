/*
 * Draws a list of options for one setting and writes the chosen one back to the store. Options,
 * note and lock are worked out from the present settings and form on each render, so a change
 * elsewhere in the form can alter them. The list itself deals in positions, which are turned into
 * values on the way in and back again on the way out.
 */
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  type AnyStore,
  type ChoiceControl,
  told,
} from '@/frontend/lib/making/generation-fields/generation-field'
import { readSetting, writeSetting } from '@/frontend/lib/making/generation-fields/setting-access'
import type { ControlProps } from './control-props'
import { useFieldText } from './use-field-text'

export function ChoiceSelect<Store extends AnyStore>({
  id,
  control,
  store,
  form,
}: ControlProps<Store, ChoiceControl<Store>>) {
  const { settings } = store
  const copy = useStudioCopy()
  const fieldText = useFieldText()
  const options = told(control.options, settings, form)
  const chosen = readSetting(control, store, form)
  const note = told(control.note, settings, form)
  // Options may stand for an empty text or for no value, which the list wouldn't take: it gets their places.
  const place = options.findIndex(({ value }) => value === chosen)
  // With the values '' and 'a' and 'a' chosen, place is 1 and the list gets "1"; picking "0"
  // writes ''. A chosen value that isn't among the options gives -1: the placeholder shows if
  // there is one, otherwise the first option, without writing it to the store.
  return (
    <>
      <Select
        value={place < 0 && control.placeholder ? '' : String(Math.max(0, place))}
        disabled={control.isLocked?.(settings, form)}
        onValueChange={(next) => writeSetting(control, store, options[Number(next)]?.value)}
      >
        <SelectTrigger id={id}>
          <SelectValue placeholder={control.placeholder && copy(control.placeholder)} />
        </SelectTrigger>
        <SelectContent>
          {options.map(({ value, label, detail, isName }, index) => (
            <SelectItem key={String(value)} value={String(index)}>
              {isName ? label : fieldText(label)}
              {detail && <span className="text-ink-2"> {detail}</span>}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
      {note && <p className="mt-1 text-ui-12 text-ink-2">{fieldText(note)}</p>}
    </>
  )
}
