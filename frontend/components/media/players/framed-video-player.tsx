/*
 * Sizes a frame to the shape of its video, within the parent and the window. The player reports
 * the ratio once the metadata is there, and width and height are both worked out from it.
 */
import { useState } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { CustomVideoPlayer, type CustomVideoPlayerProps } from './custom-video-player'

/** A video as large as the window allows, in a frame of its own shape. */
export function FramedVideoPlayer({
  className = 'h-full w-full',
  frameClassName,
  ...player
}: CustomVideoPlayerProps & { frameClassName?: string }) {
  const [measured, setMeasured] = useState({ src: '', ratio: 0 })
  // A ratio counts only for the source it was measured on, so a new source starts at 16 / 9 and
  // not in the shape of the last one.
  const ratio = measured.src === player.src ? measured.ratio : 16 / 9
  const height = 'calc(100vh - 8rem)'
  return (
    <div
      style={{
        width: `min(100%, 96vw, ${height} * ${ratio})`,
        height: `min(100%, 96vw / ${ratio}, ${height})`,
      }}
      className={cn(
        'overflow-hidden rounded-[1.6rem] border border-white/15 bg-black shadow-[0_24px_80px_rgb(0_0_0/60%)]',
        frameClassName,
      )}
    >
      <CustomVideoPlayer
        {...player}
        className={className}
        onAspectRatioChange={(next) => setMeasured({ src: player.src, ratio: next })}
      />
    </div>
  )
}
