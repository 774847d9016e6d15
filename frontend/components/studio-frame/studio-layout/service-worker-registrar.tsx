/*
 * Registers the service worker after mounting. The children render regardless, and a failed
 * registration is only logged.
 */
import { type ReactNode, useEffect } from 'react'

export function ServiceWorkerRegistrar({ children }: { children: ReactNode }) {
  useEffect(() => {
    if (!('serviceWorker' in navigator)) return
    navigator.serviceWorker
      .register('/service-worker.js')
      .catch((error: unknown) => console.error('Service Worker registration failed:', error))
  }, [])
  return children
}
