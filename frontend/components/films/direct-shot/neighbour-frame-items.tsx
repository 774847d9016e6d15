import { DropdownMenuItem } from '@/frontend/components/ui/dropdown-menu'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export interface FrameExtraction {
  /** Missing where the neighbouring Shot has no clip. */
  onExtractLastFrame?: () => void
  onExtractNextFirstFrame?: () => void
  /** A frame is being taken from a clip. */
  extractingFrame?: boolean
}

/** The entries of a menu that take a frame from a neighbouring Shot’s clip. */
export function NeighbourFrameItems({ onExtractLastFrame, onExtractNextFirstFrame }: FrameExtraction) {
  const copy = useStudioCopy()
  return (
    <>
      {onExtractLastFrame && (
        <DropdownMenuItem onSelect={onExtractLastFrame}>
          {copy('Extract last frame from previous clip')}
        </DropdownMenuItem>
      )}
      {onExtractNextFirstFrame && (
        <DropdownMenuItem onSelect={onExtractNextFirstFrame}>
          {copy('Use next clip’s first frame as End Frame')}
        </DropdownMenuItem>
      )}
    </>
  )
}
