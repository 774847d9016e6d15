/*
 * Lets the user cut a rectangle out of a picture and hands the result to the caller as a blob.
 * `useCropFrame` holds the one crop state, with mode, frame, typed ratio and loaded picture, which
 * the stage, the controls and the pixel readout share. Saving cuts the current frame out of the
 * image element on the stage, waits until the caller has taken the blob, and then closes the
 * dialog.
 */
import { Crop } from 'lucide-react'
import { useRef, useState } from 'react'
import { optionOnClass } from '@/frontend/components/ui/chip'
import { GenerationSlider } from '@/frontend/components/ui/generation-slider'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalFooter, StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  CROP_MODE_OPTIONS,
  croppedPixels,
  MIN_CROP_PERCENT,
  parsePositiveNumber,
  widestFrame,
} from '@/frontend/lib/media/crop-frame'
import { cn } from '@/frontend/lib/styling/cn'
import { cropPicture } from './crop-picture'
import { CropStage } from './crop-stage'
import { type CropState, useCropFrame } from './use-crop-frame'

interface ImageCropModalProps {
  isOpen: boolean
  onClose: () => void
  /** As stored. */
  imageUrl: string
  /**
   * Shown above the picture, and in full as a tooltip where it is cut short. It isn't passed to
   * `onCropComplete`, so the blob arrives there without a name.
   */
  imageName: string
  /** Receives what was cut out: a JPEG, or a PNG where it has transparent areas. */
  onCropComplete: (crop: Blob) => Promise<void>
}

/** Cuts a part out of a picture, which itself stays as it is. */
export function ImageCropModal({ isOpen, onClose, ...picture }: ImageCropModalProps) {
  const copy = useStudioCopy()
  return (
    <StudioModalShell
      isOpen={isOpen}
      onClose={onClose}
      title={copy('Crop image')}
      eyebrow={copy('Image editor')}
      icon={<Crop aria-hidden />}
      panelZClass={menuZIndex.nested}
      backdropZClass={menuZIndex.overlay}
    >
      <CropEditor {...picture} onClose={onClose} />
    </StudioModalShell>
  )
}

/**
 * The hooks live here and not in `ImageCropModal`, so the frame and the saving state belong to the
 * content of the shell and last as long as that is mounted.
 */
function CropEditor({ imageUrl, imageName, onCropComplete, onClose }: Omit<ImageCropModalProps, 'isOpen'>) {
  const copy = useStudioCopy()
  const crop = useCropFrame()
  // The stage attaches its image element to this ref, because `cropPicture` needs the element
  // itself and not only its address.
  const picture = useRef<HTMLImageElement>(null)
  // Set when the stage reports a failure. Nothing here sets it back, so it lasts as long as the
  // editor is mounted.
  const [hasFailed, setFailed] = useState(false)
  const [isSaving, setSaving] = useState(false)
  // Empty until the picture is known. Until then the readout shows the loading text and the save
  // button stays disabled; afterwards this is the size of the cut in pixels, following the frame
  // as it changes.
  const cropped = crop.picture && croppedPixels(crop.frame, crop.picture)

  const save = async () => {
    // The ref is null while no image element is mounted, and then there is nothing to cut from.
    if (!picture.current) return
    // Set before the first await, so that the button is disabled while the crop is made and handed
    // over, and a second click can't start another save.
    setSaving(true)
    try {
      // If either the cutting or the handing over rejects, `onClose` isn't reached. The dialog
      // then stays open with its frame, and the user can try again.
      await onCropComplete(await cropPicture(picture.current, crop.frame))
      onClose()
    } catch (failure) {
      console.error('Failed to save cropped image:', failure)
    }
    // Reached after a failure too, because the catch doesn't throw again. Otherwise the button
    // would stay disabled after a failed save.
    setSaving(false)
  }
  return (
    <>
      <div className="flex min-h-0 flex-1 flex-col-reverse gap-5 p-5 md:flex-row">
        <CropControls crop={crop} />
        <div className="flex min-h-0 min-w-0 flex-1 flex-col gap-3">
          <div className="flex items-baseline justify-between gap-4">
            <h3 title={imageName} className="truncate text-ui-13 font-medium">
              {imageName}
            </h3>
            <p className="shrink-0 text-ui-12 text-ink-2 tabular-nums">
              {cropped
                ? copy('{0} × {1} px', `${cropped.width}`, `${cropped.height}`)
                : copy('Loading image…')}
            </p>
          </div>
          <CropStage
            imageUrl={imageUrl}
            crop={crop}
            pictureRef={picture}
            hasFailed={hasFailed}
            onFail={() => setFailed(true)}
          />
          <p className="text-ui-12 text-ink-2">
            {copy('Drag inside the frame to move it. Pull a corner to resize.')}
          </p>
        </div>
      </div>
      <StudioModalFooter onCancel={onClose} isBusy={isSaving}>
        <StudioButton variant="primary" disabled={isSaving || !cropped} onClick={() => void save()}>
          {isSaving && <Spinner size="sm" />}
          {copy(isSaving ? 'Saving…' : 'Save crop')}
        </StudioButton>
      </StudioModalFooter>
    </>
  )
}

