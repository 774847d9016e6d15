import { type CSSProperties, useState } from 'react'
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'

const usualRatio = 16 / 9
/** Upright clips stay about as large as others. */
const tallestRem = 28

/** A clip among other media, in its own shape: as wide as there is room, unless it is upright. */
export function ShapedVideo({ src }: { src: string }) {
  const [measured, setMeasured] = useState({ src: '', ratio: usualRatio })
  const ratio = measured.src === src ? measured.ratio : usualRatio
  return (
    <div
      style={{ '--ratio': ratio, maxWidth: `${tallestRem * ratio}rem` } as CSSProperties}
      className="mx-auto"
    >
      <CustomVideoPlayer
        src={src}
        className="aspect-(--ratio) w-full rounded-surface"
        onAspectRatioChange={(next) => setMeasured({ src, ratio: next })}
      />
    </div>
  )
}
