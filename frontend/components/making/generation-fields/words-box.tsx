/*
 * Draws a text setting as a single line or a larger box, with a counter below if the control asks
 * for one. The text lives in the store: each change is handed to `writeSetting` as typed, and the
 * next render reads it back.
 */
import { Input } from '@/frontend/components/ui/input'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  type AnyStore,
  told,
  type WordsControl,
} from '@/frontend/lib/making/generation-fields/generation-field'
import { readSetting, writeSetting } from '@/frontend/lib/making/generation-fields/setting-access'
import { cn } from '@/frontend/lib/styling/cn'
import type { ControlProps } from './control-props'

/** A required text is outlined for as long as it is missing. */
export function WordsBox<Store extends AnyStore>({
  id,
  control,
  isRequired = false,
  store,
  form,
}: ControlProps<Store, WordsControl<Store>>) {
  const { settings } = store
  const copy = useStudioCopy()
  const Box = control.isLong ? Textarea : Input
  // Only the outline looks at the trimmed text. Three spaces count as 3 in the counter, yet a
  // required text made of them is still outlined as missing.
  const text = readSetting(control, store, form)
  // Worked out once per render, so that the box and the counter go by the same limit.
  const maxLength = told(control.maxLength, settings, form)
  return (
    <>
      <Box
        id={id}
        autoComplete="off"
        aria-label={control.name && copy(control.name)}
        placeholder={control.placeholder && copy(control.placeholder)}
        required={isRequired}
        maxLength={maxLength}
        value={text}
        onChange={(event: { target: { value: string } }) => writeSetting(control, store, event.target.value)}
        className={cn(isRequired && text.trim() === '' && 'inset-ring-fault focus:inset-ring-fault')}
      />
      {control.counter && (
        <p className="mt-1 text-right text-ui-12 text-ink-2 tabular-nums">
          {copy(control.counter, String(text.length), String(maxLength))}
        </p>
      )}
    </>
  )
}
