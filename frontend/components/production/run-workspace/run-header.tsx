import { ChevronLeft } from 'lucide-react'
import type { ReactNode } from 'react'
import { StudioPageHeader } from '@/frontend/components/ui/page-header'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link, staysInWindow } from '@/frontend/lib/navigation/navigation'
import { productionKindLabel, productionStatusLabel } from '@/frontend/lib/production/production-labels'
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import { productionStageLabel } from '@/frontend/lib/production/production-stages'
import { runStatusTone } from '../run-status-tone'

interface RunHeaderProps {
  run: ProductionRun
  /** The page of all runs. */
  runsHref: string
  /** Shows all runs in place of their page. */
  onBack?: () => void
  /** Asked before the run is left; the answer may come later. */
  onLeave: (leave: () => void) => void
  onOpenRuns: () => void
  menu: ReactNode
}

export function RunHeader({ run, runsHref, onBack, onLeave, onOpenRuns, menu }: RunHeaderProps) {
  const copy = useStudioCopy()
  const { name, status, stage, production_kind: kind } = run
  const look = studioButtonVariants({ variant: 'ghost', size: 'sm', iconOnly: true })
  const label = onBack ? copy('All runs') : copy('Production workspace')
  return (
    <div className="flex items-start gap-2">
      <Tooltip label={label}>
        {onBack ? (
          <StudioButton variant="ghost" size="sm" iconOnly aria-label={label} onClick={() => onLeave(onBack)}>
            <ChevronLeft aria-hidden />
          </StudioButton>
        ) : (
          <Link
            href={runsHref}
            aria-label={label}
            className={look}
            onClick={(event) => {
              if (!staysInWindow(event)) return
              event.preventDefault()
              onLeave(onOpenRuns)
            }}
          >
            <ChevronLeft aria-hidden />
          </Link>
        )}
      </Tooltip>
      <div className="min-w-0 flex-1">
        <StudioPageHeader title={name} actions={menu} />
        <p className="mt-1 flex flex-wrap items-center gap-x-3 text-ui-13 text-ink-2">
          <StatusDot tone={runStatusTone(status)} label={productionStatusLabel(status, copy)} />
          {[productionKindLabel(kind, copy), productionStageLabel(stage, kind, copy)].join(' · ')}
        </p>
      </div>
    </div>
  )
}
