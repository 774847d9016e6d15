/*
 * Lists the clips of one batch as cards, under a short introduction that depends on the batch's
 * status. The ticks for approval live in the view state: each card reports its toggle here, and
 * the button above the list hands over all that are waiting at once. Model names come from the
 * video capabilities query.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { ClipBatch, ClipBatchEntry, ClipBatchShot } from '@/frontend/lib/films/clip-batches/clip-batch'
import { useDirectShotVideoCapabilities } from '@/frontend/lib/films/shots/use-shot-generation'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { toggled } from '@/frontend/lib/values/toggled'
import { BatchClipCard } from './batch-clip-card'
import type { BatchViewState } from './use-batch-view'

interface BatchClipsProps {
  entry: ClipBatchEntry
  shots: readonly ClipBatchShot[]
  view: BatchViewState
}

/**
 * A batch in another status gets no introduction.
 */
const introductions: Partial<Record<ClipBatch['status'], string>> = {
  draft: text('Review each Shot and the total maximum below. No clips have started.'),
  running: text(
    'You can close this workspace; the batch continues in the background. Cancel queued stops only clips that have not started.',
  ),
}

/** The clips of one batch: what would be made, what is being made, and what came of it. */
export function BatchClips({ entry: { batch, items }, shots, view }: BatchClipsProps) {
  const copy = useStudioCopy()
  // Undefined until loaded; the cards then fall back to a name made from the model itself.
  const { data: models } = useDirectShotVideoCapabilities()
  const introduction = introductions[batch.status]
  // The view holds whole items, but toggling works on their ids.
  const approving = view.approving.map(({ id }) => id)
  return (
    <>
      {introduction && <p className="max-w-[75ch] text-ui-13 text-ink-2">{copy(introduction)}</p>}
      {view.waiting.length > 0 && (
        <StudioButton
          size="sm"
          variant="ghost"
          className="-ml-3 self-start"
          onClick={() => view.approve(view.waiting)}
        >
          {copy('Select completed clips for approval')}
        </StudioButton>
      )}
      <ul className="grid grid-cols-[repeat(auto-fill,minmax(min(18rem,100%),1fr))] gap-4">
        {items.map((item, index) => {
          // A clip carries the number of its Shot in the storyboard, not its place in the batch.
          // If a batch holds only the Shots at 1 and 4, its second card gets index 4. A Shot that
          // is no longer in the list gives -1, and the place in the batch stands in.
          const place = shots.findIndex(({ shot_id }) => shot_id === item.shot_id)
          return (
            <BatchClipCard
              key={item.id}
              item={item}
              batch={batch}
              index={place === -1 ? index : place}
              modelLabel={models?.find(({ model }) => model === item.model)?.label}
              isApproving={approving.includes(item.id)}
              onToggle={() => view.approve(toggled(approving, item.id))}
            />
          )
        })}
      </ul>
    </>
  )
}
