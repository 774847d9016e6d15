/*
 * Lays the sequences of a scene out as a grid of cards, or puts an empty state in its place. A
 * search without hits shows the message it was given, while a scene without sequences offers to
 * create one. What the cards need besides their sequence and link passes through from the parent
 * unchanged.
 */
import { StoryboardIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { EmptyStateMessage, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import type { StoryboardSummary } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { StoryboardSequenceCard, type StoryboardSequenceCardProps } from './storyboard-sequence-card'

interface StoryboardSequenceGridProps extends Omit<StoryboardSequenceCardProps, 'sequence' | 'href'> {
  sequences: readonly StoryboardSummary[]
  getSequenceHref: (sequence: StoryboardSummary) => string
  onCreateSequence: () => void
  isCreating: boolean
  /** Given while the sequences are searched. */
  emptySearchMessage?: string
}

export function StoryboardSequenceGrid({
  sequences,
  getSequenceHref,
  onCreateSequence,
  isCreating,
  emptySearchMessage,
  ...card
}: StoryboardSequenceGridProps) {
  const copy = useStudioCopy()
  // Has to come before the general case, or a search without hits would invite the person to
  // create a first sequence.
  if (sequences.length === 0 && emptySearchMessage) {
    return <EmptyStateMessage icon={<StoryboardIcon />} title={emptySearchMessage} className="min-h-56" />
  }
  if (sequences.length === 0) {
    return (
      <EmptyStateMessage
        icon={<StoryboardIcon />}
        title={copy('No sequences yet')}
        hint={copy('Create a sequence to start directing shots for this scene.')}
        action={
          <StudioEmptyStateCta tone="scene" spaced={false} disabled={isCreating} onClick={onCreateSequence}>
            {copy(isCreating ? 'Creating…' : 'New sequence')}
          </StudioEmptyStateCta>
        }
        className="min-h-56"
      />
    )
  }
  // Columns are at least 18rem wide, and min() lets a single one shrink to a narrower container
  // instead of overflowing. A container of 40rem holds two, since three would need 54rem before
  // any gaps.
  return (
    <div className="grid grid-cols-[repeat(auto-fill,minmax(min(18rem,100%),1fr))] gap-x-5 gap-y-8">
      {sequences.map((sequence) => (
        <StoryboardSequenceCard
          key={sequence.id}
          {...card}
          sequence={sequence}
          href={getSequenceHref(sequence)}
        />
      ))}
    </div>
  )
}
