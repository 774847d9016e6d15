/*
 * A styled select on top of Base UI, for one string value. `Select` holds the current value and
 * the trigger's text element, and shares both through a context. `SelectValue` hands in that
 * element, and `SelectContent` renders its rows twice: once in the popup, and once in a detached
 * fragment, where the chosen row sends its text into the trigger through a portal. Whether that
 * element has any content also tells `Select` if the chosen row is still in the list.
 */
import { Select as Primitive } from '@base-ui/react/select'
import { Check, ChevronDown } from 'lucide-react'
import { createContext, useContext, useMemo, useState, type ComponentProps, type ReactNode } from 'react'
import { createPortal } from 'react-dom'
import { cn } from '@/frontend/lib/styling/cn'
import { fieldClass } from './input'
import {
  ignoreWhileClosing,
  popupLevel,
  popupMotionClass,
  popupPortalClass,
  popupSurfaceClass,
} from './popup-surface'
import { useSelectLayer } from './select-layer'

/**
 * The list exists only while it is open, yet the trigger shows the chosen row's text. So the rows are also
 * rendered unseen, where the chosen one draws its text into the trigger.
 */
interface Choice {
  value: string | undefined
  shownIn: HTMLElement | null
  showIn: (element: HTMLElement | null) => void
}

const ChoiceContext = createContext<Choice | undefined>(undefined)
/**
 * True only around the detached copy. Rows in the popup get the default and draw themselves in
 * full.
 */
const UnseenContext = createContext(false)

export function Select({
  value,
  defaultValue,
  onValueChange,
  children,
  ...attributes
}: Omit<
  ComponentProps<typeof Primitive.Root<string>>,
  'value' | 'defaultValue' | 'onValueChange' | 'multiple'
> & {
  value?: string
  defaultValue?: string
  onValueChange?: (value: string) => void
}) {
  const [ownValue, setOwnValue] = useState(defaultValue)
  // State instead of a plain ref: when the element arrives, the rows must render again to draw
  // into it.
  const [shownIn, showIn] = useState<HTMLElement | null>(null)
  // The caller's value wins over the own one. Only a missing value falls back, so an empty string
  // counts as given.
  const current = value ?? ownValue
  // Keeps the same object until the value or the element changes, so other renders of `Select`
  // don't make each row render again through the context.
  const choice = useMemo(() => ({ value: current, shownIn, showIn }), [current, shownIn])
  // With nothing chosen, the primitive gets null instead of undefined, which would leave it to
  // keep a value of its own.
  return (
    <ChoiceContext value={choice}>
      <Primitive.Root
        value={current ?? null}
        onValueChange={(next, details) => {
          // When its row leaves the list, the primitive would choose another: a reloading list decides nothing.
          const rowIsGone = Boolean(current) && !shownIn?.hasChildNodes()
          // Null is never passed on. A change with reason `none` is dropped only if the chosen row
          // draws no text: with `u2` chosen and only `u1` left, the span is empty and the choice
          // stays. Changes with another reason pass even then.
          if (next === null || (details.reason === 'none' && rowIsGone)) return
          // Set even when the caller holds the value; it shows only while `value` is missing.
          setOwnValue(next)
          onValueChange?.(next)
        }}
        {...attributes}
      >
        {children}
      </Primitive.Root>
    </ChoiceContext>
  )
}

export function SelectTrigger({
  className,
  children,
  ...attributes
}: ComponentProps<typeof Primitive.Trigger>) {
  return (
    <Primitive.Trigger
      className={cn(
        fieldClass,
        'flex h-10 items-center justify-between gap-2 text-left select-none',
        'data-popup-open:bg-ink/12 data-popup-open:inset-ring-hairline',
        'focus-visible:bg-ink/12 focus-visible:inset-ring-hairline',
        className,
      )}
      {...attributes}
    >
      {children}
      <ChevronDown className="-mr-0.5 size-4 shrink-0 text-ink-2" aria-hidden />
    </Primitive.Trigger>
  )
}

