/*
 * Chooses what the large stage shows by the kind of its subject. A take or an input goes to the
 * media view and an empty Shot to the invitation to make something. A running generation shows its
 * progress, and whatever is left counts as failed and offers a retry. Each case returns, so the
 * order of the checks narrows the type for the code below them.
 */
import { TechnicalDetails } from '@/frontend/components/ui/error-state'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { StageContent } from '@/frontend/lib/films/shots/stage-content'
import type { GenerationFailure } from '@/frontend/lib/films/takes/generation-failure'
import { takeKindLabel } from '@/frontend/lib/films/takes/take-kinds'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { EmptyStage, type EmptyStageProps } from './empty-stage'
import { StageMessage, StageSurface } from './stage-surface'
import { StagedMedia, type StagedMediaProps } from './staged-media'

/**
 * Both views get the same rest of the props, so isPlaying is declared once, by way of
 * StagedMediaProps.
 */
export interface DirectStageProps
  extends Omit<StagedMediaProps, 'subject'>, Omit<EmptyStageProps, 'isPlaying'> {
  subject: StageContent
  /** Why the Shot’s last generation failed. */
  failure?: GenerationFailure
  onRetry: () => void
}

/** The Shot’s Take, large, or how far it has come. */
export function DirectStage({ subject, failure, onRetry, ...props }: DirectStageProps) {
  const copy = useStudioCopy()
  if (subject.kind === 'take' || subject.kind === 'input') return <StagedMedia subject={subject} {...props} />
  if (subject.kind === 'empty') return <EmptyStage {...props} />

  const kind = copy(takeKindLabel(subject.mediaType))
  if (subject.kind === 'generating') {
    // Progress that is missing or zero shows no number at all. A value of 41.6 reads as 42%.
    const { progress } = subject
    return (
      <StageSurface busy role="status">
        <StageMessage
          title={
            <>
              {copy('Generating a {0}', kind)}
              {progress ? <span className="ml-2 tabular-nums">{Math.round(progress)}%</span> : null}
            </>
          }
          text={copy('It lands in the strip below. Keep working, or look at another Take meanwhile.')}
        />
      </StageSurface>
    )
  }
  // A known failure brings its own title, and its hint where it has one. Without it, the title
  // names the kind of Take and the general advice is used.
  return (
    <StageSurface role="alert">
      <StageMessage
        title={failure ? copy(failure.title) : copy('The {0} did not finish', kind)}
        text={copy(failure?.hint ?? 'Try again, or pick another model in Options.')}
      >
        <StudioButton variant="primary" onClick={onRetry}>
          {copy('Try again')}
        </StudioButton>
        <StudioButton onClick={props.onOpenOptions}>{copy('Change options')}</StudioButton>
      </StageMessage>
      {failure?.detail && (
        <TechnicalDetails summary={copy('Technical details')} className="max-h-32">
          {failure.detail}
        </TechnicalDetails>
      )}
    </StageSurface>
  )
}
