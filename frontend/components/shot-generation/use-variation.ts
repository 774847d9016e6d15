import { useState } from 'react'
import { forgetUnsavedForm, keepUnsavedForm, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'

const placeOf = (shotId: string) => `shot/${shotId}/variation`

/** What is wanted of a shot's next take alone. No record holds it, so it waits here until that take begins. */
export function useVariation(shotId: string) {
  const [written, setWritten] = useState<Record<string, string>>({})
  const kept = unsavedForm(placeOf(shotId)) as { words: string } | undefined
  const setVariation = (words: string, owner = shotId) => {
    if (words) keepUnsavedForm(placeOf(owner), { words })
    else forgetUnsavedForm(placeOf(owner))
    setWritten((now) => ({ ...now, [owner]: words }))
  }
  return { variation: written[shotId] ?? kept?.words ?? '', setVariation }
}
