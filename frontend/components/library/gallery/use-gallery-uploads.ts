/*
 * Sends chosen and dropped files through the same upload function, and counts those that are still
 * under way. The count is returned together with the props of the chooser and the drop zone.
 */
import { useState } from 'react'
import { acceptForMediaType, type GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import { useFileDropZone } from '@/frontend/components/media/tiles/use-file-drop-zone'
import { fileKindOf } from '@/frontend/lib/media/upload-rules'
import { useFileUpload } from '@/frontend/lib/media/use-file-upload'
import type { MediaGalleryProps } from './gallery-props'

/** Takes files from the file chooser and from drops. */
export function useGalleryUploads(
  mediaType: GalleryMediaType,
  onUploadFiles: MediaGalleryProps['onUploadFiles'],
) {
  const [uploadCount, setUploadCount] = useState(0)

  const upload = async (chosen: File[]) => {
    // Files of another kind are left out, and only their number is passed on. Of five files with
    // three pictures, an image gallery uploads three and reports two.
    const files = chosen.filter((file) => fileKindOf(file) === mediaType)
    setUploadCount((count) => count + files.length)
    // The count falls by one per call of this callback, so the handler has to call it once for
    // each file. The updater form keeps overlapping uploads from overwriting each other's count.
    await onUploadFiles?.(files, chosen.length - files.length, () => setUploadCount((count) => count - 1))
  }
  const chooser = useFileUpload({
    accept: acceptForMediaType(mediaType),
    multiple: true,
    onFilesSelect: (files) => void upload(files),
  })
  const dropZone = useFileDropZone({ onFiles: (files) => void upload(files), disabled: !onUploadFiles })
  return { ...chooser, ...dropZone, uploadCount }
}
