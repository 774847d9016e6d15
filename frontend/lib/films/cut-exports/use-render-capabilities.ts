import { useEffect, useState } from 'react'
import type { RenderCapabilities } from '@/frontend/lib/session/desktop-bridges'

const unavailable: RenderCapabilities = { available: false, reason: '' }

/** Whether the desktop can make films itself, and if not, why. */
export function useRenderCapabilities(): RenderCapabilities {
  const [capabilities, setCapabilities] = useState(unavailable)
  useEffect(() => {
    window.tembrelRender?.capabilities().then(setCapabilities, () => {})
  }, [])
  return capabilities
}
