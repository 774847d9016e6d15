import type { ComponentProps } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

/** What every field of the kit shares; its fill deepens while it has the focus, in place of a ring. */
export const fieldClass =
  'w-full rounded-control bg-ink/8 px-3 py-2 text-ui-13 text-ink outline-none placeholder:text-ink-2 ' +
  'inset-ring inset-ring-transparent transition-[background-color,box-shadow] duration-150 motion-reduce:transition-none ' +
  'hover:bg-ink/10 focus:bg-ink/12 focus:inset-ring-hairline ' +
  'disabled:cursor-not-allowed disabled:opacity-50 ' +
  // The arrow keys count up and down; the system’s own white arrows would hide the end of the number.
  '[appearance:textfield] [&::-webkit-inner-spin-button]:appearance-none ' +
  // What is typed is shown sign by sign: the font would draw "-->" as an arrow.
  '[font-variant-ligatures:none]'

/** For those one types in: phones zoom in on smaller text. */
export const typingFieldClass = `${fieldClass} max-md:text-[16px]/[22px]`

export function Input({ type, className, ...attributes }: ComponentProps<'input'>) {
  return (
    <input
      type={type}
      // Otherwise whoever scrolls on after typing a number changes it without noticing.
      onWheel={type === 'number' ? (event) => event.currentTarget.blur() : undefined}
      className={cn(
        typingFieldClass,
        'h-10 text-ellipsis file:mr-3 file:h-full file:border-0 file:bg-transparent file:text-[14px] file:font-medium file:text-ink',
        className,
      )}
      {...attributes}
    />
  )
}
Input.displayName = 'Input'
