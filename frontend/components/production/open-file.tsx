import { type ReactNode, useState } from 'react'
import { useMediaDownload } from '@/frontend/components/media/use-media-download'
import { ImagePreviewModal } from '@/frontend/components/media-viewers/image-preview-modal'
import { VideoPreviewModal } from '@/frontend/components/media-viewers/video-preview-modal'
import { mediumOf } from '@/frontend/lib/production/artifact-previews'

interface MadeFile {
  kind: string
  url: string
  /** What it is saved as. */
  name: string
}

/** Pictures and clips open large, other files are saved. `viewer` belongs into the screen. */
export function useOpenFile(): { openFile: (file: MadeFile) => void; viewer: ReactNode } {
  const { downloadFile } = useMediaDownload()
  const [shown, setShown] = useState<{ image?: string; video?: string }>({})
  const close = () => setShown({})
  return {
    openFile({ kind, url, name }) {
      const medium = mediumOf(kind, url)
      if (medium === 'image' || medium === 'video') setShown({ [medium]: url })
      else void downloadFile(url, fileName(name, kind, url))
    },
    // There may be a card for each of a thousand files.
    viewer:
      (shown.image && <ImagePreviewModal imageUrl={shown.image} onClose={close} />) ||
      (shown.video && <VideoPreviewModal previewVideo={shown.video} onClose={close} />),
  }
}

/** Stored files are called by ids, and some have no ending. */
function fileName(name: string, kind: string, url: string): string {
  const ending = /\.\w{2,5}(?=$|[?#])/.exec(url)?.[0] ?? (kind.includes('pdf') ? '.pdf' : '')
  return `${name.replace(/[\\/:*?"<>|]+/g, ' ').trim()}${ending}`
}
