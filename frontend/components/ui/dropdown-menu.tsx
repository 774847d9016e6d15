/*
 * Gives Base UI's menu the look of the Studio and its own say in when a press opens it.
 * `DropdownMenu` keeps the open state and one press tracker, and shares the tracker with its
 * trigger through a context. The trigger reports pointer and key events to it, and the root asks
 * it before an opening goes through. Contents pass through a portal, a positioner and a popup, and
 * submenus reuse the same path with other defaults.
 */
import { Menu } from '@base-ui/react/menu'
import { Check, ChevronRight } from 'lucide-react'
import {
  Children,
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useState,
  type ComponentProps,
  type ReactNode,
} from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { menuZIndex } from './layers'
import { createMenuPress, type MenuPress } from './menu-press'
import {
  ignoreWhileClosing,
  popupLevel,
  popupMotionClass,
  popupPortalClass,
  popupSurfaceClass,
} from './popup-surface'
import { portalOpenEvent } from './portal'

/**
 * `undefined` stands for a trigger outside a `DropdownMenu`, which then reports to no tracker.
 */
const PressContext = createContext<{ press: MenuPress; open: () => void } | undefined>(undefined)

export function DropdownMenu({
  open,
  defaultOpen = false,
  onOpenChange,
  modal,
  children,
}: {
  /**
   * When given, it decides alone whether the menu is open, and the caller has to follow
   * `onOpenChange`.
   */
  open?: boolean
  defaultOpen?: boolean
  onOpenChange?: (open: boolean) => void
  /** While open, a modal menu keeps the pointer and scrolling from the page. */
  modal?: boolean
  children: ReactNode
}) {
  const [ownOpen, setOwnOpen] = useState(defaultOpen)
  // The function itself is passed, so React calls it once and the menu keeps the same tracker
  // across renders.
  const [press] = useState(createMenuPress)
  // The effect does nothing but return its cleanup, which makes the tracker drop a press that is
  // still going on when the menu is unmounted.
  useEffect(() => () => press.forget(), [press])

  const isOpen = open ?? ownOpen
  // Each accepted change runs through here, whether it comes from Base UI, from the end of a press
  // or from a dialog that opens. The own state follows even when `open` is given, where it has no
  // effect.
  const change = (next: boolean) => {
    setOwnOpen(next)
    onOpenChange?.(next)
  }
  useClosingBehindDialogs(isOpen, () => change(false))

  return (
    <PressContext value={{ press, open: () => change(true) }}>
      <Menu.Root
        open={isOpen}
        modal={modal}
        onOpenChange={(next, details) => {
          // Only opening needs the tracker's consent; closing goes straight through. Cancelling
          // tells Base UI to drop the change, and `isOpen` stays false.
          if (next && !press.allowsOpening()) details.cancel()
          else change(next)
        }}
      >
        {children}
      </Menu.Root>
    </PressContext>
  )
}

/** A key can open a dialog while a menu is open, which would then lie over it. */
function useClosingBehindDialogs(isOpen: boolean, onClose: () => void) {
  // The caller passes a new function on each render. As an effect event it is always the latest
  // one, and the listener need not be replaced for it.
  const close = useEffectEvent(onClose)
  useEffect(() => {
    // A closed menu does not listen, so a dialog that opens causes no needless
    // `onOpenChange(false)`.
    if (!isOpen) return undefined
    const listen = () => close()
    addEventListener(portalOpenEvent, listen)
    return () => removeEventListener(portalOpenEvent, listen)
  }, [isOpen])
}

