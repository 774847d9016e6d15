/*
 * Draws one panel's picture in a wide frame, with buttons to generate, upload, browse for or
 * remove it. The slot changes no picture itself: the address, the saving flag and the error come
 * in as props, and a click only calls back to the parent. Its one piece of state is the address
 * that last failed to load, which puts the placeholder back in the frame.
 */
import { Image, Images, type LucideIcon, Sparkles, Upload, X } from 'lucide-react'
import { useId, useState } from 'react'
import { hasStudioFor } from '@/frontend/components/making/ai-generate/studios'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface PanelArtSlotProps {
  /** As the panel's header says it. */
  number: number
  image?: string
  /**
   * While true, a spinner covers the frame, the remove button is gone and the others are disabled,
   * so no second change starts from this slot.
   */
  isSaving?: boolean
  /**
   * Goes through `copy` before it is shown, so it has to be a text the translator can take.
   */
  error?: string
  onGenerate: () => void
  onUpload: () => void
  onBrowse: () => void
  onRemove: () => void
}

/** The picture of a panel, and the ways to get one. */
export function PanelArtSlot({ number, image, isSaving = false, error, ...actions }: PanelArtSlotProps) {
  const copy = useStudioCopy()
  // Holds the failed address and not a mere flag, so a new address gets its own try without a
  // reset. After a.png fails, `lost` is a.png and the placeholder shows; once `image` is b.png the
  // two differ and the picture is drawn again.
  const [lost, setLost] = useState<string>()
  const slotId = useId()
  // Chooses between picture and placeholder only. The remove button asks for `image` alone, so a
  // picture that can't be loaded can still be taken away.
  const hasImage = image !== undefined && image !== lost
  return (
    <div
      id={slotId}
      role="group"
      aria-label={copy('Panel {0} image', number)}
      className="flex max-w-60 flex-col gap-1"
    >
      <span className="text-ui-12 leading-6 text-ink-2 tabular-nums">{String(number).padStart(2, '0')}</span>
      <div className="group relative aspect-video overflow-hidden rounded-control bg-ink/5">
        {hasImage ? (
          <MediaPicture
            src={image}
            alt={copy('Art for panel {0}', number)}
            onError={() => setLost(image)}
            // Panels are often tall, with some sky above the heads.
            className="object-[50%_25%]!"
          />
        ) : (
          <span className="flex size-full flex-col items-center justify-center gap-1 text-ui-12 text-ink-2">
            <Image aria-hidden className="size-5" />
            {copy('Panel image')}
          </span>
        )}
        {isSaving && (
          <span
            role="status"
            aria-label={copy('Saving panel image')}
            className="absolute inset-0 grid place-items-center bg-surface-1/70"
          >
            <Spinner />
          </span>
        )}
        {image !== undefined && !isSaving && (
          <button
            type="button"
            aria-label={copy('Remove image from panel {0}', number)}
            title={copy('Remove panel image')}
            onClick={actions.onRemove}
            className="absolute top-1.5 right-1.5 grid size-6 place-items-center rounded-full bg-glass text-white shown-on-approach hover:bg-black/80"
          >
            <X aria-hidden className="size-3.5" />
          </button>
        )}
      </div>
      {error && (
        <p role="alert" className="text-ui-12 text-fault">
          {copy(error)}
        </p>
      )}
      <div className="-ml-1.5 flex">
        {hasStudioFor('image') && (
          <SlotButton
            slotId={slotId}
            icon={Sparkles}
            label={copy('Generate')}
            disabled={isSaving}
            onClick={actions.onGenerate}
          />
        )}
        <SlotButton
          slotId={slotId}
          icon={Upload}
          label={copy('Upload')}
          disabled={isSaving}
          onClick={actions.onUpload}
        />
        <SlotButton
          slotId={slotId}
          icon={Images}
          label={copy('Library')}
          disabled={isSaving}
          onClick={actions.onBrowse}
        />
      </div>
    </div>
  )
}

interface SlotButtonProps {
  /**
   * Id of the slot's group. Its label describes each button to a screen reader, which otherwise
   * hears the same "Upload" at every panel.
   */
  slotId: string
  icon: LucideIcon
  label: string
  disabled: boolean
  onClick: () => void
}

/**
 * With only an icon to see, `label` serves twice, as the tooltip and as the accessible name.
 */
function SlotButton({ slotId, icon: Icon, label, ...button }: SlotButtonProps) {
  return (
    <Tooltip label={label}>
      <StudioButton
        size="sm"
        variant="ghost"
        iconOnly
        aria-label={label}
        aria-describedby={slotId}
        {...button}
      >
        <Icon aria-hidden />
      </StudioButton>
    </Tooltip>
  )
}
