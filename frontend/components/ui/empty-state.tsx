/*
 * Draws what stands where there is nothing to list: a centred message with optional icon, hint and
 * action, the same message with a minimum height for lists, and a link or button made to serve as
 * that action. It also holds a collapsible panel, which the error states reuse for their technical
 * details. The messages and the call to action keep no state; the panel keeps its own open flag,
 * which counts unless the caller supplies one.
 */
import { ChevronRight, Plus } from 'lucide-react'
import { useId, useState, type ComponentProps, type ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { entityActionButtonClasses, type EntityActionTone } from './action-cluster'
import { StatusDot } from './status-dot'

/**
 * `icon`, `hint` and `action` bring their own margins and are left out when falsy, so a missing
 * one leaves no gap. A hint of 0 would still be printed, bare, because React renders the 0 that
 * `&&` yields.
 */
export function EmptyStateMessage({
  title,
  hint,
  icon,
  action,
  className,
}: {
  title: ReactNode
  hint?: ReactNode
  icon?: ReactNode
  action?: ReactNode
  className?: string
}) {
  return (
    <div
      className={cn(
        'flex flex-col items-center justify-center px-4 py-8 text-center wrap-anywhere',
        className,
      )}
    >
      {icon && <span className="mb-3 text-ink-2 [&_svg]:size-6">{icon}</span>}
      <p className="text-ui-15 font-medium text-balance text-ink">{title}</p>
      {hint && <p className="mt-1 max-w-[40ch] text-ui-13 text-balance text-ink-2">{hint}</p>}
      {action && <div className="mt-4">{action}</div>}
    </div>
  )
}

/** The empty state of a list. */
export function StudioEmptyState({
  label,
  hint,
  cta,
  icon,
}: {
  label: ReactNode
  hint?: ReactNode
  cta?: ReactNode
  icon?: ReactNode
}) {
  return (
    <div data-ws-root="">
      <EmptyStateMessage title={label} hint={hint} icon={icon} action={cta} className="min-h-56" />
    </div>
  )
}

/**
 * Either a link, which takes nothing beyond `href` and the shared look, or a button, which also
 * takes button props such as `onClick`. The `href?: undefined` of the second arm lets the test on
 * `target.href` tell them apart.
 */
type CtaProps = {
  tone?: EntityActionTone
  spaced?: boolean
  className?: string
  icon?: ReactNode
  showIcon?: boolean
  children: ReactNode
} & ({ href: string } | ({ href?: undefined } & ComponentProps<'button'>))

export function StudioEmptyStateCta({
  tone = 'default',
  spaced = true,
  className,
  icon = <Plus />,
  showIcon = true,
  children,
  ...target
}: CtaProps) {
  const look = entityActionButtonClasses(tone, cn(spaced && 'mt-4', className))
  const content = (
    <>
      {showIcon && (
        <span aria-hidden className="grid size-4 place-items-center">
          {icon}
        </span>
      )}
      {children}
    </>
  )
  if (target.href !== undefined) {
    return (
      <Link href={target.href} className={look}>
        {content}
      </Link>
    )
  }
  // The spread follows `type="button"`, so a caller may pass `type="submit"`; without that, a
  // click inside a form doesn't submit it.
  return (
    <button type="button" {...target} className={look}>
      {content}
    </button>
  )
}

/** A summary line that opens and closes a region. */
export function EmptyStatePanel({
  summary,
  children,
  defaultOpen = false,
  open,
  onOpenChange,
  meta,
  attention = false,
  className,
}: {
  summary: ReactNode
  children?: ReactNode
  defaultOpen?: boolean
  open?: boolean
  onOpenChange?: (open: boolean) => void
  meta?: ReactNode
  attention?: boolean
  className?: string
}) {
  const copy = useStudioCopy()
  const regionId = `${useId()}-panel`
  const [ownOpen, setOwnOpen] = useState(defaultOpen)
  // A given `open` wins, even when it is `false`; the panel's own flag counts only while `open` is
  // left out.
  const isOpen = open ?? ownOpen

  // The next value comes from what is shown, not from `ownOpen`. With `open={false}` a click
  // reports `true`, yet the panel stays shut until the caller passes `open={true}`.
  const toggle = () => {
    setOwnOpen(!isOpen)
    onOpenChange?.(!isOpen)
  }
  // The section stays in the page while closed, so `aria-controls` still finds its id. Its
  // children are unmounted, though, and lose their state on closing.
  return (
    <div className={className}>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={regionId}
        onClick={toggle}
        className="flex min-h-8 w-full items-center gap-2 rounded-control px-2 py-1 text-left text-ui-13 font-medium text-ink transition-colors duration-150 hover:bg-ink/5 motion-reduce:transition-none"
      >
        <ChevronRight
          aria-hidden
          className={cn(
            'size-3.5 shrink-0 text-ink-2 transition-transform duration-150 motion-reduce:transition-none',
            isOpen && 'rotate-90',
          )}
        />
        <span className="min-w-0 truncate">{summary}</span>
        {attention && <StatusDot tone="attention" title={copy('Needs attention')} />}
        {meta && <span className="ml-auto shrink-0 pl-2 text-ui-12 font-normal text-ink-2">{meta}</span>}
      </button>
      <section id={regionId} hidden={!isOpen} className="animate-ws-arrive motion-reduce:animate-none">
        {isOpen && children}
      </section>
    </div>
  )
}
