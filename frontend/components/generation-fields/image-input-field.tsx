/*
 * Shows one picture slot with buttons to browse, to enter an address and to remove. The slot keeps
 * no picture of its own: the parent passes the address in, and each choice goes back to it through
 * a callback. Only whether the address panel is open is held here; an address submitted there goes
 * straight to the parent.
 */
import { Image as ImageIcon, Images, Link, X } from 'lucide-react'
import { useRef, useState } from 'react'
import { MediaPicture } from '@/frontend/components/media/media-picture'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { ImageUrlEntryPanel } from './image-url-entry-panel'

interface ImageInputFieldProps {
  /** Empty for none. */
  imageUrl: string
  label: string
  /** Missing where there is nothing to choose from. */
  onBrowse?: () => void
  /**
   * Gets the trimmed address, and only after the panel has managed to load the picture.
   */
  onManualInput: (address: string) => void
  onRemove: () => void
}

/** A picture for a request: chosen from the universe, or named by its address. */
export function ImageInputField({
  imageUrl,
  label,
  onBrowse,
  onManualInput,
  onRemove,
}: ImageInputFieldProps) {
  const copy = useStudioCopy()
  const [isEntering, setIsEntering] = useState(false)
  const entryButton = useRef<HTMLButtonElement>(null)
  // Passed to the panel as its onClose, so it runs after a submitted address as well as on Escape.
  // The focused input goes away with the panel; without the call to focus, someone on a keyboard
  // would lose their place.
  const closeEntry = () => {
    setIsEntering(false)
    entryButton.current?.focus()
  }
  // An empty imageUrl shows the icon, keeps the buttons in view and leaves out the one for
  // removing. Over a picture the buttons stay hidden until hover or focus, except on a coarse
  // pointer, which can't hover.
  return (
    <div role="group" aria-label={label} className="flex flex-col gap-2">
      <div className="group relative grid h-18 w-32 place-items-center overflow-hidden rounded-control bg-ink/8">
        {imageUrl ? (
          <MediaPicture src={imageUrl} alt={copy('Preview')} />
        ) : (
          <ImageIcon className="size-6 text-ink-2/50" aria-hidden />
        )}
        <ActionCluster
          tone="reference"
          className={cn(
            'absolute',
            imageUrl &&
              'opacity-0 transition-opacity duration-150 group-focus-within:opacity-100 group-hover:opacity-100 motion-reduce:transition-none pointer-coarse:opacity-100',
          )}
        >
          {onBrowse && (
            <ActionClusterButton tone="reference" title={copy('Browse images')} onClick={onBrowse}>
              <Images aria-hidden />
            </ActionClusterButton>
          )}
          <ActionClusterButton
            tone="reference"
            ref={entryButton}
            title={copy('Enter image URL')}
            aria-expanded={isEntering}
            onClick={() => setIsEntering(!isEntering)}
          >
            <Link aria-hidden />
          </ActionClusterButton>
          {imageUrl && (
            <ActionClusterButton tone="reference" title={copy('Remove image')} onClick={onRemove}>
              <X aria-hidden />
            </ActionClusterButton>
          )}
        </ActionCluster>
      </div>
      {isEntering && <ImageUrlEntryPanel onSubmit={onManualInput} onClose={closeEntry} />}
    </div>
  )
}
