/*
 * Plays a chosen sound, stopping the one before, and remembers which is heard.
 */
import { useEffect, useRef, useState } from 'react'
import { resolveAudioUrl } from '@/frontend/lib/media/audio-urls'

/** Lets one sound of a list be heard at a time. */
export function useSoundPreview(onPlay: () => void) {
  const player = useRef<HTMLAudioElement>(undefined)
  const [playingId, setPlayingId] = useState<string>()
  useEffect(() => () => player.current?.pause(), [])

  const toggle = ({ id, url }: { id: string; url: string }) => {
    player.current?.pause()
    setPlayingId(id === playingId ? undefined : id)
    if (id === playingId) return
    const sound = new Audio(resolveAudioUrl(url))
    // The pause event of the previous sound arrives after the next id was set; comparing ids keeps
    // it from clearing the newer one.
    const end = () => setPlayingId((now) => (now === id ? undefined : now))
    for (const event of ['pause', 'error']) sound.addEventListener(event, end)
    void sound.play().catch(end)
    player.current = sound
    onPlay()
  }
  return { playingId, toggle }
}
