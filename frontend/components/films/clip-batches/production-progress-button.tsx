/*
 * Offers one button for the next step of a sequence, which nextProductionStep works out from the
 * Shots and the progress. The kind of the step picks the callback, and nothing is drawn without
 * progress or a step.
 */
import { ArrowRight } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { nextProductionStep } from '@/frontend/lib/films/clip-batches/next-production-step'
import type { ProductionProgress } from '@/frontend/lib/films/clip-batches/production-progress'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface ProductionProgressButtonProps {
  progress: ProductionProgress | undefined
  shots: readonly Shot[]
  onFrames: (sheetId: string) => void
  onClips: (batchId: string) => void
  onEdit: () => void
}

/** Leads to what brings the sequence on. */
export function ProductionProgressButton({
  progress,
  shots,
  onFrames,
  onClips,
  onEdit,
}: ProductionProgressButtonProps) {
  const copy = useStudioCopy()
  const step = nextProductionStep(shots, progress, copy)
  if (!progress || !step) return null
  // The keys must match the kinds of step. Frames and clips need an id from the progress, so this
  // comes after the check above.
  const take = {
    frames: () => onFrames(progress.sheet_id),
    clips: () => onClips(progress.batch_id),
    edit: onEdit,
  }
  return (
    <StudioButton variant="primary" size="sm" onClick={take[step.kind]}>
      {step.label} <ArrowRight aria-hidden />
    </StudioButton>
  )
}
