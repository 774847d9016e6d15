/*
 * Dresses the tabs of Base UI in the Studio's look. Which tab is active, and the keys that move
 * between them, stay with the primitives; these wrappers add classes and a marker that lies behind
 * the active tab. List, triggers and panels have to stand inside Tabs, from which they take their
 * state.
 */
import { Tabs as Primitive } from '@base-ui/react/tabs'
import type { ComponentProps } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

export const Tabs = Primitive.Root

export function TabsList({ className, children, ...attributes }: ComponentProps<typeof Primitive.List>) {
  // The primitive gives the place and size of the active tab as CSS variables, and the marker is
  // set by them. It is positioned against the list, hence relative there, and the triggers have
  // z-1 so that their words lie above it.
  return (
    <Primitive.List
      className={cn(
        'relative inline-flex h-10 max-w-full items-center gap-0.5 overflow-x-auto rounded-full bg-ink/6 p-1 [scrollbar-width:none]',
        className,
      )}
      {...attributes}
    >
      <Primitive.Indicator
        aria-hidden
        className="pointer-events-none absolute top-0 left-0 h-(--active-tab-height) w-(--active-tab-width) translate-x-(--active-tab-left) translate-y-(--active-tab-top) rounded-full bg-ink/10"
      />
      {children}
    </Primitive.List>
  )
}

export function TabsTrigger({
  title,
  'aria-label': label,
  className,
  ...attributes
}: ComponentProps<typeof Primitive.Tab>) {
  // A tab with just an icon has its name in aria-label. Using it as the title too shows it on
  // hover.
  return (
    <Primitive.Tab
      title={title ?? label}
      aria-label={label}
      className={cn(
        'relative z-1 inline-flex h-8 shrink-0 items-center justify-center gap-1.5 rounded-full px-3.5 text-ui-13 font-medium whitespace-nowrap text-ink-2 select-none',
        'transition-colors duration-150 hover:text-ink motion-reduce:transition-none data-active:text-ink',
        'focus-visible:-outline-offset-2 data-disabled:pointer-events-none data-disabled:opacity-50',
        "[&_svg]:shrink-0 [&_svg:not([class*='size-'])]:size-4",
        className,
      )}
      {...attributes}
    />
  )
}

/** A click beside the buttons of a page focuses none of it, and keys go straight to what it holds. */
export function TabsContent(attributes: ComponentProps<typeof Primitive.Panel>) {
  // Set before the spread, so a caller can still give a tabIndex.
  return <Primitive.Panel tabIndex={undefined} {...attributes} />
}
