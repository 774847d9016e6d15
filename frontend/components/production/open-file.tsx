import { type ReactNode, useState } from 'react'
import { useMediaDownload } from '@/frontend/components/media/tiles/use-media-download'
import { ImagePreviewModal } from '@/frontend/components/media/viewers/image-preview-modal'
import { VideoPreviewModal } from '@/frontend/components/media/viewers/video-preview-modal'
import { mediumOf } from '@/frontend/lib/production/artifact-previews'

interface MadeFile {
  kind: string
  url: string
  /** What it is saved as. */
  name: string
  /** The pictures among which it stands, where it is one of several. */
  pages?: readonly string[]
}

/** Pictures and clips open large, other files are saved. `viewer` belongs into the screen. */
export function useOpenFile(): { openFile: (file: MadeFile) => void; viewer: ReactNode } {
  const { downloadFile } = useMediaDownload()
  const [shown, setShown] = useState<MadeFile>()
  const close = () => setShown(undefined)
  const medium = shown && mediumOf(shown.kind, shown.url)
  return {
    openFile(file) {
      const { kind, url, name } = file
      const isSeen = ['image', 'video'].includes(mediumOf(kind, url))
      if (isSeen) setShown(file)
      else void downloadFile(url, fileName(name, kind, url))
    },
    // There may be a card for each of a thousand files.
    viewer:
      (medium === 'image' && (
        <ImagePreviewModal
          imageUrl={shown?.url}
          title={shown?.name}
          galleryImages={shown?.pages}
          currentIndex={shown?.pages?.indexOf(shown.url)}
          onNavigate={(_place, url) => shown && setShown({ ...shown, url })}
          onClose={close}
        />
      )) ||
      (medium === 'video' && <VideoPreviewModal previewVideo={shown?.url ?? null} onClose={close} />),
  }
}

/** Stored files are called by ids, and some have no ending. */
function fileName(name: string, kind: string, url: string): string {
  const ending = /\.\w{2,5}(?=$|[?#])/.exec(url)?.[0] ?? (kind.includes('pdf') ? '.pdf' : '')
  return `${name.replace(/[\\/:*?"<>|]+/g, ' ').trim()}${ending}`
}
