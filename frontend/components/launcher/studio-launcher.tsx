/*
 * Mounts the launcher only while it is open, imports its module on demand and collects what is
 * typed in the meantime. The component is kept outside React, so a later opening can show it at
 * once. The collected text is handed over as firstText.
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
  // Wrapped in a function here and in the setter below, since React would call a bare component as
  // an initializer or updater.
  const [OpenLauncher, setOpenLauncher] = useState(() => loaded)
  const [typed, setTyped] = useState('')

  useLayoutEffect(() => {
    if (OpenLauncher) return undefined
    // Whoever opens it by keys goes on typing at once.
    const keepLetter = (event: KeyboardEvent) => {
      // Named keys such as 'Enter' are longer than one character and pass through, as do shortcuts
      // with Ctrl or Meta.
      if (event.key.length !== 1 || event.ctrlKey || event.metaKey) return
      event.preventDefault()
      event.stopPropagation()
      setTyped((text) => text + event.key)
    }
    window.addEventListener('keydown', keepLetter, true)
    const show = async () => {
      try {
        loaded = (await import('./open-launcher')).OpenLauncher
        setOpenLauncher(() => loaded)
      } catch {
        // A failed import closes the launcher and leaves loaded unset, so the next opening imports
        // again.
        onOpenChange(false)
      }
    }
    void show()
    return () => window.removeEventListener('keydown', keepLetter, true)
  }, [OpenLauncher, onOpenChange])

  return OpenLauncher && <OpenLauncher {...props} firstText={typed} />
}
