import { useEffect, useId, useSyncExternalStore } from 'react'
import {
  forgetUnsavedForm,
  keepDraft,
  keepUnsavedForm,
  unsavedForm,
  watchUnsavedForms,
} from './unsaved-forms'

/**
 * Words that no record holds yet. The window asks before it closes, and whoever comes back to their page finds them
 * again. Without a key, they go with the page.
 */
export function useKeptWords<Words extends object>(key: string | undefined) {
  const ownKey = useId()
  const place = key ?? ownKey
  const words = useSyncExternalStore(watchUnsavedForms, () => unsavedForm(place) as Words | undefined)
  useEffect(() => (key ? undefined : () => forgetUnsavedForm(ownKey)), [key, ownKey])
  const keep = (next: Words | undefined) => {
    if (!next) forgetUnsavedForm(place)
    else if (key) keepDraft(place, next)
    else keepUnsavedForm(place, next)
  }
  return [words, keep] as const
}
