import { Pause, Play } from 'lucide-react'
import { type Ref, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { soundTitleFromUrl } from '@/frontend/lib/media/sound-title'
import { cn } from '@/frontend/lib/styling/cn'
import { useTilePlayback } from './use-tile-playback'

/** A clip above its thumbnail. It shows, and loads, only once it plays. */
export function ClipPreview({ address, ref }: { address: string; ref: Ref<HTMLVideoElement> }) {
  const [isPlaying, setPlaying] = useState(false)
  return (
    <video
      ref={ref}
      src={toProxyMediaUrl(address)}
      muted
      loop
      playsInline
      preload="none"
      // Of films that the browser only hears, the thumbnail stays.
      onPlaying={({ currentTarget }) => setPlaying(currentTarget.videoWidth > 0)}
      onPause={() => setPlaying(false)}
      className={cn(
        'pointer-events-none absolute inset-0 size-full object-cover object-top',
        !isPlaying && 'opacity-0',
      )}
    />
  )
}

/** A sound by its name, and to listen to. It lies above the button of its tile, which stays one of its own. */
export function SoundPreview({ address }: { address: string }) {
  const copy = useStudioCopy()
  const { element, isPlaying, toggle, read } = useTilePlayback<HTMLAudioElement>()
  const Icon = isPlaying ? Pause : Play
  return (
    <span className="pointer-events-none absolute inset-0 flex flex-col items-center justify-center gap-1.5 p-2">
      <audio
        ref={element}
        src={toProxyMediaUrl(address)}
        preload="none"
        onPlay={read}
        onPause={read}
        onVolumeChange={read}
      />
      <button
        type="button"
        aria-label={copy(isPlaying ? 'Pause audio' : 'Play audio')}
        onClick={toggle}
        className="pointer-events-auto grid size-9 place-items-center rounded-full bg-action text-action-foreground transition-colors hover:bg-action/85 motion-reduce:transition-none"
      >
        <Icon aria-hidden className="size-3.5 fill-current" />
      </button>
      <span className="line-clamp-2 max-w-full text-center text-ui-11 wrap-anywhere text-ink-2">
        {soundTitleFromUrl(address) ?? copy('audio')}
      </span>
    </span>
  )
}
