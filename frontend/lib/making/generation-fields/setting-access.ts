import type { Access, AnyStore, FieldForm } from './generation-field'

/** What a control shows. */
export function readSetting<Store extends AnyStore, Shown>(
  control: Access<Store, Shown, never>,
  { settings }: Store,
  form: FieldForm,
): Shown {
  return control.read ? control.read(settings, form) : Reflect.get(settings, control.setting)
}

export function writeSetting<Store extends AnyStore>(
  control: Access<Store, unknown, never>,
  { settings, actions }: Store,
  value: unknown,
) {
  if (control.write) control.write(actions, value as never, settings)
  else changeOf(actions)((current) => ({ ...current, [control.setting]: value }))
}

/** Every store can be changed as a whole, which the tables' type leaves open. */
const changeOf = (actions: object) =>
  (actions as { change: (edit: (settings: object) => object) => void }).change
