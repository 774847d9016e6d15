/*
 * Copies a prompt's text and swaps the button's icon and label for as long as `isCopied` holds. A
 * prompt of nothing but whitespace disables the button, while any other is copied untrimmed.
 */
import { Check, Copy } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useCopiedText } from '@/frontend/components/ui/use-copied-text'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export function CopyPromptButton({ prompt }: { prompt: string }) {
  const copy = useStudioCopy()
  const { isCopied, copyText } = useCopiedText(copy('Failed to copy prompt'))
  const Icon = isCopied ? Check : Copy
  return (
    <StudioButton disabled={!prompt.trim()} onClick={() => void copyText(prompt)}>
      <Icon aria-hidden />
      <span aria-live="polite">{copy(isCopied ? 'Copied' : 'Copy')}</span>
    </StudioButton>
  )
}
