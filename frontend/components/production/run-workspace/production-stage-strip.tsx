/*
 * Lists the stages as dots, in a row that wraps or in a column. The current one also gets
 * aria-current and heavier text, so that it isn't marked by colour alone.
 */
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ProductionStageStep } from '@/frontend/lib/production/production-stages'
import { cn } from '@/frontend/lib/styling/cn'

interface ProductionStageStripProps {
  steps: readonly ProductionStageStep[]
  vertical?: boolean
}

/**
 * Has a tone for each state a step can have; the literal types let the compiler reject a state
 * that is missing here.
 */
const tones = { done: 'ready', current: 'busy', pending: 'neutral' } as const

/** How far a run has come. */
export function ProductionStageStrip({ steps, vertical = false }: ProductionStageStripProps) {
  const copy = useStudioCopy()
  return (
    <ol
      aria-label={copy('Production stages')}
      className={cn('flex gap-x-5 gap-y-2', vertical ? 'flex-col' : 'flex-wrap')}
    >
      {steps.map(({ key, label, state }) => (
        <li key={key} aria-current={state === 'current' ? 'step' : undefined}>
          <StatusDot
            tone={tones[state]}
            label={label}
            className={cn('text-ui-13', state === 'current' && 'font-medium text-ink')}
          />
        </li>
      ))}
    </ol>
  )
}
