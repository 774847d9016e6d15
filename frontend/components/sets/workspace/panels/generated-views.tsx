/*
 * Shows the pictures of a job as tiles and, below them, the actions that suit the present
 * selection. The selection, the choices and the lock come from useSetWork, so the panels opened
 * here work on the same state. A single view can be saved as a camera setup or used as a frame.
 * Views without depth can be registered, views that all have depth can be reconstructed, and views
 * of the editing size can be edited.
 */
import { ChipButton } from '@/frontend/components/ui/chip'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { viewFrame } from '@/frontend/lib/sets/building/atlas-camera'
import type { AtlasJob, AtlasJobView } from '@/frontend/lib/sets/building/set-job'
import { formatOf, targetGrids } from '@/frontend/lib/sets/building/set-job-request'
import { useSetWork } from '../set-work'
import { MediaTile, MediaTileGrid } from './media-tile-grid'
import { ReconstructPanel } from './reconstruct-panel'
import { SaveCameraSetup } from './save-camera-setup'
import { ViewEditPanel } from './view-edit-panel'

export type UseFrame = (view: AtlasJobView, as: 'start' | 'end') => Promise<unknown>

interface GeneratedViewsProps {
  job: AtlasJob
  onUseFrame?: UseFrame
  onClose: () => void
}

/**
 * A view without a camera counts as not upright.
 */
const isUpright = ({ camera }: AtlasJobView) => camera !== undefined && formatOf(camera) === '9:16'

/** Masks are drawn on views of one size. */
export const fitsEditing = ({ camera }: AtlasJobView) =>
  camera?.intrinsics.width === viewFrame.width && camera.intrinsics.height === viewFrame.height

/** The pictures of a job, and what can be made of those that are chosen. */
export function GeneratedViews({ job, onUseFrame, onClose }: GeneratedViewsProps) {
  const copy = useStudioCopy()
  // frames holds places in job.output.views, counted from 0, while the labels count from 1: frame
  // 2 is shown as “View 3”.
  const { views, frames, chooseFrame, choices, choose, isLocked, askPrice, run } = useSetWork()
  const all = job.output?.views ?? []
  // Set when exactly one view is chosen, and undefined for none or several. SaveCameraSetup is
  // keyed by job and frame, so choosing another view starts it afresh.
  const [single] = views.length === 1 ? views : []
  // every is true for an empty list, so the length is asked too; without that, the reconstruction
  // panel would show with nothing chosen.
  const hasDepth = views.length > 0 && views.every((view) => view.has_linear_depth)
  // Registering is offered for the results of these two tasks, and goes away once all chosen views
  // have depth. One upright view among them is enough for the request to take the 9:16 grid.
  const canRegister = job.task === 'atlasTextToImage' || job.task === 'atlasChisel'
  // One chosen view of another size is enough to take editing away, even if it was switched on
  // before.
  const canEdit = views.length > 0 && views.every(fitsEditing)
  // One upright view sets the tile width and ratio for the whole grid, so that the tiles stay
  // alike.
  const hasUpright = all.some(isUpright)
  return (
    <div className="flex w-full flex-col items-start gap-6">
      <MediaTileGrid
        items={all}
        itemId={(_, frame) => String(frame)}
        // People are to judge them by what they see here. Upright ones are large enough side by side.
        minTileWidth={hasUpright ? 160 : 340}
        gap={10}
        label={copy('Generated views')}
      >
        {({ url }, frame, tabIndex) => (
          <MediaTile
            url={url}
            label={copy('View {0}', frame + 1)}
            isChosen={frames.includes(frame)}
            disabled={isLocked || !url}
            onChoose={() => chooseFrame(frame)}
            tabIndex={tabIndex}
            ratio={hasUpright ? 3 / 4 : 16 / 9}
            isWhole
          />
        )}
      </MediaTileGrid>
      {single && job.status === 'completed' && (
        <SaveCameraSetup key={`${job.id}/${frames[0]}`} jobId={job.id} frame={frames[0] ?? 0} />
      )}
      {single && onUseFrame && (
        <div className="flex flex-wrap gap-2">
          {(['start', 'end'] as const).map((place) => (
            <StudioButton
              key={place}
              disabled={isLocked}
              onClick={() =>
                void run(async () => {
                  // Closing waits for the frame to be taken over. If that fails, onClose is not
                  // reached and the error goes to run.
                  await onUseFrame(single, place)
                  onClose()
                })
              }
            >
              {copy(place === 'start' ? 'Use as start frame' : 'Use as end frame')}
            </StudioButton>
          ))}
        </div>
      )}
      {canRegister && views.length > 0 && !hasDepth && (
        <StudioButton
          variant="primary"
          disabled={isLocked}
          onClick={() =>
            void askPrice({
              task: 'images2PosedRGBD',
              images: views.map((view) => view.media_id),
              target_grid: targetGrids[views.some(isUpright) ? '9:16' : '16:9'],
            })
          }
        >
          {copy('Register selected views')}
        </StudioButton>
      )}
      {hasDepth && <ReconstructPanel jobId={job.id} />}
      {single && !canEdit && (
        <p className="max-w-[60ch] text-ui-12 text-ink-2">
          {copy(
            'Masked editing is available for 1280 × 720 landscape views. This view can be used as a Shot frame.',
          )}
        </p>
      )}
      {canEdit && (
        <ChipButton
          label={copy('Edit selected views')}
          selected={choices.isEditing}
          disabled={isLocked}
          onClick={() => choose({ isEditing: !choices.isEditing })}
        />
      )}
      {canEdit && choices.isEditing && <ViewEditPanel jobId={job.id} />}
    </div>
  )
}
