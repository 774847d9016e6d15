import { type SyntheticEvent, useEffect, useEffectEvent, useRef, useState } from 'react'
import { firstFrameTime } from '@/frontend/components/media/tiles/first-video-frame'
import { elementHasAudio } from '@/frontend/lib/media/measure-media'
import { onPlaybackEvents, seekTo, setVolume, toggleMute, usePlayback } from './playback'

export interface VideoOptions {
  src: string
  /** Plays at once, and every new source too. */
  autoPlay?: boolean
  /** The browser refused to play. */
  onPlayError?: (failure: unknown) => void
  /** The file could not be loaded. */
  onError?: () => void
  onEnded?: () => void
  onPause?: (video: HTMLVideoElement) => void
  onTimeUpdate?: (video: HTMLVideoElement) => void
  onLoadedMetadata?: (video: HTMLVideoElement) => void
  /** Also tells at the start that nothing plays. */
  onPlaybackChange?: (isPlaying: boolean) => void
  /** Width to height. */
  onAspectRatioChange?: (ratio: number) => void
}

/** Drives a video element and tells how it stands. */
export function useVideo(options: VideoOptions) {
  const { src, autoPlay = false } = options
  const element = useRef<HTMLVideoElement>(null)
  const [playback, read] = usePlayback()
  const [isSilent, setSilent] = useState(false)
  const [lacksPicture, setLacksPicture] = useState(false)
  const [isHeld, setHeld] = useState(false)
  const { isPlaying } = playback

  const act = (change: (video: HTMLVideoElement) => unknown) => {
    if (element.current) change(element.current)
  }
  const play = () => act((video) => startPlaying(video, options.onPlayError))
  const pause = () => act((video) => video.pause())
  const actions = {
    play,
    pause,
    togglePlay: () => (isPlaying ? pause() : play()),
    seek: (time: number) =>
      act((video) => {
        seekTo(video, time)
        read(video)
      }),
    skip: (seconds: number) => act((video) => seekTo(video, video.currentTime + seconds)),
    setVolume: (volume: number) => act((video) => setVolume(video, volume)),
    louder: () => act((video) => setVolume(video, video.volume + 0.1)),
    quieter: () => act((video) => !video.muted && setVolume(video, video.volume - 0.1)),
    toggleMute: () => act((video) => toggleMute(video, 0.5)),
    /** While its position is dragged a video may play on, but what is shown follows the hand. */
    holdPosition: setHeld,
  }

  const follow = (video: HTMLVideoElement) => {
    if (!isHeld) read(video)
    setSilent(hasProvedSilent(video))
    setLacksPicture(hasUnknownPicture(video))
  }
  const followed =
    (then?: (video: HTMLVideoElement) => void) =>
    ({ currentTarget: video }: SyntheticEvent<HTMLVideoElement>) => {
      follow(video)
      then?.(video)
    }
  const showFirstFrame = (video: HTMLVideoElement) => {
    const isUntouched = video.paused && video.currentTime === 0
    if (isUntouched && !autoPlay) video.currentTime = firstFrameTime(video.duration)
  }
  const events = {
    ...onPlaybackEvents(follow),
    onPause: followed(options.onPause),
    onTimeUpdate: followed(options.onTimeUpdate),
    onEnded: followed(() => options.onEnded?.()),
    onError: followed(() => options.onError?.()),
    onLoadedMetadata: followed((video) => {
      showFirstFrame(video)
      options.onLoadedMetadata?.(video)
      const { videoWidth, videoHeight } = video
      if (videoWidth > 0 && videoHeight > 0) options.onAspectRatioChange?.(videoWidth / videoHeight)
    }),
    onLoadedData: followed(showFirstFrame),
  }

  const start = useEffectEvent(play)
  useEffect(() => {
    if (autoPlay && src) start()
  }, [autoPlay, src])

  const tellPlayback = useEffectEvent((isPlaying: boolean) => options.onPlaybackChange?.(isPlaying))
  useEffect(() => tellPlayback(isPlaying), [isPlaying])

  const onFrame = useEffectEvent((video: HTMLVideoElement) => {
    follow(video)
    options.onTimeUpdate?.(video)
  })
  useEffect(() => {
    const video = element.current
    if (!video || !isPlaying || isHeld) return undefined
    // By itself the browser tells the time only four times a second.
    let frame = requestAnimationFrame(function next() {
      onFrame(video)
      frame = requestAnimationFrame(next)
    })
    return () => cancelAnimationFrame(frame)
  }, [isPlaying, isHeld])

  return { element, playback, isSilent, lacksPicture, actions, events }
}

/** Where the browser refuses sound before the person has done anything, the video starts muted. */
async function startPlaying(video: HTMLVideoElement, onRefused: VideoOptions['onPlayError']) {
  try {
    await video.play().catch((failure: unknown) => {
      if (video.muted || errorName(failure) !== 'NotAllowedError') throw failure
      video.muted = true
      return video.play()
    })
  } catch (failure) {
    // Another source or a pause came first, or the player is gone.
    if (video.isConnected && errorName(failure) !== 'AbortError') onRefused?.(failure)
  }
}

const errorName = (failure: unknown) => (failure instanceof Error ? failure.name : '')

/** No sound is decoded before a video has played for a moment, so until then it may have some. */
function hasProvedSilent(video: HTMLVideoElement) {
  const { played } = video
  return played.length > 0 && played.end(0) - played.start(0) > 0.5 && !elementHasAudio(video)
}

/** Of films whose pictures the browser doesn't know, it plays the sound alone. Without sound, nothing is left to play. */
const hasUnknownPicture = ({ readyState, videoWidth, error }: HTMLVideoElement) =>
  error ? error.message.includes('NO_SUPPORTED_STREAMS') : readyState > 0 && videoWidth === 0
