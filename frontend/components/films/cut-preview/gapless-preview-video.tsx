/*
 * Changes from clip to clip with two video elements that swap roles. The slots say which element
 * holds which clip and which one is active. Once the active one has a picture it counts as seen;
 * only then is the other hidden, given the next clip and left waiting at its start, paused and
 * muted. The parent receives the active element and steers its playback.
 */
import { type CSSProperties, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { measurePreviewTiming } from '@/frontend/lib/films/cut-editor/preview-timing'
import { cn } from '@/frontend/lib/styling/cn'
import { noVideos, nextVideoSlots, type VideoSlot } from './video-slots'

interface GaplessPreviewVideoProps {
  shown: VideoSlot
  next: VideoSlot | undefined
  /** Where the next clip waits. */
  nextTime: number
  /** Also called when another element takes over. */
  onActiveElement: (video: HTMLVideoElement | null) => void
  onError: (url: string) => void
  style?: CSSProperties
}

/**
 * From readyState 2 on there is data for the current position. During a seek, the picture in sight
 * may still be the old one.
 */
const hasPicture = (video: HTMLVideoElement) => video.readyState >= 2 && !video.seeking

/**
 * Two videos in one place: while one plays, the other has loaded the next clip already. Until the wanted one has a
 * picture, the one before stays in sight.
 */
export function GaplessPreviewVideo(props: GaplessPreviewVideoProps) {
  const { shown, next, nextTime, onActiveElement, onError, style } = props
  const [held, setHeld] = useState(noVideos)
  const [seen, setSeen] = useState('')
  // Holds clip and address, so two clips cut from one file count as different, and so does a clip
  // whose file changes.
  const wanted = `${shown.clipId} ${shown.url}`
  const isSeen = seen === wanted
  // Until the wanted clip is seen, the other element still shows the one before, so its slot must
  // not be loaded with the next clip yet.
  const state = nextVideoSlots(held, shown, isSeen ? next : 'as before')
  // Setting state while rendering makes React render again at once. An unchanged state has to come
  // back as the same object, or this would never settle.
  if (state !== held) setHeld(state)
  const { slots, active } = state
  const elements = useRef<(HTMLVideoElement | null)[]>([])

  useLayoutEffect(() => {
    const video = elements.current[active] ?? null
    onActiveElement(video)
    return () => onActiveElement(null)
  }, [active, onActiveElement])

  useLayoutEffect(() => {
    const video = elements.current[active]
    if (!video || isSeen) return undefined
    // The first picture is timed from the mark of the editor's opening, if there is one, and later
    // ones from the switch.
    const [opened] = performance.getEntriesByName('cut-editor:open', 'mark')
    const isFirst = seen === ''
    const begin = isFirst ? (opened?.startTime ?? performance.now()) : performance.now()
    const look = () => {
      if (!hasPicture(video)) return
      measurePreviewTiming(isFirst ? 'first-frame' : 'clip-switch', performance.now() - begin)
      setSeen(wanted)
    }
    // A clip loaded ahead may have its picture already, and then no event would follow.
    look()
    const events = ['loadeddata', 'seeked']
    for (const event of events) video.addEventListener(event, look)
    return () => {
      for (const event of events) video.removeEventListener(event, look)
    }
  }, [active, wanted, isSeen, seen])

  // Browsers hold on to the file of an element that is gone.
  useEffect(() => {
    // Collected now, because React has cleared the refs by the time the cleanup runs at the
    // unmount.
    const videos = elements.current.filter((video) => video !== null)
    return () => {
      for (const video of videos) {
        video.removeAttribute('src')
        video.load()
      }
    }
  }, [])

  useLayoutEffect(() => {
    const waiting = elements.current[1 - active]
    if (!waiting) return undefined
    waiting.pause()
    waiting.muted = true
    // Before that, this element still shows the previous clip, and a seek would change the picture
    // in sight.
    if (!isSeen) return undefined
    const goToStart = () => {
      // Within 5 ms the start counts as reached, which spares a needless seek.
      if (Math.abs(waiting.currentTime - nextTime) > 0.005) waiting.currentTime = nextTime
    }
    if (waiting.readyState >= 1) goToStart()
    waiting.addEventListener('loadedmetadata', goToStart)
    return () => waiting.removeEventListener('loadedmetadata', goToStart)
  }, [active, nextTime, isSeen])

  // Until the active video is seen, the inactive one lies above it with the old picture.
  // Afterwards it is invisible but stays mounted, so that it can load.
  return slots.map((slot, index) => (
    <video
      // oxlint-disable-next-line react/no-array-index-key -- There are always two.
      key={index}
      ref={(video) => {
        elements.current[index] = video
      }}
      src={slot?.url}
      data-preview-clip-id={index === active ? slot?.clipId : undefined}
      crossOrigin="anonymous"
      playsInline
      preload={slot ? 'auto' : 'none'}
      aria-hidden={index !== active}
      tabIndex={-1}
      onError={() => slot && onError(slot.url)}
      style={style}
      className={cn(
        'absolute inset-0 size-full object-cover',
        isSeen && index !== active && 'invisible',
        !isSeen && index !== active && 'z-1',
      )}
    />
  ))
}
