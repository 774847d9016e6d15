/*
 * Offers two ways on from the chosen views: generating more camera views beside the first one, or
 * reconstructing the set from all of them. What is typed and picked lives in the choices of
 * useSetWork, not here. Both buttons go through askPrice and name the job and the chosen frames as
 * their source. Reconstruction also waits until at least two views are chosen and the person has
 * said that they look right.
 */
import { Circle, CircleCheck } from 'lucide-react'
import { useId } from 'react'
import { ChipButton } from '@/frontend/components/ui/chip'
import { Label } from '@/frontend/components/ui/label'
import { NumberBox } from '@/frontend/components/ui/number-box'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { lateralCameraTargets } from '@/frontend/lib/sets/building/atlas-camera'
import { typedNumber } from '@/frontend/lib/values/typed-numbers'
import { useSetWork } from '../set-work'

/**
 * Given to the number box and used again for the check below, so that the field and the button
 * keep the same limits.
 */
const offsets = { min: 0.01, max: 10, step: 0.1 }

/** What can be made of views whose depth is known: more views beside them, or the set. */
export function ReconstructPanel({ jobId }: { jobId: string }) {
  const copy = useStudioCopy()
  // Starts the ids that tie each label to its field, so they stay unique if the panel is on the
  // page more than once.
  const ids = useId()
  const { views, frames, choices, choose, isLocked, askPrice } = useSetWork()
  // looksRight holds back reconstruction alone; camera views can be generated without it, which
  // helps when one view is too few. A picked quality other than refined is stored as draft, so no
  // third value gets in.
  const { looksRight, quality, offset } = choices
  // Spread into both requests, so they name the same job and frames. The frames are copied into an
  // array of their own, apart from the shared selection.
  const source = { source_job_id: jobId, source_frames: [...frames] }
  // The new cameras are worked out from the first chosen view. If it has no camera, the button is
  // disabled, even if another chosen view has one.
  const camera = views[0]?.camera
  // The choice keeps what was typed, so a half-typed number can stay in the field; it becomes a
  // number here.
  const distance = typedNumber(offset)
  // Both limits are allowed: 0.01 and 10 pass, 0 and 10.5 do not. NaN fails both comparisons, so
  // it disables the button as well.
  const isInReach = distance >= offsets.min && distance <= offsets.max
  return (
    <div className="flex w-full flex-col items-start gap-6">
      <div className="flex flex-wrap items-end gap-2">
        <div className="w-32">
          <Label htmlFor={`${ids}-offset`}>{copy('Camera offset')}</Label>
          <NumberBox
            id={`${ids}-offset`}
            value={offset}
            onType={(typed) => choose({ offset: typed })}
            disabled={isLocked}
            className="mt-2"
            {...offsets}
          />
        </div>
        <StudioButton
          className="h-10"
          disabled={isLocked || !isInReach || !camera}
          onClick={() =>
            camera &&
            void askPrice({
              task: 'atlasGenerate',
              ...source,
              targets: lateralCameraTargets(camera, distance),
            })
          }
        >
          {copy('Generate camera views')}
        </StudioButton>
        <p className="w-full max-w-[60ch] text-ui-12 text-ink-2">
          {copy('Adds six views from beside the first selected one, up to this many meters away.')}
        </p>
      </div>
      <div className="flex flex-col items-start gap-3">
        <ChipButton
          selected={looksRight}
          disabled={isLocked}
          label={
            <>
              {looksRight ? <CircleCheck aria-hidden /> : <Circle aria-hidden />}
              {copy('Views look right')}
            </>
          }
          onClick={() => choose({ looksRight: !looksRight })}
        />
        <div className="flex flex-wrap items-end gap-2">
          <div className="w-72 max-w-full">
            <Label htmlFor={`${ids}-quality`}>{copy('Reconstruction quality')}</Label>
            <Select
              value={quality}
              disabled={isLocked}
              onValueChange={(chosen) => choose({ quality: chosen === 'refined' ? 'refined' : 'draft' })}
            >
              <SelectTrigger id={`${ids}-quality`} className="mt-2">
                <SelectValue />
              </SelectTrigger>
              <SelectContent>
                <SelectItem value="draft">{copy('Draft · faster preview')}</SelectItem>
                <SelectItem value="refined">{copy('Refined · higher quality')}</SelectItem>
              </SelectContent>
            </Select>
          </div>
          <StudioButton
            variant="primary"
            className="h-10"
            disabled={isLocked || views.length < 2 || !looksRight}
            onClick={() => void askPrice({ task: 'posedImages2Splats', ...source, quality })}
          >
            {copy('Reconstruct set')}
          </StudioButton>
        </div>
        {(views.length < 2 || !looksRight) && (
          <p className="max-w-[60ch] text-ui-13">
            {copy(
              views.length < 2
                ? 'A set takes at least two views. Select another one, or generate camera views.'
                : 'Look at each view. When all show the same place, press “Views look right”.',
            )}
          </p>
        )}
        <p className="max-w-[60ch] text-ui-12 text-ink-2">
          {copy(
            'Draft makes a quick preview. Refined runs a separate reconstruction from the selected views. Review the views and price before each run.',
          )}
        </p>
      </div>
    </div>
  )
}
