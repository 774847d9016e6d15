import {
  type KeyboardEvent as ReactKeyboardEvent,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useState,
} from 'react'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { overlayStack } from '@/frontend/components/ui/overlay-stack'
import { usePathname } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { PanelBody } from './panel-body'
import { PanelHeader } from './panel-header'
import { PanelResizer } from './panel-resizer'
import { usePanelWidth } from './panel-width'
import { useRavoPanelContext } from './use-panel-context'
import { useOpenRavoChat, useRavoChat } from './use-ravo-chat'

/** Ravo beside the page, who knows what is open there. */
export function RavoPanel({ open, onClose }: { open: boolean; onClose: () => void }) {
  const context = useRavoPanelContext()
  const isWide = useRavoChat(({ panel }) => panel === 'tools' || panel === 'settings')
  const { width, shown, setWidth, keepWidth } = usePanelWidth(open, isWide)
  const [isResizing, setResizing] = useState(false)
  // In a small window it would lie over the whole Cut.
  const isCut = usePathname().includes('/cuts/')
  const onKeyDown = useClosingByKey(open, onClose)
  useFocusReturn(open)

  return (
    <aside
      aria-label="Ravo"
      data-ravo-panel=""
      data-ravo-chat=""
      inert={!open}
      onKeyDown={onKeyDown}
      aria-hidden={!open}
      style={{ width: shown }}
      className={cn(
        menuZIndex.overlay,
        'fixed inset-y-0 right-0 flex flex-col border-l border-hairline bg-page text-ink max-md:w-full!',
        !isResizing && 'transition-[translate,opacity] duration-200 ease-out motion-reduce:transition-none',
        open ? 'starting:translate-x-full' : 'translate-x-full',
        isCut && 'max-md:invisible',
      )}
    >
      {!isWide && (
        <PanelResizer
          width={width}
          onResize={setWidth}
          onDrag={(isDragging) => {
            setResizing(isDragging)
            if (!isDragging) keepWidth()
          }}
        />
      )}
      <PanelHeader context={context} onClose={onClose} />
      <PanelBody isOpen={open} context={context} />
    </aside>
  )
}

/** Escape closes what lies in the panel, then the panel, once nothing else is open that the key would close. */
function useClosingByKey(isOpen: boolean, onClose: () => void) {
  const { actions, getState } = useOpenRavoChat()
  const close = () => (getState().panel ? actions.show(undefined) : onClose())
  const listen = useEffectEvent((event: KeyboardEvent) => {
    const isElsewhere = (event.target as Element).closest?.(
      '[role="dialog"], [role="menu"], [role="listbox"]',
    )
    if (isClosingKey(event) && !isElsewhere && overlayStack.length === 0) close()
  })
  useEffect(() => {
    if (!isOpen) return undefined
    const hear = (event: KeyboardEvent) => listen(event)
    // The last to hear of it, after all that may have a use for the key.
    window.addEventListener('keydown', hear)
    return () => window.removeEventListener('keydown', hear)
  }, [isOpen])

  /** Whoever writes in the panel means the panel, also while the page has something to close. */
  return ({ nativeEvent, currentTarget }: ReactKeyboardEvent) => {
    if (!isClosingKey(nativeEvent) || !currentTarget.contains(nativeEvent.target as Node)) return
    nativeEvent.preventDefault()
    close()
  }
}

const isClosingKey = ({ key, defaultPrevented, isComposing, repeat }: KeyboardEvent) =>
  key === 'Escape' && !defaultPrevented && !isComposing && !repeat

/** Whoever leaves the panel goes on where they were. */
function useFocusReturn(isOpen: boolean) {
  useLayoutEffect(() => {
    if (!isOpen) return undefined
    const before = document.activeElement
    return () => {
      const focused = document.activeElement
      const isFree = focused === document.body || focused?.closest('[data-ravo-panel]')
      if (isFree && before instanceof HTMLElement && before.isConnected) before.focus({ preventScroll: true })
    }
  }, [isOpen])
}
