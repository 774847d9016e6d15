/*
 * Fetches the launcher's code on the first opening and meanwhile collects the keys typed, which
 * the launcher then receives as firstText and isEntered. The fetched component stays in a module
 * variable, so later openings render it at once and don't listen for keys.
 */
import { useLayoutEffect, useState } from 'react'
import type { OpenLauncher as Launcher, OpenLauncherProps } from './open-launcher'

let loaded: typeof Launcher | undefined

/** The launcher, whose code is fetched when it first opens. */
export function StudioLauncher({ open, ...props }: OpenLauncherProps & { open: boolean }) {
  return open ? <LauncherOnDemand {...props} /> : null
}

function LauncherOnDemand(props: OpenLauncherProps) {
  const { onOpenChange } = props
  const [OpenLauncher, setOpenLauncher] = useState(() => loaded)
  const [typed, setTyped] = useState('')
  const [isEntered, setEntered] = useState(false)

  useLayoutEffect(() => {
    if (OpenLauncher) return undefined
    // Whoever opens it by keys goes on typing at once.
    const keepKey = (event: KeyboardEvent) => {
      // Keys that give a character have a name of length 1, such as "a" or "7". Escape, Tab and
      // the like have longer names and pass through.
      const isLetter = event.key.length === 1 && !event.ctrlKey && !event.metaKey
      if (!isLetter && event.key !== 'Enter') return
      event.preventDefault()
      event.stopPropagation()
      if (isLetter) setTyped((text) => text + event.key)
      else setEntered(true)
    }
    window.addEventListener('keydown', keepKey, true)
    const show = async () => {
      try {
        loaded = (await import('./open-launcher')).OpenLauncher
        // Wrapped in an arrow, because React would call a bare function as an updater.
        setOpenLauncher(() => loaded)
      } catch {
        // Since loaded stays unset, the next opening tries the fetch again.
        onOpenChange(false)
      }
    }
    void show()
    return () => window.removeEventListener('keydown', keepKey, true)
  }, [OpenLauncher, onOpenChange])

  return OpenLauncher && <OpenLauncher {...props} firstText={typed} isEntered={isEntered} />
}
