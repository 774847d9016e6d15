import { ChevronLeft } from 'lucide-react'
import type { MouseEvent, ReactNode } from 'react'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { Link } from '@/frontend/lib/navigation/navigation'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'

export interface WayBack {
  href: string
  label: string
  tooltip: string
  onClick?: (event: MouseEvent) => void
}

interface WriterHeaderProps {
  /** Missing where nothing is stored yet that one could go back to. */
  back?: WayBack
  icon: ReactNode
  title: string
  /** Whether the words are safe. */
  status: ReactNode
  /** The page has a heading of its own, which its guide explains. */
  hasPageHeading?: boolean
  /** The tools at the right. */
  children: ReactNode
}

/** Stands above a text that is written: what it is, and whether it is saved. */
export function WriterHeader({ back, icon, title, status, hasPageHeading, children }: WriterHeaderProps) {
  return (
    <header
      data-onboarding-target={hasPageHeading ? undefined : onboardingTargets.pageHeader}
      className="flex min-h-13 flex-wrap items-center gap-x-2 gap-y-1 border-b border-hairline py-1.5"
    >
      {back && (
        <Tooltip label={back.tooltip}>
          <Link
            href={back.href}
            onClick={back.onClick}
            aria-label={back.label}
            className={studioButtonVariants({ variant: 'ghost', size: 'sm', iconOnly: true })}
          >
            <ChevronLeft aria-hidden />
          </Link>
        </Tooltip>
      )}
      <span className="shrink-0 text-ink-2 [&_svg]:size-4.5">{icon}</span>
      <div className="mr-auto flex min-w-32 flex-1 gap-x-3 max-md:flex-col md:items-center">
        <h1 className="truncate text-ui-15">{title}</h1>
        <div
          role="status"
          className="flex min-h-4 shrink-0 items-center empty:hidden gap-1.5 text-ui-12 whitespace-nowrap text-ink-2"
        >
          {status}
        </div>
      </div>
      <div data-onboarding-target={onboardingTargets.pageActions} className="flex items-center gap-2">
        {children}
      </div>
    </header>
  )
}
