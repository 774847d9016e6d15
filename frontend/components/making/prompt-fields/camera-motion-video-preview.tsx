/*
 * Plays a looping clip of a camera movement inside a drawn viewfinder. Playback needs three things
 * at once: the caller's active flag, enough of the element in view, and a user who has not asked
 * for reduced motion. Two hooks watch the last two, and a single effect turns the combined answer
 * into play, or into pause and rewind. Until the clip plays, the poster is shown.
 */
import { useCallback, useEffect, useRef, useState, useSyncExternalStore } from 'react'

const reducedMotion = '(prefers-reduced-motion: reduce)'

function useMotionIsWelcome() {
  // There is no server snapshot, so React would throw if this were rendered on a server.
  // CameraMovementPreview imports the component inside an effect, which keeps it in the browser.
  return useSyncExternalStore(
    (onChange) => {
      const preference = matchMedia(reducedMotion)
      preference.addEventListener('change', onChange)
      return () => preference.removeEventListener('change', onChange)
    },
    () => !matchMedia(reducedMotion).matches,
  )
}

/** In view while at least a fifth of the element is. */
function useInView() {
  // Where the browser has no IntersectionObserver, the element counts as in view for good, since
  // nothing could report it later.
  const [isInView, setInView] = useState(typeof IntersectionObserver === 'undefined')
  // The empty dependency list keeps the ref the same function. A new one at each render would make
  // React disconnect the observer and create another. React calls the returned function when the
  // element goes away.
  const ref = useCallback((element: Element | null) => {
    if (!element || typeof IntersectionObserver === 'undefined') return undefined
    // Entries can arrive in a batch, oldest first, so only the last tells the present state. The
    // threshold must match the 0.2 compared here, or the callback would not fire at the point
    // where the answer changes.
    const observer = new IntersectionObserver(
      (entries) => setInView((entries.at(-1)?.intersectionRatio ?? 0) >= 0.2),
      { threshold: 0.2 },
    )
    observer.observe(element)
    return () => observer.disconnect()
  }, [])
  return [ref, isInView] as const
}

/**
 * The readout for movements that change focal length. Any other movement shows 42mm.
 */
const zoomingLenses = new Map([
  ['zoom', '36–64mm'],
  ['zoomout', '64–36mm'],
])

const corners = [
  'top-1.5 left-1.5 border-t border-l',
  'top-1.5 right-1.5 border-t border-r',
  'bottom-1.5 left-1.5 border-b border-l',
  'bottom-1.5 right-1.5 border-r border-b',
]

/** Shows a camera movement in a viewfinder. Its clip loads when it first plays. */
export default function CameraMotionPreview({ motion, active }: { motion: string; active: boolean }) {
  const video = useRef<HTMLVideoElement>(null)
  const [frame, isInView] = useInView()
  const motionIsWelcome = useMotionIsWelcome()
  const plays = active && isInView && motionIsWelcome

  // Runs on mount and whenever plays changes, not at every render, so other updates don't disturb
  // a running clip. Rewinding on each stop makes the next play begin at the start.
  useEffect(() => {
    const player = video.current
    if (!player) return
    if (plays) {
      // The poster stays where a clip can't play.
      void player.play()?.catch(() => undefined)
    } else {
      player.pause()
      player.currentTime = 0
    }
  }, [plays])

  // The poster and both clips share this path and differ only in extension, so a movement needs
  // all its files named after motion.
  const address = `/cinematography/${motion}`
  return (
    <span ref={frame} aria-hidden className="relative block aspect-8/3 w-full overflow-hidden bg-black">
      <video
        ref={video}
        muted
        playsInline
        loop
        preload="none"
        poster={`${address}.webp`}
        tabIndex={-1}
        className="absolute inset-0 size-full object-cover"
      >
        <source src={`${address}.webm`} type="video/webm" />
        <source src={`${address}.mp4`} type="video/mp4" />
      </video>
      <span className="pointer-events-none absolute inset-0 bg-linear-to-b from-black/55 via-transparent via-40% to-black/45" />
      <span className="pointer-events-none absolute inset-x-3 top-2.5 flex items-center justify-between text-[8px]/none font-bold tracking-[0.14em] text-white/90 [text-shadow:0_1px_2px_rgb(0_0_0/70%)]">
        <span className="flex items-center gap-1">
          <span className="size-1.5 rounded-full bg-[rgb(255_84_48)] shadow-[0_0_6px_rgb(255_84_48)]" /> REC
        </span>
        <span>CAM / {zoomingLenses.get(motion) ?? '42mm'}</span>
      </span>
      {corners.map((corner) => (
        <span key={corner} className={`pointer-events-none absolute size-2.5 border-white/60 ${corner}`} />
      ))}
    </span>
  )
}
