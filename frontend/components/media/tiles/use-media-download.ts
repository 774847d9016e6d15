/*
 * Starts a download with a single notice that turns from loading into success or failure, and lets
 * the registry refuse a url.
 */
import { useCallback } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { mediaDownloadRegistry, startMediaDownload } from '@/frontend/lib/media/media-download'

/** Downloads stored files, and says how it goes. */
export function useMediaDownload() {
  const copy = useStudioCopy()
  const downloadFile = useCallback(
    /** Resolves to whether a download was started. */
    async (url: string, filename: string): Promise<boolean> => {
      // Returns before the `try`, so a refused call doesn't finish an entry it never began.
      if (!mediaDownloadRegistry.begin(url)) return false
      const id = toast.loading(copy('Preparing download…'))
      try {
        await startMediaDownload(url, filename)
        toast.success(copy('Download started. Check your browser downloads.'), { id })
        return true
      } catch (failure) {
        // Anything thrown that isn't an Error, or has an empty message, gets the general sentence.
        const sentence = failure instanceof Error && failure.message
        toast.error(copy(sentence || 'Could not download this file.'), { id })
        return false
      } finally {
        mediaDownloadRegistry.finish(url)
      }
    },
    [copy],
  )
  return { downloadFile }
}
