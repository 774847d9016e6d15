/*
 * Plays one clip in a labelled group; the key mounts a new player whenever the source changes, so
 * no playback state carries over.
 */
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'

/** The clip on the stage. */
export function StagePlayer({ src, label, poster }: { src: string; label: string; poster?: string }) {
  return (
    <div role="group" aria-label={label} className="size-full">
      <CustomVideoPlayer key={src} src={src} poster={poster} className="size-full" />
    </div>
  )
}
