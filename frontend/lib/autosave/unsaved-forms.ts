import { markUnsaved } from './unsaved-work'

/**
 * What people have typed into forms and the service doesn't hold yet, by record. It outlives its page: whoever comes
 * back before the last save is done, or after it failed, finds every word.
 */
const unsavedForms = new Map<string, object>()

export const unsavedForm = (record: string): object | undefined => unsavedForms.get(record)

export function keepUnsavedForm(record: string, fields: object): void {
  forgetUnsavedForm(record)
  unsavedForms.set(record, fields)
  markUnsaved(fields, true)
}

/** What was typed since `stored` was sent is kept. */
export function forgetUnsavedForm(record: string, stored = unsavedForms.get(record)): void {
  if (!stored || unsavedForms.get(record) !== stored) return
  unsavedForms.delete(record)
  markUnsaved(stored, false)
}
