/*
 * Draws two kinds of pill-shaped button rows from a list of options. In both, the caller holds the
 * value and hears of a choice through `onChange`. One is a group of toggle buttons, and Tab stops
 * at each. The other is a radio group with a single tab stop: its container handles the arrow keys
 * and clicks the next button, so keys and pointer choose by the same path.
 */
import type { KeyboardEvent, ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

const segmentClass =
  'inline-flex min-w-0 items-center justify-center gap-1.5 rounded-full font-medium transition-colors duration-150 ' +
  "select-none motion-reduce:transition-none [&_svg]:shrink-0 [&_svg:not([class*='size-'])]:size-3.5"

const raisedClass = 'bg-surface-1 text-ink shadow-raised dark:bg-ink/18'

/** A row of buttons for views and tools: pressing the current one is heard too. */
export function SegmentedControl<Value extends string>({
  label,
  value,
  options,
  onChange,
  raised = false,
  className,
}: {
  label: string
  value: Value
  options: readonly { value: Value; label?: ReactNode; icon?: ReactNode; title?: string }[]
  onChange: (value: Value) => void
  /** For what switches a view: the colour of actions is for what does something. */
  raised?: boolean
  className?: string
}) {
  return (
    <div
      role="group"
      aria-label={label}
      className={cn('inline-flex max-w-full items-center gap-0.5 rounded-full bg-ink/8 p-0.5', className)}
    >
      {options.map((option) => {
        const current = option.value === value
        return (
          <button
            key={option.value}
            type="button"
            title={option.title}
            aria-pressed={current}
            onClick={() => onChange(option.value)}
            className={cn(
              segmentClass,
              'h-7 px-3 text-ui-12 whitespace-nowrap',
              !current && 'text-ink-2 hover:text-ink',
              current && (raised ? raisedClass : 'bg-action text-action-foreground'),
            )}
          >
            {option.icon}
            {option.label && <span className="truncate">{option.label}</span>}
          </button>
        )
      })}
    </div>
  )
}

const keySteps: Record<string, number | undefined> = {
  ArrowRight: 1,
  ArrowDown: 1,
  ArrowLeft: -1,
  ArrowUp: -1,
}

/** In a group of radio buttons, the arrow keys choose. */
function chooseNext(event: KeyboardEvent<HTMLElement>) {
  const step = keySteps[event.key]
  // Keys outside the table have no step, so Tab, Space and Enter keep what they do by themselves.
  if (!step) return
  // Without this, an arrow key could scroll the page as well. Handlers further up don't hear the
  // key either.
  event.preventDefault()
  event.stopPropagation()
  // Read from the DOM at each key press, so the order is the one on screen and disabled options
  // are left out.
  const options = [...event.currentTarget.querySelectorAll<HTMLElement>('[role=radio]:not(:disabled)')]
  // Wraps at both ends. With two options, a step forward from the last is (1 + 1) % 2 = 0, the
  // first. A step back from the first is (0 - 1) % 2 = -1, which `at` reads as the last. If no
  // option is enabled, `next` is undefined and nothing happens.
  const next = options.at((options.indexOf(event.target as HTMLElement) + step) % options.length)
  // `click()` doesn't move the focus, so it is moved separately.
  next?.focus()
  next?.click()
}

/** One choice of several for forms and panels. Tab passes it as one. */
export function StudioSegmentedControl<Value extends string>({
  value,
  options,
  onChange,
  className,
  size = 'sm',
  fullWidth = true,
  'aria-label': label,
}: {
  value: Value
  options: readonly { value: Value; label: ReactNode; title?: string; disabled?: boolean }[]
  onChange: (value: Value) => void
  className?: string
  size?: 'sm' | 'md'
  fullWidth?: boolean
  'aria-label'?: string
}) {
  // If the value matches no option, the first one takes the tab stop. Otherwise every button would
  // have `tabIndex` -1 and Tab would skip the whole group.
  const tabStop = (options.find((option) => option.value === value) ?? options[0])?.value
  return (
    <div
      role="radiogroup"
      aria-label={label}
      onKeyDown={chooseNext}
      className={cn(
        'items-center gap-0.5 rounded-full border border-hairline bg-ink/8 p-0.5',
        fullWidth ? 'flex w-full' : 'inline-flex max-w-full',
        className,
      )}
    >
      {options.map((option) => {
        const checked = option.value === value
        return (
          <button
            key={option.value}
            type="button"
            role="radio"
            title={option.title}
            aria-checked={checked}
            tabIndex={option.value === tabStop ? 0 : -1}
            disabled={option.disabled}
            onClick={() => {
              // A press on the checked option stays silent, unlike in `SegmentedControl`.
              if (!checked) onChange(option.value)
            }}
            className={cn(
              segmentClass,
              'flex-1 px-3 text-ui-12 disabled:cursor-not-allowed disabled:opacity-40',
              size === 'sm' ? 'h-7' : 'h-8',
              checked ? raisedClass : 'text-ink-2 not-disabled:hover:text-ink',
            )}
          >
            <span className="truncate">{option.label}</span>
          </button>
        )
      })}
    </div>
  )
}