/**
 * Changes the frame only through the crop state: the mode buttons call `chooseMode`, the slider
 * calls `scale`. The fields for a ratio appear only in the mode `custom-ratio`.
 */
function CropControls({ crop }: { crop: CropState }) {
  const copy = useStudioCopy()
  const { mode, frame, shape } = crop
  // The widest the frame can get in its present shape, in percent, and the upper end of the
  // slider. Rounding down keeps the slider's last step within what fits: 56.25 becomes 56. A very
  // narrow shape could round down to 0, so the result is held at 1 or more.
  const largest = Math.max(1, Math.floor(widestFrame(shape)))
  // The slider's lower end must not lie above its upper end, so the smaller of `MIN_CROP_PERCENT`
  // and `largest` is taken. The value needs a similar limit, because it is rounded to the nearest
  // number: a width of 56.6 gives 57, which would lie outside a range that ends at 56.
  return (
    <div className="flex shrink-0 flex-col gap-6 overflow-y-auto max-md:max-h-3/5 md:w-64">
      <section className="flex flex-col gap-3">
        <div>
          <h3 className="text-ui-13 font-medium">{copy('Aspect ratio')}</h3>
          <p className="text-ui-12 text-ink-2">{copy('Choose a frame, then adjust it on the image.')}</p>
        </div>
        <div className="grid grid-cols-2 gap-1.5">
          {CROP_MODE_OPTIONS.map(({ value, label, detail }) => (
            <button
              key={value}
              type="button"
              aria-pressed={value === mode}
              onClick={() => crop.chooseMode(value)}
              className={cn(
                'flex items-baseline justify-between gap-2 rounded-control px-3 py-2 text-ui-13 font-medium inset-ring transition-colors duration-150 motion-reduce:transition-none',
                value === mode ? optionOnClass : 'bg-ink/6 inset-ring-transparent hover:bg-ink/10',
                value === 'free' && 'col-span-2',
              )}
            >
              {copy(label)}
              <span className="text-ui-12 font-normal text-ink-2">{copy(detail)}</span>
            </button>
          ))}
        </div>
        {mode === 'custom-ratio' && <CustomRatio crop={crop} />}
        {mode === 'free' && (
          <p className="text-ui-12 text-ink-2">{copy('Pull any corner to reshape freely.')}</p>
        )}
      </section>
      <section className="flex flex-col gap-3">
        <div>
          <h3 className="text-ui-13 font-medium">{copy('Crop size')}</h3>
          <p className="text-ui-12 text-ink-2">{copy('Resize from the center.')}</p>
        </div>
        <GenerationSlider
          aria-label={copy('Crop size')}
          min={Math.min(MIN_CROP_PERCENT, largest)}
          max={largest}
          step={1}
          suffix="%"
          disabled={!crop.picture}
          value={Math.min(largest, Math.round(frame.width))}
          onChange={crop.scale}
        />
      </section>
    </div>
  )
}

/**
 * Both fields edit the same typed ratio, one side each, so 16 and 9 are entered separately.
 */
function CustomRatio({ crop }: { crop: CropState }) {
  const copy = useStudioCopy()
  return (
    <div className="flex items-center gap-2" data-no-sheet-drag="">
      <RatioSide crop={crop} side="width" label={copy('Custom ratio width')} />:
      <RatioSide crop={crop} side="height" label={copy('Custom ratio height')} />
    </div>
  )
}

/**
 * The field holds the text as it was typed, so an entry that is empty or half written isn't
 * changed under the user's hands. Only on leaving the field is it parsed and written back as a
 * number, with 1 to fall back on. An emptied field therefore becomes 1. Each call names just the
 * side that is edited.
 */
function RatioSide({ crop, side, label }: { crop: CropState; side: 'width' | 'height'; label: string }) {
  const { typedRatio, typeRatio } = crop
  return (
    <NumberBox
      min={0.01}
      aria-label={label}
      value={typedRatio[side]}
      onType={(typed) => typeRatio({ [side]: typed })}
      onBlur={() => typeRatio({ [side]: String(parsePositiveNumber(typedRatio[side], 1)) })}
      className="tabular-nums"
    />
  )
}
