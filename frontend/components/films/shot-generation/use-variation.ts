import { useRef, useState } from 'react'
import { forgetUnsavedForm, keepDraft, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import { type StoryboardAddress, wordsOfShot } from '@/frontend/lib/films/shots/direct-shot-addresses'

/** What is wanted of a shot's next take alone. No record holds it, so it waits here until that take begins. */
export function useVariation(storyboard: StoryboardAddress, shotId: string) {
  const placeOf = (id: string) => wordsOfShot(storyboard, id, 'variation')
  const keptWords = (id: string) => (unsavedForm(placeOf(id)) as { words: string } | undefined)?.words ?? ''
  const [written, setWritten] = useState<Record<string, string>>({})
  const spent = useRef(new Map<string, string>())
  const variation = written[shotId] ?? keptWords(shotId)
  const setVariation = (words: string, owner = shotId) => {
    if (words) keepDraft(placeOf(owner), { words })
    else forgetUnsavedForm(placeOf(owner))
    setWritten((now) => ({ ...now, [owner]: words }))
  }
  return {
    variation,
    setVariation,
    /** A take began with these words. What was written since then is for the one after. */
    spendVariation: (words: string) => {
      spent.current.set(shotId, words)
      if (keptWords(shotId) === words) setVariation('')
    },
    /** That take failed: the next attempt is to show the same. */
    returnVariation: () => {
      const words = spent.current.get(shotId)
      spent.current.delete(shotId)
      if (words && !variation) setVariation(words)
    },
  }
}
