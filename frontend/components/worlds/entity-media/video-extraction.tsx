import { useState } from 'react'
import { ExtractAudioModal } from '@/frontend/components/media/video-tools/extract-audio-modal'
import { ExtractFrameModal } from '@/frontend/components/media/video-tools/extract-frame-modal'
import {
  SelectVideoModal,
  type VideoChoice,
} from '@/frontend/components/media/video-tools/select-video-modal'
import { exchange } from '@/frontend/lib/api/exchange'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'

interface VideoExtractionProps extends MediaTarget {
  /** What is taken out of a video: a picture, or its sound. */
  part: 'image' | 'audio'
  entityName: string
  /** The entity's videos, as stored. */
  videos: readonly string[]
  /** In place of the entity's own videos. */
  otherVideos?: OtherVideos
  isOpen: boolean
  onClose: () => void
  onUpload: (file: File) => Promise<unknown>
}

/** Videos from elsewhere, and how the dialog is called in which one of them is picked. */
export interface OtherVideos {
  title: string
  videos: readonly VideoChoice[]
}

/** Lets a person pick one of an entity's videos, and adds a part of it to the entity's media. */
export function VideoExtraction({
  part,
  entityName,
  videos,
  otherVideos,
  isOpen,
  onClose,
  onUpload,
  ...target
}: VideoExtractionProps) {
  const copy = useStudioCopy()
  const [video, setVideo] = useState<VideoChoice | null>(null)
  const [isExtracting, setExtracting] = useState(false)
  const choices = videos.map((url, index) => ({
    id: `video-${index}`,
    name: `${entityName} - ${copy('Video')} ${index + 1}`,
    url,
  }))

  const add = (name: string, type: string, data: Blob) => onUpload(new File([data], name, { type }))
  const extraction = { video, isOpen: isExtracting, onClose: () => setExtracting(false) }
  return (
    <>
      <SelectVideoModal
        isOpen={isOpen}
        onClose={onClose}
        title={otherVideos?.title ?? copy('Select Video from {0}', entityName)}
        videos={otherVideos?.videos ?? choices}
        onSelectVideo={(chosen) => {
          setVideo(chosen)
          setExtracting(true)
        }}
      />
      {part === 'image' ? (
        <ExtractFrameModal
          {...extraction}
          onExtractFrame={(picture) =>
            // The page says what failed; the dialog has closed by then.
            void add(`frame-${Date.now()}.png`, 'image/png', picture).catch(() => undefined)
          }
        />
      ) : (
        <ExtractAudioModal
          {...extraction}
          {...target}
          onExtractAudio={async (url) => {
            await add(`extracted-audio-${Date.now()}.mp3`, 'audio/mpeg', await readFile(url))
          }}
        />
      )}
    </>
  )
}

async function readFile(address: string): Promise<Blob> {
  const answer = await exchange(address)
  if (!answer.ok) throw new Error(`The extracted sound couldn’t be read: ${answer.status}`)
  return answer.blob()
}
