import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { exchange } from '@/frontend/lib/api/exchange'
import type { NsfwCheckResult } from '@/frontend/lib/making/generations/generation-context'

/** How long a text has to rest before it is checked. */
const restingTime = 1200

interface PromptSafetyOptions {
  text: string
  /** Whether a text is checked without being asked. */
  autoCheck?: boolean
  onNSFWDetected?: (warning: NsfwCheckResult) => void
  onNSFWSafe?: () => void
}

/** Asks the service whether models may refuse a text. `verdict` is missing until it has answered for this very text. */
export function usePromptSafety({ text, autoCheck = true, onNSFWDetected, onNSFWSafe }: PromptSafetyOptions) {
  const words = text.trim()
  const [checked, setChecked] = useState<{ words: string; result: NsfwCheckResult }>()
  const [isChecking, setChecking] = useState(false)
  /** A new object each time, so that a failed check can be asked for again. */
  const [asked, setAsked] = useState<{ words: string }>()
  const hadWords = useRef(false)

  const tell = (result: NsfwCheckResult) => (result.is_nsfw ? onNSFWDetected?.(result) : onNSFWSafe?.())
  const check = useEffectEvent(async (words: string, signal: AbortSignal) => {
    setChecking(true)
    try {
      const answer = await exchange('/api/nsfw/check', { method: 'POST', body: { text: words }, signal })
      if (!answer.ok) throw new Error(answer.statusText)
      const result = (await answer.json()) as NsfwCheckResult
      setChecked({ words, result })
      tell(result)
    } catch (error) {
      // A text whose check failed stays without a verdict, and is checked when it comes up again.
      if (!signal.aborted) console.error('Error checking NSFW:', error)
    }
    if (!signal.aborted) setChecking(false)
  })
  const tellWhatIsKnown = useEffectEvent((words: string) => {
    if (!words && hadWords.current) onNSFWSafe?.()
    if (words && checked?.words === words) tell(checked.result)
    hadWords.current = words !== ''
    return !words || checked?.words === words
  })

  useEffect(() => {
    const isAsked = asked?.words === words
    if (tellWhatIsKnown(words) || !(autoCheck || isAsked)) return undefined
    const stop = new AbortController()
    const resting = setTimeout(() => void check(words, stop.signal), isAsked ? 0 : restingTime)
    return () => {
      clearTimeout(resting)
      stop.abort()
      setChecking(false)
    }
  }, [words, asked, autoCheck])

  return {
    isChecking,
    verdict: words && checked?.words === words ? checked.result : undefined,
    check: () => setAsked({ words }),
  }
}
