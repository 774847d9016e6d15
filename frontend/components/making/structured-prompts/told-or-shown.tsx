import type { ReactNode } from 'react'
import { PROMPT_FIELD_LABEL_CLASS } from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { MediaInput } from '@/frontend/components/media/inputs/media-input'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export interface ShownPicture {
  imageUrl: string
  /** The picture's place among those that are sent. */
  imageNumber: number | null
  /** Missing where there is nothing to choose from. */
  onBrowse?: () => void
  onManualInput: (address: string) => void
  onRemove: () => void
}

/** One part of a picture's prompt, told in words or shown as a picture. */
export function ToldOrShown({
  label,
  picture,
  onToggle,
  children,
}: {
  label: string
  /** What shows it at present. */
  picture?: ShownPicture
  /** Missing where only words are possible. */
  onToggle?: () => void
  children: ReactNode
}) {
  const copy = useStudioCopy()
  return (
    <div className="flex flex-col gap-1.5">
      <div className="flex items-baseline justify-between gap-2">
        <span className={PROMPT_FIELD_LABEL_CLASS}>{label}</span>
        {onToggle && (
          <button type="button" onClick={onToggle} className="text-ui-11 text-ink-2 hover:text-ink">
            {picture ? copy('Switch to text') : copy('Switch to image')}
          </button>
        )}
      </div>
      {picture ? <Picture label={label} {...picture} /> : children}
    </div>
  )
}

function Picture({ label, imageNumber, ...picture }: ShownPicture & { label: string }) {
  const copy = useStudioCopy()
  return (
    <>
      <div role="group" aria-label={label}>
        <MediaInput
          kind="image"
          size="sm"
          addresses={[picture.imageUrl]}
          onBrowse={picture.onBrowse}
          onManualInput={(_, address) => picture.onManualInput(address)}
          onRemove={picture.onRemove}
        />
      </div>
      {imageNumber !== null && (
        <p className="text-ui-11 text-ink-2">
          {copy('Image {0} - Reference as "image {0}" in prompts', imageNumber)}
        </p>
      )}
    </>
  )
}
