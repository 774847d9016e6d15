/*
 * Gives the panels of the layout editor a common frame: a header with a title and a closing
 * button, and a body that scrolls beneath it. It holds no state of its own; closing goes through
 * the layout editor.
 */
import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useLayoutEditor } from './layout-editor'

/**
 * `name` and `closeLabel` are translated here, so they come as untranslated copy.
 */
interface LayoutPanelFrameProps {
  name: string
  /** What it is called on the button that closes it. */
  closeLabel: string
  /**
   * Drawn as it comes, like `detail` and `children`, so the caller translates it.
   */
  title: ReactNode
  /** Stands small beside the title. */
  detail?: ReactNode
  children: ReactNode
}

/** Lies over the layout, at one side. */
export function LayoutPanelFrame({ name, closeLabel, title, detail, children }: LayoutPanelFrameProps) {
  const copy = useStudioCopy()
  // Called without an argument, `showPanel` is what the closing button uses to put the panel away.
  const { showPanel } = useLayoutEditor()
  return (
    <section
      aria-label={copy(name)}
      className="pointer-events-auto flex max-h-full w-72 shrink-0 flex-col overflow-hidden rounded-surface border border-hairline bg-popover shadow-floating motion-safe:animate-ws-arrive"
    >
      <header className="flex items-center gap-2 py-2 pr-2 pl-4">
        <h2 className="min-w-0 flex-1 truncate text-ui-15">{title}</h2>
        {detail && <span className="shrink-0 text-ui-12 text-ink-2 tabular-nums">{detail}</span>}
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
      <div className="flex min-h-0 flex-col gap-4 overflow-y-auto overscroll-contain px-4 pb-4">
        {children}
      </div>
    </section>
  )
}
