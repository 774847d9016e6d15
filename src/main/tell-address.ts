import { hasDisplay } from '@/shell/display'

/** Without a display nobody sees the window, but a browser may reach the Studio from elsewhere. */
export function tellAddress(studioOrigin: string): void {
  if (hasDisplay(process.platform, process.env)) return
  console.log(`There is no display for a window. A browser shows the Studio at ${studioOrigin}/studio`)
}
