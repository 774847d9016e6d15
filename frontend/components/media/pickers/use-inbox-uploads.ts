import { useState } from 'react'
import { sayUploaded } from '@/frontend/components/media/tiles/say-uploaded'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useUploadToInbox } from '@/frontend/lib/library/inbox/use-inbox'
import { validateUploadFile } from '@/frontend/lib/media/upload-rules'

/** Takes files into the inbox, for every place that does. */
export function useInboxUploads() {
  const copy = useStudioCopy()
  const { mutateAsync: upload } = useUploadToInbox()
  const [underWay, setUnderWay] = useState(0)

  /** The address of the stored file, or nothing once it was said why there is none. */
  async function store(file: File): Promise<string | undefined> {
    const check = validateUploadFile(file, undefined, copy)
    if (!check.ok) {
      toast.error(`${file.name}: ${check.error}`)
      return undefined
    }
    setUnderWay((count) => count + 1)
    try {
      return (await upload(file)).url
    } catch (failure) {
      toast.error(`${file.name}: ${copy(humanizeError(failure, 'Inbox upload failed'))}`)
      return undefined
    } finally {
      setUnderWay((count) => count - 1)
    }
  }

  /** One after the other. A file that can't be taken doesn't keep the others back. */
  async function uploadFiles(files: readonly File[]): Promise<string[]> {
    const urls: string[] = []
    for (const file of files) {
      const url = await store(file)
      if (url) urls.push(url)
    }
    sayUploaded(urls.length, copy)
    return urls
  }
  const uploadFile = async (file: File) => (await uploadFiles([file]))[0]
  return { uploadFile, uploadFiles, isUploading: underWay > 0 }
}
