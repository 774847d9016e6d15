import { hasDisplay } from '@/shell/display'

/** Without a display nobody sees the window, but a browser may reach the Studio from elsewhere. */
export function tellAddress(studioOrigin: string, service?: string): void {
  if (hasDisplay(process.platform, process.env)) return
  // It may carry the key by which a browser is let in.
  const address = service?.includes('?') ? service : `${studioOrigin}/studio`
  console.log(`There is no display for a window. A browser shows the Studio at ${address}`)
}
