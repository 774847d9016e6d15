/*
 * Filters the given files by name, uploads the supported ones in turn and gathers a sentence for
 * each problem. The chooser and the drop zone both end in `upload`, and their props are returned
 * merged with the upload state.
 */
import { useState } from 'react'
import { useFileDropZone } from '@/frontend/components/media/use-file-drop-zone'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { type MediaTarget, uploadEntityMedia } from '@/frontend/lib/media/entity-media-requests'
import { useFileUpload } from '@/frontend/lib/media/use-file-upload'
import { gallery3DMediaType } from './gallery-3d-entries'

const accepted = '.glb,.spz,model/gltf-binary,application/octet-stream,application/x-spz'

/** Takes 3D files from the file chooser and from drops, and stores one after the other. */
export function use3DUploads(target: MediaTarget, onStored: () => unknown, isDisabled: boolean) {
  const copy = useStudioCopy()
  const [isUploading, setUploading] = useState(false)
  /** Why files are missing, a sentence each. */
  const [problems, setProblems] = useState<string[]>([])

  const upload = async (files: File[]) => {
    // Decided by file name alone, not by the type the browser reports.
    const supported = files.filter(({ name }) => gallery3DMediaType(name))
    const skipped = files.length - supported.length
    // Returns before `isUploading` is set, so there is nothing to reset.
    if (supported.length === 0) {
      setProblems([copy('Only .glb and .spz files are supported.')])
      return
    }
    setProblems([])
    setUploading(true)
    // Collected locally and shown once at the end, so the messages of earlier files are not lost.
    const found: string[] = []
    for (const file of supported) {
      // The try is inside the loop, so one failed file does not stop those after it. A failing
      // `onStored` is reported the same way.
      try {
        await uploadEntityMedia(target, file, gallery3DMediaType(file.name))
        await onStored()
      } catch (failure) {
        const reason = copy(humanizeError(failure, text('Failed to upload 3D file')))
        // The file is named only if several were given, skipped ones included.
        found.push(files.length > 1 ? `${file.name}: ${reason}` : reason)
      }
    }
    if (skipped > 0) {
      found.push(
        copy(skipped === 1 ? 'Skipped {0} unsupported file.' : 'Skipped {0} unsupported files.', skipped),
      )
    }
    setProblems(found)
    setUploading(false)
  }
  const chooser = useFileUpload({ accept: accepted, onFileSelect: (file) => void upload([file]) })
  const dropZone = useFileDropZone({
    // Drops are refused during an upload, so two batches do not mix their problems.
    onFiles: (files) => void upload(files),
    disabled: isDisabled || isUploading,
  })
  return { ...chooser, ...dropZone, isUploading, problems }
}
