/*
 * Carries changes of a page's scene data into the settings of a dialog that is already open. Each
 * watcher compares its value with the one it handled last and acts only if the dialog is for its
 * medium, image or video. The change goes into that medium's store, and for a shot with direction
 * the prompt composed from the new settings goes to setTemplateAction as well.
 */
import { useEffect, useEffectEvent, useRef } from 'react'
import type { GenerationSceneData } from '@/frontend/lib/making/generations/generation-scene-data'
import { buildShotVideoPrompt, hasShotDirection } from '@/frontend/lib/making/generations/shot-direction'
import { composeImagePrompt } from '@/frontend/lib/making/prompts/compose-image-prompt'
import { videoPromptText } from '@/frontend/lib/making/prompts/video-prompt-text'
import { withFrameShape, withShotOfPage } from './scene-settings'
import type { DialogStores } from './use-dialog-settings'

interface OpenDialog {
  type: string
  sceneData?: GenerationSceneData
  stores: DialogStores
  setTemplateAction: (text: string) => void
}

/** What a page hands over while the dialog is open already, such as another shot: each of it counts once. */
export function useArrivingSceneData({ type, sceneData = {}, stores, setTemplateAction }: OpenDialog) {
  const { imageAspectRatioPrefill, shotReferencePrefill, shotMetadataPrefill, artDirection } = sceneData
  const { image, video } = stores
  const isDirected = hasShotDirection(shotMetadataPrefill)

  useOnChange(imageAspectRatioPrefill, () => {
    if (type === 'image') image.actions.change((settings) => withFrameShape(settings, sceneData))
  })
  // Watched as a pair, so a shot that changes both is applied once.
  useOnChange([shotReferencePrefill, shotMetadataPrefill], () => {
    if (type !== 'image') return
    // Filled inside the updater, so change has to run it before returning; otherwise the template
    // would get the empty text.
    let text = ''
    image.actions.change((settings) => {
      const next = withShotOfPage(settings, sceneData)
      text = next.structuredPrompt ? composeImagePrompt(next.structuredPrompt) : ''
      return next
    })
    // The picture settings take an undirected shot too; only the template is left as it was.
    if (isDirected) setTemplateAction(text)
  })
  useOnChange([shotMetadataPrefill, artDirection], () => {
    if (type !== 'video' || !isDirected) return
    let text = ''
    video.actions.change((settings) => {
      const structuredPrompt = buildShotVideoPrompt(settings.structuredPrompt, sceneData)
      text = structuredPrompt ? videoPromptText(structuredPrompt) : ''
      return { ...settings, structuredPrompt }
    })
    setTemplateAction(text)
  })
  // The last frame of another clip, for one.
  useOnChange(sceneData.currentPanelImageUrl, () => {
    if (type === 'video') video.actions.updateStartFrame(sceneData.currentPanelImageUrl ?? '')
  })
}

/** Not for the first value: with that, the dialog has opened. */
function useOnChange(value: unknown, react: () => void) {
  // Compared by content: an equal object built anew is no change. A bare undefined has no JSON
  // text and gives undefined, but [undefined, undefined] gives "[null,null]", so a pair that was
  // emptied still counts as a change.
  const key = JSON.stringify(value)
  const handled = useRef(key)
  // Sees the props of the latest render without being a dependency of the effect.
  const change = useEffectEvent(react)
  useEffect(() => {
    if (handled.current === key) return
    // Noted even when the value has gone and nothing is called, so the same value coming back
    // counts as new.
    handled.current = key
    if (key !== undefined) change()
  }, [key])
}