export function SelectValue({ placeholder, className }: { placeholder?: ReactNode; className?: string }) {
  const choice = useContext(ChoiceContext)
  // React gives the first span no children; the chosen row's portal fills it. While it is empty,
  // `peer-empty` shows the placeholder, also for a value that no row has.
  return (
    <Primitive.Value className={cn('min-w-0 truncate', className)}>
      {() => (
        <>
          {/* The row is drawn from the list, and so is a press on it: the trigger would never hear of it. */}
          <span ref={choice?.showIn} className="peer pointer-events-none" />
          <span className="hidden text-ink-2 peer-empty:inline">{placeholder}</span>
        </>
      )}
    </Primitive.Value>
  )
}

/**
 * The children are mounted unseen even while the list is closed, and a second time while it is
 * open. A component among them must bear running twice.
 */
export function SelectContent({
  className,
  position = 'popper',
  collisionPadding = 8,
  children,
  ...attributes
}: ComponentProps<typeof Primitive.Popup> & {
  /** `popper` stands under the trigger; `item-aligned` lays the chosen row over it. */
  position?: 'popper' | 'item-aligned'
  /** How far it keeps from the window's edges. */
  collisionPadding?: number
}) {
  // This class comes after `z-500`, so that a surrounding panel can name a higher level.
  // `popupLevel` then copies the resulting z-index to the portal.
  const layer = useSelectLayer()
  // Created once and never attached to the page, so what is rendered into it can't be seen or
  // focused.
  const [unseen] = useState(() => document.createDocumentFragment())
  return (
    <>
      {createPortal(<UnseenContext value>{children}</UnseenContext>, unseen)}
      <Primitive.Portal className={popupPortalClass}>
        <Primitive.Positioner
          ref={popupLevel}
          align="start"
          sideOffset={4}
          collisionPadding={collisionPadding}
          alignItemWithTrigger={position === 'item-aligned'}
        >
          <Primitive.Popup
            className={cn(
              'relative z-500 min-w-[max(8rem,var(--anchor-width))] max-w-(--available-width) rounded-surface p-1',
              popupSurfaceClass,
              popupMotionClass,
              layer,
              className,
            )}
            onClickCapture={ignoreWhileClosing}
            {...attributes}
          >
            <Primitive.List className="max-h-[min(15rem,var(--available-height))] overflow-x-hidden overflow-y-auto overscroll-contain">
              {children}
            </Primitive.List>
          </Primitive.Popup>
        </Primitive.Positioner>
      </Primitive.Portal>
    </>
  )
}

export function SelectItem({
  value,
  className,
  children,
  ...attributes
}: ComponentProps<typeof Primitive.Item> & { value: string }) {
  const choice = useContext(ChoiceContext)
  const unseen = useContext(UnseenContext)
  // The unseen copy has no primitive item, only text for the trigger. With `u2` chosen, the row
  // `u2` draws its children there and the others return null. Values must be unique, or two rows
  // would draw their text side by side.
  if (unseen) return choice?.shownIn && choice.value === value ? createPortal(children, choice.shownIn) : null
  return (
    <Primitive.Item
      value={value}
      className={cn(
        'relative flex w-full cursor-pointer items-center rounded-control py-1.5 pr-3 pl-8 text-ui-13 outline-none select-none',
        'data-disabled:pointer-events-none data-disabled:opacity-50 data-highlighted:bg-ink/10',
        className,
      )}
      {...attributes}
    >
      <Primitive.ItemIndicator className="absolute left-2 grid size-4 place-items-center">
        <Check className="size-3.5" aria-hidden />
      </Primitive.ItemIndicator>
      <Primitive.ItemText className="min-w-0">{children}</Primitive.ItemText>
    </Primitive.Item>
  )
}

export function SelectSeparator({ className, ...attributes }: ComponentProps<typeof Primitive.Separator>) {
  const unseen = useContext(UnseenContext)
  // A separator has no text to give to the trigger.
  if (unseen) return null
  return <Primitive.Separator className={cn('-mx-1 my-1 h-px bg-hairline', className)} {...attributes} />
}
