import { Tooltip as Primitive } from '@base-ui/react/tooltip'
import { useRef, type ComponentProps, type ReactElement, type ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { popupMotionClass, popupSurfaceClass } from './popup-surface'

/** One tooltip serves every control: a grid of hundreds of buttons then costs no more than its buttons. */
const tooltip = Primitive.createHandle<{ label: ReactNode; side?: TooltipSide }>()

type TooltipSide = 'bottom' | 'right'

export function TooltipProvider({ children }: { children: ReactNode }) {
  const actions = useRef<Primitive.Root.Actions | null>(null)
  return (
    <Primitive.Provider delay={0} closeDelay={0}>
      {children}
      <Primitive.Root
        handle={tooltip}
        actionsRef={actions}
        disableHoverablePopup
        onOpenChange={(_open, details) => {
          if (details.reason !== 'escape-key') return
          // The tooltip goes, but the key belongs to whatever it would have closed without one.
          details.cancel()
          details.allowPropagation()
          actions.current?.close()
        }}
      >
        {({ payload }) => <TooltipContent side={payload?.side}>{payload?.label}</TooltipContent>}
      </Primitive.Root>
    </Primitive.Provider>
  )
}

/** Names a control on hover and on keyboard focus. The child is one element that takes a ref. */
export function Tooltip({
  label,
  side,
  delay,
  disabled = false,
  children,
}: {
  label: ReactNode
  /** Where controls stand one below the other, it opens beside them. */
  side?: TooltipSide
  /** In milliseconds. */
  delay?: number
  disabled?: boolean
  children: ReactElement
}) {
  return (
    <Primitive.Trigger
      handle={tooltip}
      payload={{ label, side }}
      delay={delay}
      disabled={disabled || !label}
      render={children}
    />
  )
}

export function TooltipContent({
  side = 'bottom',
  sideOffset = 6,
  className,
  ...attributes
}: ComponentProps<typeof Primitive.Popup> &
  Pick<ComponentProps<typeof Primitive.Positioner>, 'side' | 'sideOffset'>) {
  return (
    <Primitive.Portal>
      <Primitive.Positioner side={side} sideOffset={sideOffset} collisionPadding={8} className="z-700">
        <Primitive.Popup
          className={cn(
            'max-w-72 rounded-[8px] px-2 py-1 text-ui-12 font-medium text-pretty',
            popupSurfaceClass,
            popupMotionClass,
            'data-instant:transition-none',
            className,
          )}
          {...attributes}
        />
      </Primitive.Positioner>
    </Primitive.Portal>
  )
}
