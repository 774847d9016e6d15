import type { GenerationSceneData } from '@/frontend/lib/making/generations/generation-scene-data'
import { isKlingVideoToVideoModel } from '@/frontend/lib/making/models/kling'
import { toStoredMediaPath } from '@/frontend/lib/media/media-urls'
import { buildPanelVideoPrompt, getSceneScriptText } from '@/frontend/lib/writing/texts/panel-prompts'
import { getPanelSegmentText } from '@/frontend/lib/writing/texts/panel-segment'
import type { Pick } from './pick'

interface SceneClip {
  pick: Pick
  model: string
  sceneData: GenerationSceneData
  /** What the page tells of the scene. */
  context?: string
}

/** What the storyboard says of the picture or clip that a scene's new clip starts from. */
export function suggestScenePrompt({ pick, model, sceneData, context }: SceneClip): string {
  const { kind, name, address } = pick
  if (kind === 'video' && name === 'input' && !isKlingVideoToVideoModel(model)) {
    const words = getSceneScriptText(sceneData)
    return words && buildPanelVideoPrompt(words, sceneData)
  }
  if (kind !== 'image' || !['start', 'end', 'input'].includes(name)) return ''
  const panel = panelOf(address, sceneData)
  const words = getSceneScriptText(sceneData, context)
  return panel >= 0 && words ? getPanelSegmentText(words, panel) : ''
}

/** The place of the panel that a picture belongs to. */
function panelOf(address: string, { storyboard_image_urls = [], storyboard_urls = [] }: GenerationSceneData) {
  const file = toStoredMediaPath(address)
  const isFile = (url: string) => toStoredMediaPath(url) === file
  // Older scenes hold one address for each panel in place of a list.
  const panel = storyboard_image_urls.findIndex((urls) => [urls].flat().some(isFile))
  return panel < 0 ? storyboard_urls.findIndex(isFile) : panel
}
