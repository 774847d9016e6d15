import type { ComponentProps } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { dispatchAskRavo } from '@/frontend/lib/ravo/chat/ask-ravo'

interface AskRavoButtonProps extends Omit<ComponentProps<typeof StudioButton>, 'onClick'> {
  /** What the composer begins with, in English. */
  prompt?: string
}

/** Opens Ravo beside what the page shows. */
export function AskRavoButton({ prompt, ...button }: AskRavoButtonProps) {
  const copy = useStudioCopy()
  return (
    <StudioButton variant="ghost" {...button} onClick={() => dispatchAskRavo(prompt)}>
      {copy('Ask Ravo')}
    </StudioButton>
  )
}
