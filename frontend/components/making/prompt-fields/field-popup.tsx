import { Popover } from '@base-ui/react/popover'
import type { ReactNode, RefObject, SyntheticEvent } from 'react'
import { popupLevel, popupPortalClass, popupSurfaceClass } from '@/frontend/components/ui/popup-surface'
import { cn } from '@/frontend/lib/styling/cn'
import { useRoomierSide } from './use-roomier-side'

const stop = (event: SyntheticEvent) => event.stopPropagation()

/** React hands presses on to whatever holds the field: a node that can be dragged, or a card that opens. */
const keepPresses = { onPointerDown: stop, onMouseDown: stop, onWheel: stop }

interface FieldPopupProps {
  /** What the panel is attached to, as wide as it. A press there doesn't close the panel. */
  field: RefObject<HTMLElement | null>
  onClose: () => void
  /** Puts the panel into the field's own place instead of over the page. */
  inPlace?: boolean
  /** The panel has a field of its own, which gets the focus; closing gives it back. */
  takesFocus?: boolean
  /** With less room than this below, the panel may open upwards. */
  scarceRoom?: number
  className?: string
  children: ReactNode
}

/** An open panel attached to a field, which keeps the focus. Rendered only while it is open. */
export function FieldPopup({
  field,
  onClose,
  inPlace = false,
  takesFocus = false,
  scarceRoom = 140,
  className,
  children,
}: FieldPopupProps) {
  const side = useRoomierSide(field, scarceRoom)
  return (
    <Popover.Root
      open
      onOpenChange={(_open, { event, reason }) => {
        const isInField = event.target instanceof Node && field.current?.contains(event.target)
        if (reason !== 'outside-press' || !isInField) onClose()
      }}
    >
      <Popover.Portal className={popupPortalClass} container={inPlace ? field : undefined}>
        <Popover.Positioner
          ref={popupLevel}
          anchor={field}
          side={side}
          align="start"
          collisionAvoidance={{ side: 'none' }}
          sideOffset={inPlace ? 8 : 6}
          collisionPadding={8}
        >
          <Popover.Popup
            initialFocus={takesFocus}
            finalFocus={takesFocus}
            role="presentation"
            className={cn(
              'nowheel relative flex max-h-[min(15rem,max(6rem,var(--available-height)))] w-(--anchor-width) flex-col overflow-hidden rounded-surface',
              popupSurfaceClass,
              className,
            )}
            {...keepPresses}
          >
            {children}
          </Popover.Popup>
        </Popover.Positioner>
      </Popover.Portal>
    </Popover.Root>
  )
}
