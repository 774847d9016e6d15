/*
 * Draws the button on a library node that leads to its picker. The media type chooses the
 * translated name, and the button itself holds no state: a press is handed to the caller.
 */
import { LibraryBig } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { PreviewMediaType } from '@/frontend/lib/workflows/preview-media'

const names: Record<PreviewMediaType, string> = {
  image: text('Image Library'),
  video: text('Video Library'),
  audio: text('Audio Library'),
  splat: text('Splat Library'),
  glb: text('3D Library'),
}

interface AssetLibraryButtonProps {
  mediaType: PreviewMediaType
  selectedCount: number
  onOpenLibrary: () => void
}

/** Opens what a library node can hold, and tells how much it holds. */
export function AssetLibraryButton({ mediaType, selectedCount, onOpenLibrary }: AssetLibraryButtonProps) {
  const copy = useStudioCopy()
  // The count is added only above zero: with three picks the button reads "Image Library (3)",
  // with none just "Image Library".
  const name = copy(names[mediaType])
  return (
    <StudioButton className="self-start" onClick={onOpenLibrary}>
      <LibraryBig aria-hidden />
      {selectedCount > 0 ? `${name} (${selectedCount})` : name}
    </StudioButton>
  )
}
