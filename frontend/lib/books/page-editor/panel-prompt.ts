import { nearestRatio } from '@/frontend/lib/making/models/aspect-ratios'
import type { PageLayer } from '@/frontend/lib/records/page'
import type { PanelScriptPanel } from '@/frontend/lib/writing/texts/panel-script'

interface PromptSource {
  prompt: string
  /** The panel of the script that the picture belongs to, from 0. */
  panelIndex?: number
}

/**
 * What the picture of a layer is to show, by the script or by its own words. `panelIds` are all panels of the chapter as
 * they are read: where there are as many as in the script, each shows its own panel until somebody says otherwise.
 */
export function resolvePanelPromptSource(
  { id, settings }: Pick<PageLayer, 'id' | 'settings'>,
  scriptPanels: readonly PanelScriptPanel[],
  panelIds: readonly string[],
): PromptSource {
  const { sourcePanelIndex: linked, panelScript } = settings as Record<string, unknown>
  const isUnlinked = linked === null || panelIds.length !== scriptPanels.length
  const panelIndex = typeof linked === 'number' ? linked : isUnlinked ? -1 : panelIds.indexOf(id)
  const panel = scriptPanels[panelIndex]
  const own = typeof panelScript === 'string' ? panelScript.trim() : ''
  const written = [panel?.headerTitle, panel?.body].filter(Boolean).join('\n\n')
  // A linked panel only holds a copy of its words, which may have been rewritten in the script since.
  const prompt = (typeof linked === 'number' && written) || own || written
  return panel ? { prompt, panelIndex } : { prompt }
}

const pictureRatios = ['1:1', '2:3', '3:2', '3:4', '4:3', '9:16', '16:9']

export const nearestImageAspectRatio = (width: number, height: number): string =>
  (width > 0 && height > 0 && nearestRatio(pictureRatios, `${width}:${height}`)) || '1:1'
