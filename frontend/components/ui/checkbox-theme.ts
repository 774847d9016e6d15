import { cn } from '@/frontend/lib/styling/cn'

/** The look of a native checkbox, its label and the row around them. */
export const checkboxTheme = {
  input: (className?: string) =>
    cn(
      'size-3.5 shrink-0 cursor-pointer rounded-[4px] accent-action disabled:cursor-not-allowed disabled:opacity-60',
      className,
    ),
  label: (className?: string) => cn('cursor-pointer text-ui-13 text-ink select-none', className),
  container: (className?: string) => cn('flex items-center gap-2', className),
}