/** Wraps the caller's button: `<DropdownMenuTrigger render={<StudioButton />}>…`. */
export function DropdownMenuTrigger({
  onPointerDown,
  onPointerMove,
  onPointerUp,
  onPointerCancel,
  onKeyDown,
  ...attributes
}: ComponentProps<typeof Menu.Trigger>) {
  const menu = useContext(PressContext)
  // The five handlers are taken out of `attributes` above. Left in, they would replace the ones
  // here through the spread at the end, and the tracker would hear nothing. In each, the tracker
  // comes first and the caller's handler second.
  return (
    <Menu.Trigger
      onPointerDown={(event) => {
        menu?.press.begin(event.nativeEvent)
        onPointerDown?.(event)
      }}
      onPointerMove={(event) => {
        menu?.press.move(event.nativeEvent)
        onPointerMove?.(event)
      }}
      onPointerUp={(event) => {
        // `end` answers whether this release is to open the menu. That opening goes directly to
        // `change`, without asking `allowsOpening`.
        if (menu?.press.end()) menu.open()
        onPointerUp?.(event)
      }}
      onPointerCancel={(event) => {
        menu?.press.cancel()
        onPointerCancel?.(event)
      }}
      onKeyDown={(event) => {
        // A key drops what the tracker remembers of a pointer press.
        menu?.press.forget()
        onKeyDown?.(event)
      }}
      {...attributes}
    />
  )
}

export const DropdownMenuPortal = Menu.Portal

type Placement = Pick<
  ComponentProps<typeof Menu.Positioner>,
  'side' | 'align' | 'sideOffset' | 'alignOffset' | 'collisionPadding' | 'collisionAvoidance' | 'sticky'
>

/**
 * Callers give one flat set of props: the placement goes to the positioner, `keepMounted` to the
 * portal and the rest to the popup.
 */
type ContentProps = ComponentProps<typeof Menu.Popup> & Placement & { keepMounted?: boolean }

export function DropdownMenuContent({
  side,
  align = 'start',
  sideOffset = 4,
  alignOffset,
  collisionPadding = 8,
  collisionAvoidance,
  sticky,
  keepMounted,
  className,
  ...attributes
}: ContentProps) {
  return (
    <Menu.Portal keepMounted={keepMounted} className={popupPortalClass}>
      <Menu.Positioner
        ref={popupLevel}
        side={side}
        align={align}
        sideOffset={sideOffset}
        alignOffset={alignOffset}
        collisionPadding={collisionPadding}
        collisionAvoidance={collisionAvoidance}
        sticky={sticky}
      >
        <Menu.Popup
          className={cn(
            'relative max-h-(--available-height) min-w-40 overflow-y-auto overscroll-contain rounded-surface p-1',
            menuZIndex.popover,
            popupSurfaceClass,
            popupMotionClass,
            className,
          )}
          onClickCapture={ignoreWhileClosing}
          {...attributes}
        />
      </Menu.Positioner>
    </Menu.Portal>
  )
}

/** Menu rows share one height, so that a column of them reads as a list whatever they hold. */
const rowClass =
  'flex cursor-pointer items-center gap-2 rounded-control px-2 py-1.5 text-[14px]/[20px] outline-none select-none ' +
  'data-highlighted:bg-ink/10 data-disabled:pointer-events-none data-disabled:opacity-50 ' +
  "[&_svg]:shrink-0 [&_svg:not([class*='size-'])]:size-4 [&_svg:not([class*='text-'])]:text-ink-2"

/**
 * Leaves room at the left for a tick or dot, and lines up rows without one with those that have
 * it.
 */
const insetClass = 'pl-8'

/** Rows are found by their first letters, and a blank after the icon would be one. */
function withoutFirstBlank(children: ReactNode) {
  // Turns true at the first string that is more than blanks, and later strings keep theirs. An
  // icon followed by ` Copy ` and `file` becomes the icon, `Copy ` and `file`. Text inside nested
  // elements is not touched.
  let hasText = false
  return Children.map(children, (child) => {
    if (typeof child !== 'string' || hasText) return child
    const text = child.trimStart()
    hasText = text !== ''
    return text
  })
}

/** In place of a click handler, `onSelect` can keep the menu open by preventing the event's default. */
export interface MenuSelection {
  onSelect?: (event: { preventDefault: () => void }) => void
}

export function DropdownMenuItem({
  inset,
  className,
  children,
  onClick,
  onSelect,
  ...attributes
}: Omit<ComponentProps<typeof Menu.Item>, 'onSelect'> & MenuSelection & { inset?: boolean }) {
  return (
    <Menu.Item
      className={cn(rowClass, inset && insetClass, className)}
      onClick={(event) => {
        // Both handlers get the same event, so either can prevent the default. The check has to
        // come after both. It then skips Base UI's own click handling, which would close the menu.
        onClick?.(event)
        onSelect?.(event)
        if (event.defaultPrevented) event.preventBaseUIHandler()
      }}
      {...attributes}
    >
      {withoutFirstBlank(children)}
    </Menu.Item>
  )
}

