/*
 * Plays one sound through an audio element without controls of its own and draws a play button,
 * waveform slider, times, mute and volume beside it. The element is the source of truth: its
 * events and the controls' actions both end in reading it back into the playback state, from which
 * the next render draws. Coming into view lets the element preload its metadata and is passed on
 * to the waveform hook. A failed file disables the play button and puts a notice in place of the
 * slider.
 */
import { Pause, Play, Volume2, VolumeX } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { useInViewOnce } from '@/frontend/components/media/tiles/use-in-view-once'
import { cardClass } from '@/frontend/components/ui/card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { soundTime } from '@/frontend/lib/media/play-time'
import { cn } from '@/frontend/lib/styling/cn'
import { onPlaybackEvents, setVolume, toggleMute, usePlayback } from './playback'
import { SoundBars, type SoundBarsTone } from './sound-bars'
import { SoundVolume } from './sound-volume'
import { TrackSlider } from './track-slider'
import { useComparedTakes } from './use-compared-takes'
import { useWaveform } from './use-waveform'

/**
 * The type of the `size` prop comes from these keys, so a new size only has to be added here, with
 * all the entries that the others have.
 */
const sizes = {
  default: {
    track: 'h-12',
    play: 'size-9',
    icon: 'size-3.5',
    time: 'text-ui-12',
    mute: 'size-8',
    volume: 'w-12',
  },
  compact: {
    track: 'h-9',
    play: 'size-7',
    icon: 'size-3',
    time: 'text-ui-11',
    mute: 'size-7',
    volume: 'w-10',
  },
}

interface AudioPlayerProps {
  /** As stored. */
  src: string
  /** The id of what names the sound, where there are several. */
  describedBy?: string
  className?: string
  /** "embedded" has no frame of its own. */
  variant?: 'card' | 'embedded'
  size?: keyof typeof sizes
  tone?: SoundBarsTone
  /** The file could not be loaded. */
  onError?: () => void
  /**
   * Called on each play event, so also when a paused sound goes on.
   */
  onPlay?: () => void
  /** Pauses when it turns true, such as when another sound starts. */
  pauseWhen?: boolean
  /** A new source goes on where the last one was. */
  compareTakes?: boolean
}

