/*
 * Lists where two versions of a form differ, one row per field with its label and both values as
 * people see them. Every field of the kind's sections is looked up in both states, and equal rows
 * are dropped at the end. The lore is left out, since joining never asks about it.
 */
import type { Joined } from '@/frontend/lib/autosave/join-changes'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { recordIn } from '@/frontend/lib/values/stored-values'
import { entityForms } from './all-forms'
import type { FormField, FormKind } from './entity-form'
import { stateName } from './entity-params-state'
import type { FormValue } from './form-value'
import { shownValue } from './suggestions'

/** The name and the details of which two forms say different things, in the words of the form. */
export function differencesOf(kind: FormKind, { own, theirs }: Joined<FormValue>, copy: StudioCopy) {
  const details = entityForms[kind].sections.flatMap(({ record, fields }) =>
    (fields as readonly FormField[]).flatMap((field) => {
      const say = ({ paramsState }: FormValue, name: string) => {
        const state = recordIn(paramsState)
        // Only top-level names are in camel case: custom_category is read as customCategory, but
        // form_factor within visual_identity as visualIdentity.form_factor.
        const value = record ? recordIn(state[stateName(record)])[name] : state[stateName(name)]
        return shownValue(field, (value ?? '') as string | string[], copy)
      }
      const label = copy(field.label)
      const names = [field.field, ...(field.ownLabel ? [field.ownLabel.field] : [])]
      return names.map((name) => ({ label, own: say(own, name), theirs: say(theirs, name) }))
    }),
  )
  return [{ label: copy('Name'), own: own.name, theirs: theirs.name }, ...details].filter(
    (detail) => detail.own !== detail.theirs,
  )
}
