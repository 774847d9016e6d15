/*
 * Wraps the Base UI popover in the look and stacking that the app's popups share. The root keeps
 * track of whether the panel is open, the trigger toggles it, and the content passes through a
 * portal and a positioner to the popup. The positioner's ref copies the popup's z-index to the
 * portal, so a class on the popup decides the level of the whole.
 */
import { Popover as Primitive } from '@base-ui/react/popover'
import type { ComponentProps } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { menuZIndex } from './layers'
import { popupLevel, popupMotionClass, popupPortalClass, popupSurfaceClass } from './popup-surface'

export const Popover = Primitive.Root

/** Wraps the caller's button: `<PopoverTrigger render={<StudioButton />}>…`. */
export const PopoverTrigger = Primitive.Trigger

/** A small panel beside its trigger, for what a menu can't hold: fields, and boxes to tick. */
export function PopoverContent({
  align = 'start',
  side,
  collisionAvoidance,
  className,
  ...attributes
}: ComponentProps<typeof Primitive.Popup> &
  Pick<ComponentProps<typeof Primitive.Positioner>, 'align' | 'side' | 'collisionAvoidance'>) {
  // `className` is taken out of the attributes, so spreading them last can't drop the shared
  // classes.
  return (
    <Primitive.Portal className={popupPortalClass}>
      <Primitive.Positioner
        ref={popupLevel}
        align={align}
        side={side}
        sideOffset={4}
        collisionPadding={8}
        collisionAvoidance={collisionAvoidance}
      >
        <Primitive.Popup
          className={cn(
            'relative max-h-(--available-height) overflow-y-auto overscroll-contain rounded-surface p-1',
            menuZIndex.popover,
            popupSurfaceClass,
            popupMotionClass,
            className,
          )}
          {...attributes}
        />
      </Primitive.Positioner>
    </Primitive.Portal>
  )
}
