import { useRef, useState } from 'react'
import { forgetUnsavedForm, keepDraft, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import { type StoryboardAddress, wordsOfShot } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'

/** What is wanted of a shot's next take alone. No record holds it, so it waits here until that take begins. */
export function useVariation(storyboard: StoryboardAddress, shot: Shot) {
  const shotId = shot.id
  const place = wordsOfShot(storyboard, shot, 'variation')
  const keptWords = () => (unsavedForm(place) as { words: string } | undefined)?.words ?? ''
  const [written, setWritten] = useState<Record<string, string>>({})
  const spent = useRef(new Map<string, string>())
  const variation = written[shotId] ?? keptWords()
  const setVariation = (words: string) => {
    if (words) keepDraft(place, { words })
    else forgetUnsavedForm(place)
    setWritten((now) => ({ ...now, [shotId]: words }))
  }
  return {
    variation,
    setVariation,
    /** A take began with these words. What was written since then is for the one after. */
    spendVariation: (words: string) => {
      spent.current.set(shotId, words)
      if (keptWords() === words) setVariation('')
    },
    /** That take failed: the next attempt is to show the same. */
    returnVariation: () => {
      const words = spent.current.get(shotId)
      spent.current.delete(shotId)
      if (words && !variation) setVariation(words)
    },
  }
}
