import type { FormType } from '@/frontend/lib/making/generations/settings-snapshot'
import { allFields } from './all-fields'
import { type AnyStore, type FieldBlock, type FieldForm, type SettingField, told } from './generation-field'
import { subtitleOptions } from './subtitle-fields'

/** A studio places these beside the table. */
const placedApart: Partial<Record<FormType, FieldBlock<AnyStore>>> = {
  video: subtitleOptions as unknown as FieldBlock<AnyStore>,
}

export const listShownFields = (medium: FormType, settings: object, form: FieldForm) =>
  [...allFields[medium], ...[placedApart[medium] ?? []].flat()]
    .filter((block) => block.shows(settings, form))
    .flatMap((block) => block.fields)
    .filter((field): field is SettingField<AnyStore> => 'control' in field)
    .filter((field) => field.shows?.(settings, form) ?? true)

/**
 * The settings as their form shows them. A choice that another version has left behind isn't offered: the select
 * shows the first one, so that is what a person pays for and gets.
 */
export function withShownChoices<Settings extends object>(
  medium: FormType,
  settings: Settings,
  form: FieldForm,
): Settings {
  const replaced = listShownFields(medium, settings, form).flatMap(({ control }): [string, unknown][] => {
    if (control.kind !== 'choice' || !control.setting) return []
    const offered = told(control.options, settings, form).map(({ value }) => value)
    return offered.includes(Reflect.get(settings, control.setting)) ? [] : [[control.setting, offered[0]]]
  })
  return replaced.length > 0 ? { ...settings, ...Object.fromEntries(replaced) } : settings
}
