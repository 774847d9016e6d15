/*
 * Shows the cut-out editor as a dialog and saves its result. One object from useCutout goes to
 * both the stage and the controls, so they work on the same picture, mask and tool. Saving goes
 * through the run method of that object and so shares its busy flag and error text with the
 * selection requests.
 */
import { Sparkles } from 'lucide-react'
import { useState } from 'react'
import { overlayZIndex } from '@/frontend/components/ui/layers'
import { StudioModalFooter, StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { UnsavedHere } from '@/frontend/components/ui/unsaved-here'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { CutoutCrop } from '@/frontend/lib/making/masks/segment-image'
import { encodeCanvas } from '@/frontend/lib/media/canvas'
import { cropCutout } from './crop-cutout'
import { CutoutControls } from './cutout-controls'
import { CutoutStage } from './cutout-stage'
import { type CutoutSource, useCutout } from './use-cutout'

interface ImageCutoutModalProps extends CutoutSource {
  onClose: () => void
  /** The dialog closes when it resolves; what it throws is shown. */
  onSave: (png: Blob, crop: CutoutCrop) => Promise<void>
  /**
   * Goes through copy just as the default text does.
   */
  saveLabel?: string
}

/** Makes a transparent picture of one subject of another, which itself stays as it is. Open while it is there. */
export function ImageCutoutModal(props: ImageCutoutModalProps) {
  // Another picture begins afresh.
  return <CutoutDialog key={props.sourceUrl} {...props} />
}

function CutoutDialog({ onClose, onSave, saveLabel, ...source }: ImageCutoutModalProps) {
  const copy = useStudioCopy()
  const cutout = useCutout(source)
  const { isBusy, picture, mask } = cutout
  // In screen pixels. It is kept here because the controls set it and the stage paints with it.
  const [brushSize, setBrushSize] = useState(24)

  // Crops, encodes, hands over and then closes. A failure in any of these steps is caught by run,
  // so the dialog stays open with its mask and saving can be tried again.
  const save = () =>
    cutout.run(text('Could not save the cutout'), async () => {
      // The button checks the mask alone; this check also covers the picture and narrows both
      // types.
      if (!picture || !mask) return
      const { cropped, crop } = cropCutout(picture, mask)
      // The crop comes from the same call as the pixels, so the two belong together.
      await onSave(await encodeCanvas(cropped, text('Could not create PNG')), crop)
      // Calls the prop itself, because the handler given to the shell ignores closing while a save
      // is running.
      onClose()
    })
  return (
    <StudioModalShell
      isOpen
      onClose={() => !isBusy && onClose()}
      layout="dialog"
      fillDialogBody
      title={copy('Extract subject')}
      eyebrow={copy('Image editor')}
      icon={<Sparkles aria-hidden />}
      panelZClass={overlayZIndex.cutoutPanel}
      backdropZClass={overlayZIndex.cutoutBackdrop}
      shellClassName="max-h-none max-w-[1600px]"
      footer={
        <StudioModalFooter
          onCancel={onClose}
          isBusy={isBusy}
          aside={copy('Saves a new PNG. The original image stays in your library.')}
        >
          <StudioButton variant="primary" disabled={isBusy || !mask} onClick={() => void save()}>
            {copy(saveLabel ?? text('Save transparent PNG'))}
          </StudioButton>
        </StudioModalFooter>
      }
    >
      {mask && !isBusy && <UnsavedHere />}
      <div className="flex min-h-0 flex-1 flex-col md:flex-row">
        <CutoutStage cutout={cutout} brushSize={brushSize} />
        <CutoutControls cutout={cutout} brushSize={brushSize} onBrushSizeChange={setBrushSize} />
      </div>
    </StudioModalShell>
  )
}
