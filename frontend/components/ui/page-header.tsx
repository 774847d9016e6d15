import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { onboardingTargets } from '@/frontend/lib/guides/onboarding-targets'
import { cn } from '@/frontend/lib/styling/cn'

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
  actions?: ReactNode
  wrapActionsOnMobile?: boolean
}) {
  return (
    <header data-onboarding-target={onboardingTargets.pageHeader}>
      {eyebrow && <div className="mb-2">{eyebrow}</div>}
      <div
        className={cn(
          'flex items-center justify-between gap-x-4 gap-y-3',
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
            className="flex shrink-0 items-center gap-2"
          >
            {actions}
          </div>
        )}
      </div>
      {subtitle && <p className="mt-1 max-w-2xl text-ui-13 text-pretty text-ink-2">{subtitle}</p>}
    </header>
  )
}