/** The Studio's audio player: the waveform is the progress bar. */
export function AudioPlayer({
  src,
  describedBy,
  className,
  variant = 'card',
  size = 'default',
  tone = 'brand',
  onError,
  onPlay,
  pauseWhen = false,
  compareTakes = false,
}: AudioPlayerProps) {
  const copy = useStudioCopy()
  // The element and the waveform share this address, so the bars belong to the sound that is
  // heard. If it is empty, the element gets no `src` at all, since browsers treat an empty one as
  // an error.
  const address = toProxyMediaUrl(src)
  const element = useRef<HTMLAudioElement>(null)
  const [playback, read] = usePlayback()
  const { ref: view, isVisible } = useInViewOnce()
  const sound = useWaveform(address, isVisible)
  // `remember` runs with each reading of the element. `goOn` waits for the metadata of a source,
  // because only then does the element know the timeline in which it is wound.
  const { remember, goOn } = useComparedTakes(compareTakes)

  // Acts only when `pauseWhen` changes. A sound started while it stays true isn't stopped, and one
  // that was paused doesn't resume when it turns false.
  useEffect(() => {
    if (pauseWhen) element.current?.pause()
  }, [pauseWhen])

  // The one way from the element into the component: what is drawn and what the next take goes on
  // from are read at the same moment.
  const follow = (audio: HTMLAudioElement) => {
    read(audio)
    remember(audio)
  }
  // Changes the element first and reads it afterwards, so what is drawn is what the element
  // accepted. From 10 seconds, two quick steps of 5 give 15 and then 20; without the reading, the
  // second could start from 10 again. Does nothing while no element is mounted.
  const act = (change: (audio: HTMLAudioElement) => void) => {
    if (!element.current) return
    change(element.current)
    // The next key press goes on from here, sooner than the browser tells of the change.
    follow(element.current)
  }
  // While the sound is muted, the volume slider is drawn at 0, whatever volume the playback state
  // holds.
  const { isPlaying, isMuted } = playback
  // The waveform's length comes first, and `||` lets a length of 0 fall back to the element's too.
  // The played share is time over this length, 5 of 20 seconds being 0.25, and stays 0 unless the
  // length is above 0.
  const duration = sound?.duration || playback.duration
  const [position, length] = [soundTime(playback.time), soundTime(duration)]
  const PlayIcon = isPlaying ? Pause : Play
  const VolumeIcon = isMuted ? VolumeX : Volume2
  const look = sizes[size]
  return (
    <div
      ref={view}
      className={cn(
        'flex min-w-0 items-center gap-2',
        variant === 'card' && cn(cardClass, 'p-3.5'),
        className,
      )}
    >
      <audio
        ref={element}
        src={address || undefined}
        preload={isVisible ? 'metadata' : 'none'}
        {...onPlaybackEvents(follow)}
        onPlay={({ currentTarget }) => {
          // This handler comes after the spread and replaces one of the same name in it, so the
          // element has to be read here as well. The caller hears of the start afterwards.
          follow(currentTarget)
          onPlay?.()
        }}
        onLoadedMetadata={({ currentTarget }) => goOn(currentTarget)}
        onEnded={({ currentTarget }) => {
          // A finished sound is wound back, so it stands ready at its start and not at its end.
          currentTarget.currentTime = 0
        }}
        onError={({ currentTarget }) => {
          // Read first, so that the failure is on its way into the state before the caller is
          // told.
          follow(currentTarget)
          onError?.()
        }}
      />
      <button
        type="button"
        aria-label={copy(isPlaying ? 'Pause audio' : 'Play audio')}
        aria-describedby={describedBy}
        disabled={playback.hasFailed}
        onClick={() => act((audio) => (isPlaying ? audio.pause() : playIfAllowed(audio)))}
        className={cn(
          'grid shrink-0 place-items-center rounded-full bg-action text-action-foreground transition-colors hover:bg-action/85 disabled:opacity-45 motion-reduce:transition-none',
          look.play,
        )}
      >
        <PlayIcon fill="currentColor" className={cn(look.icon, !isPlaying && 'ml-px')} />
      </button>
      {playback.hasFailed ? (
        <p className={cn('flex min-w-0 flex-1 items-center text-ink-2', look.track, look.time)}>
          {copy('Preview unavailable')}
        </p>
      ) : (
        <TrackSlider
          label={copy('Audio progress')}
          value={playback.time}
          max={duration}
          step={5}
          valueText={copy('{0} of {1}', position, length)}
          onChange={(time) =>
            act((audio) => {
              // A recorded sound may not tell its length: then only its waveform has.
              audio.currentTime = time
            })
          }
          className={cn(
            'flex min-w-0 flex-1 items-center justify-between gap-[min(2px,0.7%)] rounded-[6px]',
            look.track,
          )}
        >
          <SoundBars
            heights={sound?.waveform ?? []}
            played={duration > 0 ? playback.time / duration : 0}
            tone={tone}
          />
        </TrackSlider>
      )}
      <span className={cn('shrink-0 whitespace-nowrap text-ink-2 tabular-nums', look.time)}>
        {position} / {length}
      </span>
      <div className="flex shrink-0 items-center gap-1">
        <button
          type="button"
          aria-label={copy(isMuted ? 'Unmute audio' : 'Mute audio')}
          aria-describedby={describedBy}
          onClick={() => act((audio) => toggleMute(audio, 0.7))}
          className={cn(
            'grid place-items-center rounded-full text-ink-2 transition-colors hover:bg-ink/7 hover:text-ink motion-reduce:transition-none',
            look.mute,
          )}
        >
          <VolumeIcon className={look.icon} />
        </button>
        <SoundVolume
          volume={isMuted ? 0 : playback.volume}
          onChange={(volume) => act((audio) => setVolume(audio, volume))}
          className={look.volume}
        />
      </div>
    </div>
  )
}

/** A sound that can't play stays as it was. */
function playIfAllowed(audio: HTMLAudioElement) {
  // `play()` rejects when the browser forbids playback, when the source can't be played, or when a
  // pause cuts the start short. Catching it here avoids an unhandled rejection. The button doesn't
  // depend on this promise, since it is drawn from the element's state.
  void audio.play().catch(() => undefined)
}
