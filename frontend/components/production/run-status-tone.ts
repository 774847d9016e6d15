/*
 * Turns a run's stored status into a dot tone; one outside the table, such as paused, comes out
 * neutral.
 */
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import type { StatusTone } from '@/frontend/lib/styling/tones'

const tones: Readonly<Record<string, StatusTone>> = {
  active: 'busy',
  complete: 'ready',
  needs_review: 'attention',
}

export const runStatusTone = (status: ProductionRun['status']): StatusTone => tones[status] ?? 'neutral'
