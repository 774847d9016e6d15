/*
 * Lets the user change a frame's exposure, compare the result with the original and save it as a
 * new picture. The opened desk feeds both the match with a reference and the preview; the manual
 * value and the weighted match add up to one number of stops, which drives the drawing. Saving
 * develops the frame at those stops, uploads it and only then hands its URL to the shot. The
 * upload is remembered, so a retry after a failed last step starts from there.
 */
import { useRef, useState } from 'react'
import { DirectField } from '@/frontend/components/films/shot-inspector/direct-field'
import { DirectSelect } from '@/frontend/components/films/shot-inspector/direct-select'
import { ImageComparisonSlider } from '@/frontend/components/media/tiles/image-comparison-slider'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { uploadEntityMedia } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import type { FrameAdjustDialogProps, FrameCreated } from './frame-tool'
import { useBrightnessMatch } from './use-brightness-match'
import { useExposureDesk, useExposurePreview } from './use-frame-exposure'

/**
 * The roles that FrameCreated takes as its third argument, without undefined; the empty string
 * beside it in the state stands for a plain take.
 */
type Role = NonNullable<Parameters<FrameCreated>[2]>

/** Brightens or darkens a frame, by hand or to the light of another picture. */
export function FrameExposureDialog({
  source,
  references,
  entity,
  onClose,
  onCreated,
}: FrameAdjustDialogProps) {
  const copy = useStudioCopy()
  const [referenceId, setReferenceId] = useState('')
  const [strength, setStrength] = useState(100)
  const [manual, setManual] = useState(0)
  const [role, setRole] = useState<Role | ''>('')
  const [isSaving, setIsSaving] = useState(false)
  const [saveFailure, setSaveFailure] = useState<string>()
  /** What is in the library already needn't be sent again when only the last step has failed. */
  const stored = useRef<{ stops: number; url: string }>(undefined)

  // Width and height come with the desk once the frame is open; the rest holds the reason when
  // opening failed.
  const { desk, width, height, ...frame } = useExposureDesk(source.url)
  const match = useBrightnessMatch(desk, source.url, referenceId)
  // The match counts by its strength and the manual value is added on top: manual 0.25 with a
  // match of 0.8 at 50% gives 0.25 + 0.4 = 0.65 stops. A match that is loading, failed or null
  // counts as 0, and so does a leftover one once no reference is chosen. The sum is not clamped
  // here, so it can go beyond the manual slider's range of -1 to 1.
  const stops = manual + (referenceId ? ((match.data ?? 0) * strength) / 100 : 0)
  const { preview, ...drawing } = useExposurePreview(desk, stops)
  const failure = frame.failure ?? drawing.failure

  // Saving waits until the preview shows exactly the current stops, so what gets saved is what the
  // user sees. While a match is being fetched it counts as 0, which would let an unfinished sum
  // through without the last check. At 0 stops there is nothing to correct.
  const isReady =
    desk !== undefined && preview?.stops === stops && stops !== 0 && !isSaving && !match.isFetching
  // Closing is ignored during a save, so the dialog stays to show a failure and keeps the stored
  // upload for the retry.
  const close = () => {
    if (!isSaving) onClose()
  }

  const store = async () => {
    // Reuses the upload only for the same stops. If adding to the shot failed at 0.5, a second try
    // at 0.5 skips developing and uploading, even with another role; at 0.55 the frame is
    // developed and uploaded anew.
    if (stored.current?.stops === stops || !desk) return stored.current?.url ?? ''
    const name = `frame-exposure-${crypto.randomUUID()}.png`
    const file = new File([await desk.develop(stops)], name, { type: 'image/png' })
    const options = {
      sceneUploadTarget: 'storyboard',
      source: 'extracted',
      parentMediaUrl: source.url,
    } as const
    const { url } = await uploadEntityMedia(entity, file, 'image', options)
    // Set only after the upload has succeeded, so a failed one is tried again in full.
    stored.current = { stops, url }
    return url
  }
  const save = async () => {
    if (!isReady) return
    setIsSaving(true)
    setSaveFailure(undefined)
    try {
      // The upload must be finished first, because the shot is given its URL. An empty role
      // becomes undefined, which adds the picture without a role.
      await onCreated(await store(), source.shotId, role || undefined)
      onClose()
    } catch (error) {
      setSaveFailure(humanizeError(error, text('Could not save the corrected Frame.')))
      // Saving is switched off only on failure. After success it stays on, so the button cannot
      // start a second save while the dialog is going away.
      setIsSaving(false)
    }
  }

  // One message at a time: the failed save comes first, as the latest thing the user did, then
  // trouble with the frame itself, then with the reference.
  const problem =
    saveFailure ??
    failure ??
    (match.error ? humanizeError(match.error, text('Could not load the reference Frame.')) : undefined)
  // Until the frame's size is known the picture area is held at 16:9. Where the match yields no
  // number, a hint takes the place of the strength slider, and the manual slider still works.
  return (
    <WorkspaceDialog open onClose={close} title={copy('Adjust Frame brightness')} size="lg">
      <div
        className="relative max-h-[min(420px,48dvh)] shrink-0 overflow-hidden rounded-surface bg-black"
        style={{ aspectRatio: width && height ? width / height : 16 / 9 }}
      >
        {preview ? (
          <ImageComparisonSlider
            original={normalizeMediaUrl(source.url)}
            upscaled={preview.url}
            resultLabel={text('Adjusted Frame')}
          />
        ) : (
          !failure && (
            <div className="grid size-full place-items-center text-white">
              <LabeledSpinner text={copy('Preparing Frame…')} />
            </div>
          )
        )}
      </div>
      {width !== undefined && (
        <p className="-mt-3 text-ui-12 text-ink-2">
          {width} × {height} · PNG · {copy('Original resolution')}
        </p>
      )}
      <DirectField label={copy('Match brightness to')}>
        {(id) => (
          <DirectSelect
            id={id}
            value={referenceId}
            disabled={isSaving}
            onChange={setReferenceId}
            options={[
              { value: '', label: copy('Manual adjustment') },
              ...references.map(({ mediaId, label }) => ({ value: mediaId, label })),
            ]}
          />
        )}
      </DirectField>
      {referenceId && (
        <div className="flex flex-col gap-3 text-ui-12 text-ink-2">
          <p>
            {copy(
              'Use a consistent reference across the sequence. Different framing or intentional shadows can affect the match.',
            )}
          </p>
          {match.isFetching ? (
            <p role="status">{copy('Loading reference…')}</p>
          ) : typeof match.data === 'number' ? (
            <Slider
              label={`${copy('Match strength')} · ${strength}%`}
              name={copy('Match strength')}
              value={strength}
              max={100}
              disabled={isSaving}
              onChange={setStrength}
            />
          ) : (
            <p>{copy('This reference has too little usable brightness detail. Use manual exposure.')}</p>
          )}
        </div>
      )}
      <Slider
        label={`${copy('Exposure')} · ${manual > 0 ? '+' : ''}${manual.toFixed(2)} EV`}
        name={copy('Frame exposure')}
        value={manual}
        min={-1}
        max={1}
        step={0.05}
        disabled={isSaving}
        onChange={setManual}
      />
      <DirectField label={copy('Save as')}>
        {(id) => (
          <DirectSelect
            id={id}
            value={role}
            disabled={isSaving}
            onChange={(next) => setRole(next as Role | '')}
            options={[
              { value: '', label: copy('New Frame Take') },
              { value: 'start_frame', label: copy('New Start Frame') },
              { value: 'end_frame', label: copy('New End Frame') },
            ]}
          />
        )}
      </DirectField>
      {problem && (
        <p role="alert" className="text-ui-13 text-fault">
          {copy(problem)}
        </p>
      )}
      <DialogFooter onCancel={close} isBusy={isSaving}>
        <StudioButton variant="primary" disabled={!isReady} onClick={() => void save()}>
          {isSaving ? copy('Saving…') : copy('Save Frame')}
        </StudioButton>
      </DialogFooter>
    </WorkspaceDialog>
  )
}

/**
 * The label is the visible line with the current value in it; the name is the fixed text for
 * screen readers.
 */
interface SliderProps {
  label: string
  name: string
  value: number
  min?: number
  max: number
  step?: number
  disabled: boolean
  onChange: (value: number) => void
}

/**
 * The visible line is hidden from screen readers, since its text changes with each step; the
 * slider carries the steady name instead and reports its value itself.
 */
function Slider({ label, name, ...slider }: SliderProps) {
  return (
    <div className="flex flex-col gap-1">
      <p aria-hidden className="text-ui-12 font-medium text-ink-2 tabular-nums">
        {label}
      </p>
      <GenerationSlider {...slider} aria-label={name} hideValueInput />
    </div>
  )
}
