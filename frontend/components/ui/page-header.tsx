/*
 * Draws the heading of a page, either alone or with a link back to a list in front of it. The
 * second form passes its remaining props on to the first and takes their types from it, so a prop
 * added there works in both. The header and its actions carry `data-onboarding-target` attributes,
 * by which they can be found in the page.
 */
import { ChevronLeft, type LucideIcon } from 'lucide-react'
import type { ComponentProps, ReactNode } from 'react'
import { Link } from '@/frontend/lib/navigation/navigation'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { cn } from '@/frontend/lib/styling/cn'
import { studioButtonVariants } from './studio-button'
import { Tooltip } from './tooltip'

/** The title of an ordinary page. */
export function StudioPageHeader({
  title,
  subtitle,
  icon: Icon,
  eyebrow,
  actions,
  wrapActionsOnMobile = false,
}: {
  title: ReactNode
  subtitle?: ReactNode
  icon?: LucideIcon
  /** Stands above the title. */
  eyebrow?: ReactNode
  /**
   * Without them, the `pageActions` target isn't in the page either.
   */
  actions?: ReactNode
  /**
   * Below `md`, lets the actions move under the title and wrap among themselves. Otherwise they
   * keep their width and a long title is cut short.
   */
  wrapActionsOnMobile?: boolean
}) {
  // The `min-w-0` on the heading lets it become narrower than its text; without it, `truncate`
  // would have no effect.
  return (
    <header data-onboarding-target={onboardingTargets.pageHeader}>
      {eyebrow && <div className="mb-2">{eyebrow}</div>}
      <div
        className={cn(
          'flex min-h-9 items-center justify-between gap-x-4 gap-y-3',
          wrapActionsOnMobile && 'max-md:flex-wrap',
        )}
      >
        <h1 className="flex min-w-0 items-center gap-2.5 text-ui-18 sm:text-ui-24">
          {Icon && <Icon aria-hidden className="size-4.5 shrink-0 text-ink-2" />}
          <span className="truncate">{title}</span>
        </h1>
        {actions && (
          <div
            data-onboarding-target={onboardingTargets.pageActions}
            className={cn(
              'flex shrink-0 items-center gap-2',
              wrapActionsOnMobile && 'max-md:shrink max-md:flex-wrap',
            )}
          >
            {actions}
          </div>
        )}
      </div>
      {subtitle && <p className="mt-1 max-w-2xl text-ui-13 text-pretty text-ink-2">{subtitle}</p>}
    </header>
  )
}

/** Brings a small button before the header to the height of its title. */
export const besideTitleClass = 'mt-[3px]'

/** The title of a page that belongs to a list. */
export function PageHeaderWithBack({
  backHref,
  backLabel,
  ...header
}: ComponentProps<typeof StudioPageHeader> & { backHref: string; backLabel: string }) {
  // The link shows only an icon, so `aria-label` gives it its name. `items-start` keeps it at the
  // top when a subtitle makes the header taller.
  return (
    <div className="flex items-start gap-2">
      <Tooltip label={backLabel}>
        <Link
          href={backHref}
          aria-label={backLabel}
          className={studioButtonVariants({
            variant: 'ghost',
            size: 'sm',
            iconOnly: true,
            className: besideTitleClass,
          })}
        >
          <ChevronLeft aria-hidden />
        </Link>
      </Tooltip>
      <div className="min-w-0 flex-1">
        <StudioPageHeader {...header} />
      </div>
    </div>
  )
}
