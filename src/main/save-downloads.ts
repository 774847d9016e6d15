/*
 * Builds download options around one remembered folder, which everything that is given the same
 * options shares.
 */
import { dirname } from 'node:path'
import type { Dialogs } from '@/shell/dialogs'
import type { DownloadOptions } from '@/shell/downloads'

/** Asks where each download goes, starting where the last one went. */
export function saveDownloads(dialogs: Dialogs, firstFolder: string): DownloadOptions {
  let folder = firstFolder
  return {
    async choosePlace(name) {
      const place = await dialogs.chooseFileToSave({ title: 'Save from Tembrel', folder, name })
      // A dismissed dialog leaves the folder alone. After a save to `/a/b/book.pdf`, the next
      // dialog starts in `/a/b`.
      if (place) folder = dirname(place)
      return place
    },
    failed: (name) =>
      void dialogs.tell({
        title: 'Tembrel Studio',
        message: `“${name}” could not be saved.`,
        detail: 'Check the connection, and that the folder has room and can be written to.',
        isWarning: true,
      }),
  }
}
