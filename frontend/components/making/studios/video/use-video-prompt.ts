import { useEffect, useEffectEvent } from 'react'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import type { StructuredVideoPrompt } from '@/frontend/lib/making/prompts/structured-prompts'
import { videoPromptText } from '@/frontend/lib/making/prompts/video-prompt-text'

export type EditVideoPrompt = (edit: (newest: StructuredVideoPrompt) => StructuredVideoPrompt) => void

export interface VideoDirectionProps {
  prompt: StructuredVideoPrompt
  editPrompt: EditVideoPrompt
}

/** The clip's prompt. Edits build on the newest one, however late they come, and the dialog always has its text. */
export function useVideoPrompt({ settings, actions }: VideoSettingsStore) {
  const { setTemplateAction } = useGenerationContext()
  const prompt = settings.structuredPrompt ?? {}

  const editPrompt: EditVideoPrompt = (edit) => {
    let text = ''
    actions.change((current) => {
      const structuredPrompt = edit(current.structuredPrompt ?? {})
      text = videoPromptText(structuredPrompt)
      return { ...current, structuredPrompt, prompt: text }
    })
    setTemplateAction(text)
  }
  return { prompt, text: videoPromptText(prompt), editPrompt }
}

/**
 * Keeps the dialog's text and the clip's prompt the same where one of them came from elsewhere: a page may have
 * directed the clip, and with the picture of a storyboard comes a text, which is what happens in the clip.
 */
export function usePromptFromElsewhere(store: VideoSettingsStore, template: string) {
  const { text, editPrompt } = useVideoPrompt(store)
  const settle = useEffectEvent((scene: string) => {
    if (scene !== text) editPrompt((newest) => (scene.trim() ? { ...newest, scene } : newest))
  })
  useEffect(() => settle(template), [template])
}
