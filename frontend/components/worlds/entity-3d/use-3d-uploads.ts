/*
 * Sorts files by name, sends the supported ones through one mutation and reports what did not
 * arrive. The chooser and the drop zone both end in `upload`, which filters, awaits `storeAll` and
 * turns the problems it gives back into a list and a message. Whether an upload runs is read from
 * the shared mutation cache, not from state of this hook.
 */
import { useIsMutating, useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { sayUploaded, skippedText, storeFiles } from '@/frontend/components/media/tiles/store-files'
import { useFileDropZone } from '@/frontend/components/media/tiles/use-file-drop-zone'
import { useIsShown } from '@/frontend/components/ui/use-is-shown'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useFileUpload } from '@/frontend/lib/media/use-file-upload'
import { type MediaTarget, uploadEntityMedia } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { gallery3DMediaType } from './gallery-3d-entries'

const accepted = '.glb,.spz,model/gltf-binary,application/octet-stream,application/x-spz'

/** Takes 3D files from the file chooser and from drops, and stores one after the other. */
export function use3DUploads(target: MediaTarget, onStored: () => unknown, isDisabled: boolean) {
  const copy = useStudioCopy()
  // A large file goes on while its gallery is left and opened again.
  const mutationKey = ['upload-3d', target.entityId]
  // Counts the running mutations with this key, so a gallery mounted again for the same entity
  // still sees an upload that an earlier mount began. The pending state of `useMutation` itself
  // would start afresh.
  const isUploading = useIsMutating({ mutationKey }) > 0
  /** Why files are missing, a sentence each. */
  const [problems, setProblems] = useState<string[]>([])

  const isShown = useIsShown()

  const { mutateAsync: storeAll } = useMutation({
    mutationKey,
    /** Gives the problems, and stores what it can. */
    mutationFn: (files: File[]) =>
      storeFiles(
        files,
        async (file) => {
          await uploadEntityMedia(target, file, gallery3DMediaType(file.name))
          // Runs after each stored file and not once at the end, so that a later failure does not
          // hide the files that were already stored.
          await onStored()
        },
        (failure) => copy(humanizeError(failure, text('Failed to upload 3D file'))),
      ),
  })
  const upload = async (files: File[]) => {
    const supported = files.filter(({ name }) => gallery3DMediaType(name))
    const skipped = files.length - supported.length
    // Without a supported file the mutation never starts, and one sentence takes the place of the
    // earlier problems.
    if (supported.length === 0) {
      setProblems([copy('Only .glb and .spz files are supported.')])
      return
    }
    setProblems([])
    const found = await storeAll(supported)
    // Counted before the sentence on skipped files joins the list. Of 5 files with 1 unsupported
    // and 1 failed, 4 - 1 = 3 are stored; after the push it would come to 2.
    const uploadedCount = supported.length - found.length
    if (skipped > 0) found.push(skippedText(skipped, copy))
    setProblems(found)
    // The ref is read after the wait, so it tells whether the gallery is shown now. If it is, the
    // list set above has the problems and the message leaves them out.
    sayUploaded(uploadedCount, copy, isShown.current ? [] : found)
  }
  const chooser = useFileUpload({ accept: accepted, onFileSelect: (file) => void upload([file]) })
  const dropZone = useFileDropZone({
    onFiles: (files) => void upload(files),
    disabled: isDisabled || isUploading,
  })
  return { ...chooser, ...dropZone, isUploading, problems }
}
