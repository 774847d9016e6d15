/*
 * Copies a prompt to the clipboard and shows a check mark for two seconds, or an error toast if
 * that fails.
 */
import { Check, Copy } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export function CopyPromptButton({ prompt }: { prompt: string }) {
  const copy = useStudioCopy()
  const [isCopied, setCopied] = useState(false)
  const forgetting = useRef<ReturnType<typeof setTimeout>>(undefined)
  // Without this, a timer still running at unmount would set state on a button that is gone.
  useEffect(() => () => clearTimeout(forgetting.current), [])

  const copyPrompt = async () => {
    try {
      // Inside the try, so a browser that has no clipboard here ends in the toast just like a
      // refused write.
      await navigator.clipboard.writeText(prompt)
    } catch {
      toast.error(copy('Failed to copy prompt'))
      return
    }
    setCopied(true)
    // After a second click at 1.5 seconds the check mark stays until 3.5. The first timer would
    // have ended it at 2.
    clearTimeout(forgetting.current)
    forgetting.current = setTimeout(() => setCopied(false), 2000)
  }
  const Icon = isCopied ? Check : Copy
  return (
    <StudioButton disabled={!prompt.trim()} onClick={() => void copyPrompt()}>
      <Icon aria-hidden />
      <span aria-live="polite">{copy(isCopied ? 'Copied' : 'Copy')}</span>
    </StudioButton>
  )
}
