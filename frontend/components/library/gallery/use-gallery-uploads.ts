import { useState } from 'react'
import { acceptForMediaType, type GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import { sayUploaded } from '@/frontend/components/media/tiles/say-uploaded'
import { useFileDropZone } from '@/frontend/components/media/tiles/use-file-drop-zone'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { isPictureFile } from '@/frontend/lib/media/upload-rules'
import { useFileUpload } from '@/frontend/lib/media/use-file-upload'
import type { MediaGalleryProps } from './gallery-props'

/** Takes files from the file chooser and from drops, and hands them to the page one after the other. */
export function useGalleryUploads(mediaType: GalleryMediaType, onUpload: MediaGalleryProps['onUpload']) {
  const copy = useStudioCopy()
  const [uploadCount, setUploadCount] = useState(0)

  const upload = async (chosen: File[]) => {
    const files = chosen.filter((file) =>
      mediaType === 'image' ? isPictureFile(file) : file.type.startsWith(`${mediaType}/`),
    )
    if (!onUpload) return
    setUploadCount((count) => count + files.length)
    let stored = 0
    for (const [place, file] of files.entries()) {
      try {
        await onUpload(file, place > 0)
        stored += 1
      } catch (failure) {
        console.error(`Failed to upload ${mediaType}:`, failure)
      }
      setUploadCount((count) => count - 1)
    }
    sayUploaded(stored, copy)
  }
  const chooser = useFileUpload({
    accept: acceptForMediaType(mediaType),
    multiple: true,
    onFilesSelect: (files) => void upload(files),
  })
  const dropZone = useFileDropZone({ onFiles: (files) => void upload(files), disabled: !onUpload })
  return { ...chooser, ...dropZone, uploadCount }
}
