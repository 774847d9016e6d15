/*
 * Keeps the chat mounted at all times and slides its panel in and out at the right edge. While
 * closed, the panel is moved out of view and inert, so neither focus nor clicks reach it.
 */
import { X } from 'lucide-react'
import { useLayoutEffect } from 'react'
import { RavoBrandMark } from '@/frontend/components/entity-marks/ravo-brand-mark'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { AgentChatWidget } from './agent-chat-widget'

/**
 * In pixels, for both the panel and the CSS property that tells the page its width. On narrow
 * screens the `max-md:w-full!` class overrides the inline width, but the property still says
 * 400px.
 */
const width = 400

/** The chat with Ravo beside the page. */
export function RavoPanel({ open, onClose }: { open: boolean; onClose: () => void }) {
  const copy = useStudioCopy()
  // A layout effect sets the property before the browser paints. The cleanup puts it back to 0px,
  // so no room stays reserved once the panel is unmounted.
  useLayoutEffect(() => {
    const { style } = document.documentElement
    style.setProperty('--ravo-panel-width', open ? `${width}px` : '0px')
    return () => style.setProperty('--ravo-panel-width', '0px')
  }, [open])

  return (
    <aside
      aria-label="Ravo"
      data-ravo-panel=""
      inert={!open}
      style={{ width }}
      className={cn(
        menuZIndex.overlay,
        'fixed inset-y-0 right-0 flex flex-col border-l border-hairline bg-surface-1 transition-transform duration-200 ease-out max-md:w-full! motion-reduce:transition-none',
        !open && 'translate-x-full',
      )}
    >
      <header className="flex h-13 shrink-0 items-center gap-2 border-b border-hairline px-3">
        <RavoBrandMark compact />
        <h2 className="grow text-ui-13 font-semibold">Ravo</h2>
        <ActionClusterButton aria-label={copy('Close Ravo')} onClick={onClose}>
          <X />
        </ActionClusterButton>
      </header>
      <AgentChatWidget />
    </aside>
  )
}