/** One of many that can be ticked: the menu stays open. */
export function DropdownMenuCheckboxItem({
  checked,
  onCheckedChange,
  className,
  children,
  ...attributes
}: ComponentProps<typeof Menu.Item> & { checked: boolean; onCheckedChange: (checked: boolean) => void }) {
  // A plain item with the role of a checkbox: the tick follows `checked`, and a click only reports
  // the opposite value. If the caller does not take it over, the row stays as it was.
  return (
    <Menu.Item
      role="menuitemcheckbox"
      aria-checked={checked}
      closeOnClick={false}
      onClick={() => onCheckedChange(!checked)}
      className={cn(rowClass, 'relative', insetClass, className)}
      {...attributes}
    >
      {checked && <Check className="absolute left-2.5 size-3.5 text-ink" aria-hidden />}
      {withoutFirstBlank(children)}
    </Menu.Item>
  )
}

export const DropdownMenuRadioGroup = Menu.RadioGroup

/** Choosing one of several closes the menu; ticking one of many (a checkbox row) leaves it open. */
export function DropdownMenuRadioItem({
  className,
  children,
  closeOnClick = true,
  ...attributes
}: ComponentProps<typeof Menu.RadioItem>) {
  // The indicator is in the document only for the chosen row. Every row is inset all the same, so
  // the texts stay in line.
  return (
    <Menu.RadioItem
      closeOnClick={closeOnClick}
      className={cn(rowClass, 'relative', insetClass, className)}
      {...attributes}
    >
      <Menu.RadioItemIndicator className="absolute left-2 grid size-4 place-items-center">
        <span className="size-1.5 rounded-full bg-ink" />
      </Menu.RadioItemIndicator>
      {withoutFirstBlank(children)}
    </Menu.RadioItem>
  )
}

export function DropdownMenuLabel({
  inset,
  className,
  ...attributes
}: ComponentProps<'div'> & { inset?: boolean }) {
  // A plain `div` rather than Base UI's group label, so it can stand in a menu without a group
  // around it.
  return (
    <div
      className={cn('px-2 py-1.5 text-[14px]/[20px] font-semibold', inset && insetClass, className)}
      {...attributes}
    />
  )
}

export function DropdownMenuSeparator({ className, ...attributes }: ComponentProps<typeof Menu.Separator>) {
  // The negative side margin cancels the popup's padding, so the line reaches from edge to edge.
  return <Menu.Separator className={cn('-mx-1 my-1 h-px bg-hairline', className)} {...attributes} />
}

export const DropdownMenuSub = Menu.SubmenuRoot

export function DropdownMenuSubTrigger({
  inset,
  className,
  children,
  ...attributes
}: ComponentProps<typeof Menu.SubmenuTrigger> & { inset?: boolean }) {
  // The row keeps its highlight while its submenu is open, also when the pointer has moved on into
  // it. The automatic margin pushes the arrow to the right end.
  return (
    <Menu.SubmenuTrigger
      className={cn(rowClass, 'data-popup-open:bg-ink/10', inset && insetClass, className)}
      {...attributes}
    >
      {withoutFirstBlank(children)}
      <ChevronRight className="-mr-0.5 ml-auto" aria-hidden />
    </Menu.SubmenuTrigger>
  )
}

export function DropdownMenuSubContent({ className, ...attributes }: ContentProps) {
  // The spread comes after the offsets and collision settings, so a caller can replace them.
  // `className` is merged instead, which keeps the smaller minimum width unless the caller sets
  // another.
  return (
    <DropdownMenuContent
      sideOffset={2}
      alignOffset={-5}
      // Without room on either side it lies over its menu's edge, not below the row.
      sticky
      collisionAvoidance={{ fallbackAxisSide: 'none' }}
      className={cn('min-w-32', className)}
      {...attributes}
    />
  )
}
