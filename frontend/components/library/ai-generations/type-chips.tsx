/*
 * Shows a chip for each type of generation with its count and its share, and with the money spent
 * on it as the title. The selection belongs to the parent; a click on the selected chip sends an
 * empty string and so clears it.
 */
import { ChipButton } from '@/frontend/components/ui/chip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { GenerationStats } from '@/frontend/lib/making/generations/ai-generation'
import { generationTypeLabel } from '@/frontend/lib/making/generations/generation-labels'
import { GenerationTypeIcon } from '@/frontend/lib/making/generations/generation-type-icon'
import { formatSpending } from './format-spending'

interface TypeChipsProps {
  operations: GenerationStats['byOperation']
  /** An operation, or empty. */
  selected: string
  onSelect: (operation: string) => void
}

/** What the person generates, with the share of each type. */
export function TypeChips({ operations, selected, onSelect }: TypeChipsProps) {
  const copy = useStudioCopy()
  // The shares are parts of this sum and are rounded one by one: three types with a count of 1
  // show 33% each, which makes 99%. If all counts are 0, the check further down gives 0% instead
  // of dividing by zero.
  const total = operations.reduce((sum, { count }) => sum + count, 0)
  if (operations.length === 0) return null
  return (
    <div role="group" aria-label={copy('Generation types')} className="flex flex-wrap gap-1.5">
      {operations.map(({ operation, count, cost }) => (
        <ChipButton
          key={operation}
          selected={operation === selected}
          title={copy('{0} spent', formatSpending(cost, copy))}
          onClick={() => onSelect(operation === selected ? '' : operation)}
          label={
            <>
              <GenerationTypeIcon type={operation} size="size-3.5" />
              {copy(generationTypeLabel(operation))}
              <span className="text-ink-2 tabular-nums">
                {count} · {total > 0 ? Math.round((100 * count) / total) : 0}%
              </span>
            </>
          }
        />
      ))}
    </div>
  )
}
