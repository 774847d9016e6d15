/** Tells the page where those typefaces are. A file is read only once something is written in it. */
export function ensureDisplayFontsLoaded(): Promise<unknown> {
  return import('./display-fonts.css')
}
