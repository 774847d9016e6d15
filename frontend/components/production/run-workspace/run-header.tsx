/*
 * Heads a run's page with the way back, its name, the menu, and a line with its status, kind and
 * stage. The menu comes ready-made from the caller.
 */
import type { ComponentProps, ReactNode } from 'react'
import { StudioPageHeader } from '@/frontend/components/ui/page-header'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { productionKindLabel } from '@/frontend/lib/production/production-labels'
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import { productionStageLabel } from '@/frontend/lib/production/production-stages'
import { RunStatus } from '../run-status'
import { BackToRuns } from './back-to-runs'

/**
 * Takes over the props of the back button, which are passed on untouched; a prop added there needs
 * no change here.
 */
interface RunHeaderProps extends ComponentProps<typeof BackToRuns> {
  run: ProductionRun
  menu: ReactNode
}

export function RunHeader({ run, menu, ...back }: RunHeaderProps) {
  const copy = useStudioCopy()
  // The kind is needed twice: for its own label and for that of the stage.
  const { name, stage, production_kind: kind } = run
  return (
    <div className="flex items-start gap-2">
      <BackToRuns {...back} />
      <div className="min-w-0 flex-1">
        <StudioPageHeader title={name} actions={menu} />
        <p className="mt-1 flex flex-wrap items-center gap-x-3 text-ui-13 text-ink-2">
          <RunStatus run={run} />
          {[productionKindLabel(kind, copy), productionStageLabel(stage, kind, copy)].join(' · ')}
        </p>
      </div>
    </div>
  )
}
