/*
 * Lays out small icon buttons in a row and dresses both from one table of tones. The row and its
 * buttons don't share a tone by context, so a caller gives the same tone to each. A button with a
 * title is wrapped in a tooltip and, unless it has a label of its own, takes the title as its
 * accessible name. The class helpers give the same looks to buttons that are built elsewhere.
 */
import { Children, type ComponentProps } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { SteadyButton } from './steady-button'
import { studioButtonVariants } from './studio-button'
import { Tooltip } from './tooltip'

/**
 * Stands apart because two tone names below point to this same object; a change here alters both.
 */
const onMedia = {
  row: 'h-8 gap-0.5 rounded-control border border-white/15 bg-glass px-px text-white backdrop-blur-md',
  button: 'rounded-[8px] text-white not-disabled:hover:bg-white/15',
  active: 'bg-white/20',
}

const tones = {
  default: {
    row: 'gap-1',
    button: 'rounded-[8px] text-ink-2 not-disabled:hover:bg-ink/8 not-disabled:hover:text-ink',
    active: 'bg-ink/10 text-ink',
  },
  onMedia,
  mediaGlass: onMedia,
  reference: {
    row: 'h-9 gap-0.5 rounded-full border border-ink/12 bg-surface-2/95 px-[3px] shadow-raised backdrop-blur-xl',
    button: 'rounded-full text-ink-2 not-disabled:hover:bg-ink/8 not-disabled:hover:text-ink',
    active: 'bg-ink/10 text-ink',
  },
}

/**
 * Derived from the table, so a new tone needs only an entry there, with all three parts.
 */
export type ActionClusterTone = keyof typeof tones

/** A tight row of icon buttons; without any it leaves no empty frame. */
export function ActionCluster({
  children,
  className,
  tone = 'default',
  ...attributes
}: ComponentProps<'div'> & { tone?: ActionClusterTone }) {
  // toArray already drops null, undefined and booleans but keeps empty strings, which `name &&
  // <Button />` yields when name is ''. A child component that renders nothing still counts as
  // shown.
  const shown = Children.toArray(children).filter((child) => child !== '')
  if (shown.length === 0) return null
  return (
    <div
      className={cn('inline-flex items-center justify-center', tones[tone].row, className)}
      {...attributes}
    >
      {shown}
    </div>
  )
}

/**
 * An icon gets 16px unless its own class names a size.
 */
const buttonClass =
  'inline-flex size-7 shrink-0 items-center justify-center transition-colors duration-150 motion-reduce:transition-none ' +
  "disabled:cursor-not-allowed disabled:opacity-50 [&_svg]:shrink-0 [&_svg:not([class*='size-'])]:size-4"

/** For icon buttons built elsewhere that stand beside a cluster's. */
export const actionClusterIconButtonClass = cn(buttonClass, tones.default.button)

export function ActionClusterButton({
  children,
  className,
  active = false,
  tone = 'default',
  type = 'button',
  title,
  'aria-label': label = title,
  disabled,
  ...attributes
}: ComponentProps<'button'> & { active?: boolean; tone?: ActionClusterTone }) {
  const button = (
    <SteadyButton
      type={type}
      aria-label={label}
      disabled={disabled}
      className={cn(buttonClass, tones[tone].button, active && tones[tone].active, className)}
      {...attributes}
    >
      {children}
    </SteadyButton>
  )
  // Without a title there is nothing to show on hover, so the bare button is returned.
  if (!title) return button
  return (
    <Tooltip label={title} disabled={disabled}>
      {button}
    </Tooltip>
  )
}

/** The same where it stands alone, such as in the head of a sheet. */
export function ActionIconButton({ className, ...attributes }: ComponentProps<typeof ActionClusterButton>) {
  // The larger size goes in as className, which the button lists after its own size-7; the
  // caller's classes come later still.
  return <ActionClusterButton className={cn('size-9', className)} {...attributes} />
}

export type EntityActionTone =
  | 'movie'
  | 'book'
  | 'character'
  | 'place'
  | 'item'
  | 'project'
  | 'universe'
  | 'scene'
  | 'cut'
  | 'collection'
  | 'inbox'
  | 'voice'
  | 'default'

/** The pill of "create" actions. Creating looks the same whatever is created. */
export function entityActionButtonClasses(_tone: EntityActionTone = 'default', className?: string) {
  // Pointer events stay on while disabled, because an element without them can't show the
  // not-allowed cursor.
  return studioButtonVariants({
    variant: 'primary',
    className: cn(
      'border border-action font-medium hover:bg-action/85',
      'disabled:pointer-events-auto disabled:cursor-not-allowed disabled:opacity-50',
      className,
    ),
  })
}
