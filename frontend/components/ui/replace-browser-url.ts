/** Rewrites the address on show. Nobody is told, so the page stays as it is. */
export function replaceBrowserUrl(address: string) {
  if (typeof window !== 'undefined') window.history.replaceState(window.history.state, '', address)
}
