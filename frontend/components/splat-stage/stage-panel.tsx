import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useSplatStage } from './splat-stage'

interface StagePanelProps {
  name: string
  /** What the button that closes it is called. None: it has a way back instead. */
  closeLabel?: string
  hint?: string
  children: ReactNode
}

/** Lies over the set, at its side. */
export function StagePanelFrame({ name, closeLabel, hint, children }: StagePanelProps) {
  const copy = useStudioCopy()
  const { showPanel } = useSplatStage()
  return (
    <section
      aria-label={copy(name)}
      className="pointer-events-auto flex min-h-0 w-80 max-w-full flex-col overflow-hidden rounded-surface border border-hairline bg-popover shadow-floating motion-safe:animate-ws-arrive"
    >
      {closeLabel && (
        <header className="flex items-center gap-2 py-2 pr-2 pl-4">
          <h2 className="min-w-0 flex-1 truncate text-ui-15">{copy(name)}</h2>
          <StudioButton
            variant="ghost"
            size="sm"
            iconOnly
            aria-label={copy(closeLabel)}
            onClick={() => showPanel()}
          >
            <X />
          </StudioButton>
        </header>
      )}
      {hint && <p className="-mt-1 px-4 pb-3 text-ui-12 text-ink-2">{hint}</p>}
      <div className="flex min-h-0 flex-col gap-4 overflow-y-auto overscroll-contain px-4 pb-4">
        {children}
      </div>
    </section>
  )
}
