import { StatusDot } from '@/frontend/components/ui/status-dot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { productionStatusLabel } from '@/frontend/lib/production/production-labels'
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import type { StatusTone } from '@/frontend/lib/styling/tones'

const tones: Readonly<Record<string, StatusTone>> = {
  active: 'busy',
  complete: 'ready',
  needs_review: 'attention',
}

/** Where a run stands, for those who look at it from outside. */
export function RunStatus({ run }: { run: ProductionRun }) {
  const copy = useStudioCopy()
  const status = shownStatusOf(run)
  return <StatusDot tone={tones[status] ?? 'neutral'} label={productionStatusLabel(status, copy)} />
}

/** Nobody has paused a draft, and what waits for its person doesn't go on by itself. */
function shownStatusOf({ status, is_draft, awaits_person }: ProductionRun): string {
  if (status === 'paused' && is_draft) return 'draft'
  return status === 'active' && awaits_person ? 'needs_review' : status
}
