/*
 * Checks files against the upload rules, passes the accepted ones to the shared storing helper,
 * and reports stored, refused and failed files together. A single file takes the same path as a
 * list of one.
 */
import { useState } from 'react'
import { sayUploaded, storeFiles } from '@/frontend/components/media/tiles/store-files'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useUploadToInbox } from '@/frontend/lib/library/inbox/use-inbox'
import { validateUploadFile } from '@/frontend/lib/media/upload-rules'

/** Takes files into the inbox, for every place that does. */
export function useInboxUploads() {
  const copy = useStudioCopy()
  const { mutateAsync: upload } = useUploadToInbox()
  // A count, not a flag: when the first of two overlapping calls ends, it goes from 2 to 1 and
  // `isUploading` stays true.
  const [underWay, setUnderWay] = useState(0)

  /** Gives the addresses of the stored files, once it was said why others are missing. */
  async function uploadFiles(files: readonly File[]): Promise<string[]> {
    const urls: string[] = []
    const refused: string[] = []
    const accepted = files.filter((file) => {
      const check = validateUploadFile(file, undefined, copy)
      if (!check.ok) refused.push(`${file.name}: ${check.error}`)
      return check.ok
    })
    setUnderWay((count) => count + 1)
    // An address is added only after its upload has resolved, so `urls` holds successes alone.
    const failed = await storeFiles(
      accepted,
      async (file) => urls.push((await upload(file)).url),
      (failure) => copy(humanizeError(failure, 'Inbox upload failed')),
    )
    setUnderWay((count) => count - 1)
    sayUploaded(urls.length, copy, [...refused, ...failed])
    return urls
  }
  // Gives `undefined` when the file was refused or couldn't be stored, since the list is then
  // empty.
  const uploadFile = async (file: File) => (await uploadFiles([file]))[0]
  return { uploadFile, uploadFiles, isUploading: underWay > 0 }
}
