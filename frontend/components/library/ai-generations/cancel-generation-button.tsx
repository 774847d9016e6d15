/*
 * Offers to cancel a generation and reports the outcome in a toast. It renders nothing where
 * canBeCanceled says no, so callers can place it without a check of their own.
 */
import { X } from 'lucide-react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'
import { canBeCanceled } from '@/frontend/lib/making/generations/generation-outcome'
import { useCancelAiGeneration } from '@/frontend/lib/making/generations/use-ai-generations'

/** Ends a clip that is still being made, where its provider can. */
export function CancelGenerationButton({
  generation,
  iconOnly = false,
}: {
  generation: AiGeneration
  /**
   * Drops the visible words. The label then moves to aria-label and the tooltip, which is
   * otherwise disabled because it would repeat the text.
   */
  iconOnly?: boolean
}) {
  const copy = useStudioCopy()
  const { mutate, isPending } = useCancelAiGeneration()
  // Stays below the hooks: a generation can stop being cancelable between two renders, and React
  // needs the same hooks in the same order each time.
  if (!canBeCanceled(generation)) return null

  const { request_id: requestId, model } = generation
  const cancel = () =>
    mutate(
      { generation, requestId, model },
      {
        onSuccess: () => toast.success(copy('Generation canceled')),
        onError(failure) {
          // The raw error goes to the console, while the toast shows a readable form of it, with
          // the given text as the fallback.
          console.error('Error canceling generation:', failure)
          toast.error(copy(humanizeError(failure, text('Failed to cancel generation'))))
        },
      },
    )
  const label = copy('Cancel generation')
  return (
    <Tooltip label={label} disabled={!iconOnly}>
      <StudioButton
        variant="danger"
        size="sm"
        iconOnly={iconOnly}
        aria-label={iconOnly ? label : undefined}
        disabled={isPending}
        onClick={cancel}
      >
        {isPending ? <Spinner size="xs" /> : <X aria-hidden />}
        {!iconOnly && label}
      </StudioButton>
    </Tooltip>
  )
}
