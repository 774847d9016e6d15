/*
 * Wraps its children in a modal surface with a heading and a close button. It keeps no open state:
 * the surface counts as open from the moment it is mounted, so whoever renders it has to take it
 * away when `onClose` is called.
 */
import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { useModalSurface } from '@/frontend/components/ui/modal-surface'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** The list, where the window has no room for it beside the prompt. */
export function BrowseOverlay({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  const copy = useStudioCopy()
  // The hook gets the same `onClose` as the button below, so both ways out end in one handler.
  const { titleId, dialog } = useModalSurface(true, onClose, { initialFocus: 'marked' })
  return (
    <div
      {...dialog}
      className="flex min-h-0 grow animate-ws-arrive flex-col gap-3 outline-none motion-reduce:animate-none"
    >
      <div className="flex items-center justify-between">
        <h2 id={titleId} className="text-ui-15">
          {copy('Browse prompts')}
        </h2>
        <StudioButton variant="ghost" iconOnly aria-label={copy('Close browse')} onClick={onClose}>
          <X aria-hidden />
        </StudioButton>
      </div>
      {children}
    </div>
  )
}
