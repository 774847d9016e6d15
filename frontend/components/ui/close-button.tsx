import { X } from 'lucide-react'
import type { ComponentProps } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { StudioButton } from './studio-button'
import { Tooltip } from './tooltip'

/** The cross in the head of a dialog or a panel. */
export function CloseButton(attributes: ComponentProps<typeof StudioButton>) {
  const copy = useStudioCopy()
  return (
    <Tooltip label={copy('Close')}>
      <StudioButton variant="ghost" iconOnly aria-label={copy('Close dialog')} {...attributes}>
        <X aria-hidden />
      </StudioButton>
    </Tooltip>
  )
}
