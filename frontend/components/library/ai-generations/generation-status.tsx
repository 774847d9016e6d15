/*
 * Shows the state of a generation as a translated label with a sign before it: a spinner while
 * isUnderWay holds, otherwise a dot. The dot is filled with the current text colour, so it follows
 * the colour that comes with the label.
 */
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'
import { generationOutcome, isUnderWay } from '@/frontend/lib/making/generations/generation-outcome'
import { cn } from '@/frontend/lib/styling/cn'

export function GenerationStatus({ generation }: { generation: AiGeneration }) {
  const copy = useStudioCopy()
  const { label, color } = generationOutcome(generation)
  return (
    <span className={cn('inline-flex items-center gap-1.5', color)}>
      {isUnderWay(generation) ? (
        <Spinner size="xs" />
      ) : (
        <span aria-hidden className="size-1.5 rounded-full bg-current" />
      )}
      {copy(label)}
    </span>
  )
}
