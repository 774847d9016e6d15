/*
 * Shows the settings of a batch of clips above the Shots that may join it. The selection lives in
 * `view`, and the options with the parent, so this component keeps neither: a tick or the button
 * for missing clips goes to `view.select`, and the new selection comes back through the props.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { canTick, missingClips } from '@/frontend/lib/storyboards/clip-batches/batch-selection'
import type { ClipBatchOptions, ClipBatchShot } from '@/frontend/lib/storyboards/clip-batches/clip-batch'
import { writeDockTarget } from '@/frontend/lib/storyboards/dock-target'
import { useDirectShotVideoCapabilities } from '@/frontend/lib/storyboards/use-shot-generation'
import { BatchSettings } from './batch-settings'
import { BatchShotRow } from './batch-shot-row'
import { type BatchViewState, toggled } from './use-batch-view'

interface BatchSelectionProps {
  shots: readonly ClipBatchShot[]
  view: BatchViewState
  isBusy: boolean
  options: ClipBatchOptions
  onChange: (options: ClipBatchOptions) => void
  onOpenShot: (shotId: string) => void
}

/** Which Shots get a clip, and what is set for all of them. */
export function BatchSelection({ shots, view, isBusy, options, onChange, onOpenShot }: BatchSelectionProps) {
  const copy = useStudioCopy()
  // Undefined while the models load, so a row has no model label until then.
  const { data: models } = useDirectShotVideoCapabilities()
  // Holds Shots, while `view.select` is given ids for a toggle. A row counts as ticked if its very
  // object is in here, so the selection has to be drawn from the same objects as `shots`; an equal
  // copy would look unticked.
  const { selected } = view
  const ids = selected.map(({ shot_id }) => shot_id)
  return (
    <>
      <BatchSettings options={options} onChange={onChange} />
      <div className="flex flex-wrap items-center justify-between gap-x-4 gap-y-1">
        <p className="text-ui-13 text-ink-2">
          {copy('Existing clips are kept. Select their Shot explicitly to create another Take.')}
        </p>
        <StudioButton size="sm" variant="ghost" onClick={() => view.select(missingClips(shots))}>
          {copy('Select missing clips')}
        </StudioButton>
      </div>
      <ul className="grid gap-2 @min-[900px]:grid-cols-2">
        {shots.map((shot, index) => (
          <BatchShotRow
            key={shot.shot_id}
            shot={shot}
            index={index}
            modelLabel={models?.find(({ model }) => model === shot.model)?.label}
            isSelected={selected.includes(shot)}
            isDisabled={isBusy || !canTick(shot, selected)}
            onToggle={() => view.select(toggled(ids, shot.shot_id))}
            onOpen={() => {
              // A Shot without a start image can't do without one first, so its dock is pointed at
              // the image. This is written before the Shot opens, so that it is there to be read.
              if (!shot.start_image) writeDockTarget(shot.shot_id, 'image')
              onOpenShot(shot.shot_id)
            }}
          />
        ))}
      </ul>
    </>
  )
}
