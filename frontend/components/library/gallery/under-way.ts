import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { mediumTexts } from './medium-texts'

interface MediaUnderWay {
  generatingCount: number
  /** How many files this gallery is uploading. */
  uploadCount: number
  /** What the page alone knows of, without a number. */
  isGenerating: boolean
  isUploading: boolean
}

/** The labels of the tiles that stand for media under way. */
export function labelsUnderWay(
  copy: StudioCopy,
  mediaType: GalleryMediaType,
  isEmpty: boolean,
  { generatingCount, uploadCount, isGenerating, isUploading }: MediaUnderWay,
): string[] {
  const { uploadingFirst, generatingFirst } = mediumTexts[mediaType]
  const counted = [
    ...numbersTo(generatingCount).map((number) => copy('Generating {0}...', number)),
    ...numbersTo(uploadCount).map((number) => copy('Uploading {0}...', number)),
  ]
  if (uploadCount === 0 && isUploading) {
    return [...counted, copy(isEmpty ? uploadingFirst : 'Uploading...')]
  }
  if (counted.length === 0 && isGenerating) return [copy(isEmpty ? generatingFirst : 'Generating...')]
  return counted
}

const numbersTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1)
