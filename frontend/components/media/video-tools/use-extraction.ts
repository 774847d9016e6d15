import { useRef, useState } from 'react'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Runs what a dialog takes out of a video, and keeps why it failed. */
export function useExtraction(failureText: string) {
  const copy = useStudioCopy()
  const button = useRef<HTMLButtonElement>(null)
  const [isRunning, setRunning] = useState(false)
  const [error, setError] = useState('')

  const run = async (extract: () => Promise<void>, close: () => void) => {
    setRunning(true)
    setError('')
    try {
      await extract()
      // Closed by hand meanwhile, it must not close the next one.
      if (button.current) close()
    } catch (failure) {
      console.error(`${failureText}:`, failure)
      setError(`${copy(failureText)}: ${copy(humanizeError(failure, 'Unknown error'))}`)
    }
    setRunning(false)
  }
  const dismissError = () => {
    setError('')
    button.current?.focus()
  }
  return { button, isRunning, error, dismissError, run }
}
