/*
 * Lets the user choose the Shots for a batch and the options shared by all of them. The view state
 * owns the ticks, and the rows and both buttons change them through view.select with Shot ids.
 * Beside that, each Shot is checked for frames that don't fit its clip, and approved frames that
 * aren't used yet can be attached in one go.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { canTick, hasFormerEnd, missingClips } from '@/frontend/lib/films/clip-batches/batch-selection'
import {
  type ClipBatchOptions,
  type ClipBatchShot,
  MAX_BATCH_SHOTS,
} from '@/frontend/lib/films/clip-batches/clip-batch'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import { writeDockTarget } from '@/frontend/lib/films/shots/dock-target'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useDirectShotVideoCapabilities } from '@/frontend/lib/films/shots/use-shot-generation'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { toggled } from '@/frontend/lib/values/toggled'
import { BatchSettings } from './batch-settings'
import { BatchShotRow } from './batch-shot-row'
import type { BatchViewState } from './use-batch-view'
import { useUnusedFrames } from './use-unused-frames'

interface BatchSelectionProps {
  storyboard: StoryboardAddress
  /** The same Shots with all that was made of them. */
  sequence: readonly Shot[]
  shots: readonly ClipBatchShot[]
  view: BatchViewState
  isBusy: boolean
  options: ClipBatchOptions
  onChange: (options: ClipBatchOptions) => void
  onOpenShot: (shotId: string) => void
}

/** Which Shots get a clip, and what is set for all of them. */
export function BatchSelection({
  storyboard,
  sequence,
  shots,
  view,
  isBusy,
  options,
  onChange,
  onOpenShot,
}: BatchSelectionProps) {
  const copy = useStudioCopy()
  const { data: models } = useDirectShotVideoCapabilities()
  // These must be the same objects as in shots, because includes compares by identity. That is why
  // the rows get the plain Shot, while the altered copies below serve only the frame checks.
  const { selected } = view
  const ids = selected.map(({ shot_id }) => shot_id)
  // Whoever ticks a Shot that has a clip wants another one.
  const wanted = shots.map((shot) => (selected.includes(shot) ? { ...shot, has_clip: false } : shot))
  // Gets the altered Shots, so a ticked one is judged as if it had no clip yet.
  const { unused, isAttaching, attachAll } = useUnusedFrames(storyboard, wanted, sequence)
  // Gives one concern at most; the unused start Frame goes before the former End Frame.
  const concernOf = (shot: ClipBatchShot) => {
    if (unused.includes(shot.shot_id)) return text('This Clip doesn’t begin with your approved Frame.')
    if (hasFormerEnd(shot, sequence))
      return text('This Clip still ends with the End Frame of your former start.')
    return undefined
  }
  // Attaching frames also ticks their Shots. The Set drops doubles and the earlier ticks come
  // first, so [a, b] with [b, c] attached gives [a, b, c], and anything beyond MAX_BATCH_SHOTS is
  // cut from the newly attached ones. Rows can't be ticked while attaching, since the result
  // builds on the ids from the moment of the click.
  return (
    <>
      <BatchSettings options={options} onChange={onChange} />
      <div className="flex flex-wrap items-center justify-between gap-x-4 gap-y-1">
        <p className="text-ui-13 text-ink-2">
          {copy('Existing clips are kept. Select their Shot explicitly to create another Take.')}
        </p>
        <div className="flex flex-wrap gap-1">
          {unused.length > 0 && (
            <StudioButton
              size="sm"
              disabled={isBusy || isAttaching}
              onClick={async () =>
                view.select([...new Set([...ids, ...(await attachAll())])].slice(0, MAX_BATCH_SHOTS))
              }
            >
              {copy('Use approved Frames as start')}
            </StudioButton>
          )}
          <StudioButton size="sm" variant="ghost" onClick={() => view.select(missingClips(shots))}>
            {copy('Select missing clips')}
          </StudioButton>
        </div>
      </div>
      <ul className="grid gap-2 @min-[900px]:grid-cols-2">
        {shots.map((shot, index) => (
          <BatchShotRow
            key={shot.shot_id}
            shot={shot}
            index={index}
            modelLabel={models?.find(({ model }) => model === shot.model)?.label}
            isSelected={selected.includes(shot)}
            isDisabled={isBusy || isAttaching || !canTick(shot, selected)}
            concern={concernOf(wanted[index] ?? shot)}
            onToggle={() => view.select(toggled(ids, shot.shot_id))}
            onOpen={() => {
              // A Shot without a start picture needs one first, so the image target is written
              // before the Shot is opened.
              if (!shot.start_image) writeDockTarget(shot.shot_id, 'image')
              onOpenShot(shot.shot_id)
            }}
          />
        ))}
      </ul>
    </>
  )
}
