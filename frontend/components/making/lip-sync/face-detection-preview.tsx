/*
 * Shows the film of a lip sync with a coloured, numbered box over each face. The video element is
 * handed to the playback object through its ref, and this view only reads back whether it is
 * playing. The film's own size sets the shape of the frame once the metadata is there. The boxes
 * are placed in shares of that frame, so they stay on the faces at every size.
 */
import { Pause, Play } from 'lucide-react'
import { type CSSProperties, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { DetectedFace } from '@/frontend/lib/making/lip-sync/detected-face'
import { faceColor } from '@/frontend/lib/making/lip-sync/face-boxes'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import type { LipSyncPlayback } from './playback'
import { useLipSyncPlayback } from './use-lip-sync-playback'

/** The film whose faces are to speak, each in its box. */
export function FaceDetectionPreview({
  videoUrl,
  playback,
  faces,
  onVideoLoaded,
}: {
  /** As stored. */
  videoUrl: string
  playback: LipSyncPlayback
  faces: readonly DetectedFace[]
  onVideoLoaded: () => void
}) {
  const copy = useStudioCopy()
  // Holds the place until the film's size is known: an upright film of 1080 by 1920 then changes
  // it to 0.5625.
  const [shape, setShape] = useState(16 / 9)
  const [hasFailed, setFailed] = useState(false)
  // Only a sign of the present state, not a button.
  const PlayIcon = useLipSyncPlayback(playback, 'isPlaying') ? Pause : Play
  // The frame takes the smaller of the full width and the height times the shape. In a space of
  // 1000 by 500 pixels, 16 to 9 gives the smaller of 1000 and 889, so the film is 889 wide and 500
  // high.
  return (
    <div className="@container-[size] relative grid size-full place-items-center bg-black text-white">
      {/* As large as its whole picture fits in: the boxes lie over it and follow every size. */}
      <div className="relative" style={{ aspectRatio: shape, width: `min(100cqw, 100cqh * ${shape})` }}>
        <video
          ref={playback.attach}
          src={toProxyMediaUrl(videoUrl)}
          muted
          playsInline
          preload="metadata"
          onLoadedMetadata={({ currentTarget: { videoWidth, videoHeight } }) => {
            // A side of 0 would make the shape 0, infinite or not a number, so the former shape
            // stays. The caller is told of the loading in either case.
            if (videoWidth && videoHeight) setShape(videoWidth / videoHeight)
            onVideoLoaded()
          }}
          onError={({ currentTarget }) => {
            console.error('The film of the lip sync could not be loaded:', currentTarget.error)
            setFailed(true)
          }}
          className="size-full"
        />
        {faces.map((face) => (
          <FaceFrame key={face.id} face={face} />
        ))}
      </div>
      {hasFailed && <p className="absolute text-ui-13 text-white/70">{copy('Preview unavailable')}</p>}
      <PlayIcon aria-hidden className="absolute top-3 left-3 size-4 drop-shadow-md" fill="currentColor" />
      <p className="absolute top-3 right-3 max-w-[calc(100%-4rem)] rounded-full bg-glass px-2.5 py-1 text-ui-11 font-medium">
        {copy('Works only with human faces')}
      </p>
    </div>
  )
}

/**
 * Turns a share of the frame into a CSS length: 0.25 becomes 25%.
 */
const percent = (share: number) => `${share * 100}%`

function FaceFrame({ face: { id, bbox } }: { face: DetectedFace }) {
  const copy = useStudioCopy()
  // Box and label share their left edge and width, so the label is as wide as its face.
  const place: CSSProperties = { left: percent(bbox.x), width: percent(bbox.width) }
  const top = percent(bbox.y)
  // The wrapper has no position of its own, so the shares count from the frame around the film.
  // The label starts 25 pixels above the box, but at least 5 pixels below the frame's top edge: in
  // a frame 400 pixels high, a box at 50% puts it at 175, while one at 5% would give -5 and gets
  // 5.
  return (
    <div className="pointer-events-none" style={{ '--face': faceColor(id) } as CSSProperties}>
      <span
        style={{ ...place, top, height: percent(bbox.height) }}
        className="absolute border-3 border-(--face) bg-(--face)/8 inset-ring inset-ring-(--face)/25"
      />
      <span
        style={{ ...place, top: `max(${top} - 25px, 5px)` }}
        className="absolute flex h-5 items-center justify-center bg-(--face)/55 text-[14px]/none whitespace-nowrap text-shadow-md"
      >
        {copy('Face {0}', id)}
      </span>
    </div>
  )
}
