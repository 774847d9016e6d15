import type { VideoGenerationSettings } from '@/frontend/lib/generation-settings/video-settings'

const models = ['kling-v4', 'kling/v4/reference-to-video', 'kling-v3']

export const hasShotModel = (model: string) => models.includes(model)

/** The clip is told shot by shot, so its prompt stays empty. */
export function isMultiShot({ model, klingPromptMode, klingMultiPrompt }: VideoGenerationSettings): boolean {
  return (
    models.includes(model) &&
    (klingPromptMode === 'multi' || klingMultiPrompt.length > 1) &&
    klingMultiPrompt.some(({ prompt }) => prompt.trim())
  )
}
