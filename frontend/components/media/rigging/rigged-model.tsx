/*
 * Shows a rigged model in a viewer and lets one joint at a time be bent. The viewer mounts once
 * its box has come into view and then reports the names of the joints, and the controls below wait
 * for that report. The chosen joint, the angle and the skeleton switch are kept here and go to the
 * viewer as props, so the controls and the model follow the same state.
 */
import { useId, useState } from 'react'
import { useInViewOnce } from '@/frontend/components/media/tiles/use-in-view-once'
import { ModelViewer } from '@/frontend/components/media/viewers-3d/model-viewer'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toProxy3DMediaUrl } from '@/frontend/lib/media/media-urls'

/**
 * The slider runs from -45 to 45 degrees, and each newly chosen joint starts at 0.
 */
const mostDegrees = 45

/** A rigged model, whose joints can be bent to see how they move it. */
export function RiggedModel({ url }: { url: string }) {
  const copy = useStudioCopy()
  // Joins the slider to the visible text that names its joint. A generated id stays unique when
  // several models are on the page.
  const poseId = useId()
  // What is seen above it loads first.
  const { ref, isVisible } = useInViewOnce({ rootMargin: '0px' })
  // Undefined until the viewer has reported. An empty list is a report too: the switch and a count
  // of 0 appear then, but no choice of joints.
  const [joints, setJoints] = useState<readonly string[]>()
  const [isSkeletonShown, setSkeletonShown] = useState(false)
  // Empty while no joint is chosen. That is the value of the first option, it hides the slider,
  // and the viewer gets undefined for it.
  const [joint, setJoint] = useState('')
  const [angle, setAngle] = useState(0)
  return (
    <div className="flex w-full flex-col gap-3 text-ui-13">
      <div ref={ref} className="dark aspect-square w-full overflow-hidden rounded-surface bg-black text-ink">
        {isVisible && (
          <ModelViewer
            variant="preview"
            url={toProxy3DMediaUrl(url)}
            showSkeleton={isSkeletonShown}
            onSkeletonInfo={setJoints}
            poseJoint={joint || undefined}
            poseAngle={angle}
          />
        )}
      </div>
      {joints && (
        <div className="flex items-center justify-between gap-3">
          <label className="flex items-center gap-2">
            <CheckboxInput
              checked={isSkeletonShown}
              onChange={(event) => setSkeletonShown(event.target.checked)}
            />
            {copy('Show skeleton')}
          </label>
          <span className="text-ink-2">{copy('{0} joints', joints.length)}</span>
        </div>
      )}
      {joints && joints.length > 0 && (
        <PlainSelect
          aria-label={copy('Inspect joint')}
          value={joint}
          options={[
            { value: '', label: copy('Select a joint') },
            ...joints.map((name) => ({ value: name, label: copy(name) })),
          ]}
          onChange={(choice) => {
            setJoint(choice)
            // Without this, a bend of 30 degrees would jump from the last joint to the new one.
            // React applies both changes in one render, so the viewer isn't given the new joint
            // with the old angle.
            setAngle(0)
          }}
        />
      )}
      {joint && (
        <div className="flex flex-col gap-1.5">
          <span id={poseId} className="text-ink-2">
            {copy('Pose {0}', copy(joint))}
          </span>
          <GenerationSlider
            aria-labelledby={poseId}
            min={-mostDegrees}
            max={mostDegrees}
            step={1}
            value={angle}
            onChange={setAngle}
            suffix="°"
          />
        </div>
      )}
    </div>
  )
}
