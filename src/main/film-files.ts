import type { Dialogs } from '@/shell/dialogs'

/** Asks for the files that films come from and go to. */
export function filmFiles(dialogs: Dialogs, folder: string) {
  return {
    chooseVideo: () =>
      dialogs.chooseFileToOpen({
        title: 'Open a video',
        folder,
        types: { name: 'Camera footage', extensions: ['mp4', 'mov'] },
      }),
    chooseOutput: (name: string) =>
      dialogs.chooseFileToSave({
        title: 'Save from Tembrel',
        folder,
        name,
        types: { name: 'MP4 video', extensions: ['mp4'] },
      }),
  }
}
