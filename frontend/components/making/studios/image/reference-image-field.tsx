/*
 * Shows an attached reference picture with its label and buttons to change or remove it. It keeps
 * no state: the caller owns the address and reacts to both buttons, and the field disappears once
 * the address it is given is blank.
 */
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { cardClass } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface ReferenceImageFieldProps {
  imageUrl: string
  label: string
  /**
   * Disables changing the picture but not removing it, so an attached picture can be taken off
   * even where browsing is unavailable.
   */
  canBrowseUniverseImages: boolean
  onBrowse: () => void
  onRemove: () => void
}

/** The picture that shows what a field tells. */
export function ReferenceImageField({
  imageUrl,
  label,
  canBrowseUniverseImages,
  onBrowse,
  onRemove,
}: ReferenceImageFieldProps) {
  const copy = useStudioCopy()
  // An address of spaces counts as no picture, so no empty frame with buttons appears.
  if (!imageUrl.trim()) return null
  return (
    <div role="group" aria-label={label} className={cn(cardClass, 'flex flex-wrap items-center gap-3 p-2')}>
      <span className="size-14 shrink-0 overflow-hidden rounded-[6px]">
        <MediaPicture src={imageUrl} alt="" />
      </span>
      <span className="flex min-w-32 flex-1 flex-col gap-0.5">
        <span className="truncate text-ui-13 font-medium">{label}</span>
        <span className="text-ui-12 text-ink-2">{copy('Visual reference attached')}</span>
      </span>
      <span className="flex flex-wrap gap-1">
        <StudioButton variant="ghost" size="sm" disabled={!canBrowseUniverseImages} onClick={onBrowse}>
          {copy('Change image')}
        </StudioButton>
        <StudioButton variant="ghost" size="sm" onClick={onRemove}>
          {copy('Remove image')}
        </StudioButton>
      </span>
    </div>
  )
}
