import type { PageLayer } from './page'

/** The panel that a picture steps out of. */
export function getBreakoutPanelId(layer: PageLayer): string | null {
  return (layer.type === 'image' && layer.settings.breakoutPanelId) || null
}
