import { useEffect, useRef, useState } from 'react'
import { toast } from './toast'

/**
 * Copies a text, and tells for a moment that it was copied. `copyText` answers whether it was; a sentence tells people
 * when not.
 */
export function useCopiedText(failure?: string, shownFor = 2000) {
  const [isCopied, setCopied] = useState(false)
  const forgetting = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(forgetting.current), [])

  const copyText = async (text: string): Promise<boolean> => {
    try {
      await navigator.clipboard.writeText(text)
    } catch (error) {
      console.error('Failed to copy text:', error)
      if (failure) toast.error(failure)
      return false
    }
    setCopied(true)
    clearTimeout(forgetting.current)
    forgetting.current = setTimeout(() => setCopied(false), shownFor)
    return true
  }
  return { isCopied, copyText }
}
