import { ChevronLeft } from 'lucide-react'
import type { MouseEvent, ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { cn } from '@/frontend/lib/styling/cn'
import { studioButtonVariants } from './studio-button'
import { Tooltip } from './tooltip'

export interface WayBack {
  href: string
  /** Where it leads. */
  label?: string
  tooltip?: string
  onClick?: (event: MouseEvent) => void
}

interface WorkspaceHeaderProps {
  /** Missing where nothing is stored yet that one could go back to. */
  back?: WayBack
  icon?: ReactNode
  /** A text, or a heading that can be changed in place. */
  title: ReactNode
  /** What comes and goes, such as whether the words are safe. It moves neither the title nor the tools. */
  status?: ReactNode
  /** A line below the title. */
  details?: ReactNode
  /** The page has a heading of its own, which its guide explains. */
  hasPageHeading?: boolean
  /** Its tools are many: in a narrow window they stand below the title. */
  wraps?: boolean
  className?: string
  /** The tools at the right. */
  children?: ReactNode
}

/** The bar above everything that fills the window: what it is, whether it is safe, and what can be done with all of it. */
export function WorkspaceHeader(props: WorkspaceHeaderProps) {
  const { back, icon, title, status, details, hasPageHeading, wraps, className, children } = props
  return (
    <header className={cn('@container/bar shrink-0 border-b border-hairline', className)}>
      <div
        className={cn(
          'flex items-center gap-x-3',
          wraps ? 'min-h-12.75 flex-wrap @min-[1100px]/bar:flex-nowrap' : 'h-12.75',
        )}
      >
        <div
          data-onboarding-target={hasPageHeading ? undefined : onboardingTargets.pageHeader}
          className={cn('mr-auto flex min-w-0 items-center gap-2', wraps && '@min-[1100px]/bar:max-w-1/4')}
        >
          {back && <BackLink {...back} />}
          {icon && <span className="shrink-0 text-ink-2 [&_svg]:size-4.5">{icon}</span>}
          <div className="min-w-0">
            <div className="flex h-6 items-center gap-3">
              {typeof title === 'string' ? (
                <h1 className="truncate text-ui-15 sm:text-ui-18">{title}</h1>
              ) : (
                title
              )}
              <div
                role="status"
                className="flex shrink-0 items-center gap-1.5 text-ui-12 whitespace-nowrap text-ink-2 empty:hidden"
              >
                {status}
              </div>
            </div>
            {details && (
              <div className="flex h-4 items-center gap-1.5 text-ui-12 whitespace-nowrap text-ink-2">
                {details}
              </div>
            )}
          </div>
        </div>
        <div
          data-onboarding-target={onboardingTargets.pageActions}
          className={cn(
            'flex items-center gap-2',
            wraps ? 'min-w-0 grow @max-[760px]/bar:basis-full' : 'shrink-0',
          )}
        >
          {children}
        </div>
      </div>
    </header>
  )
}

function BackLink({ href, label, tooltip, onClick }: WayBack) {
  const copy = useStudioCopy()
  return (
    <Tooltip label={tooltip ?? label ?? copy('Back')}>
      <Link
        href={href}
        onClick={onClick}
        aria-label={label ?? copy('Back')}
        className={studioButtonVariants({ variant: 'ghost', size: 'sm', iconOnly: true, className: '-ml-2' })}
      >
        <ChevronLeft aria-hidden />
      </Link>
    </Tooltip>
  )
}
