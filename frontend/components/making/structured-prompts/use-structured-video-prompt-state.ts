/*
 * Adapts the shared editing hook to the video prompt, with field handlers that send partial
 * changes. The rules are one constant, so unlike a memoized form they never change between
 * renders. The host gets changed prompts through onChange only; no text callback is passed on, so
 * any text the rules hand over is dropped.
 */
import { defaultStructuredVideoPrompt } from '@/frontend/lib/making/prompts/empty-prompts'
import { hasStructuredVideoContent } from '@/frontend/lib/making/prompts/prompt-content'
import { videoPromptEditing } from '@/frontend/lib/making/prompts/prompt-editing-rules'
import type { PromptCamera, StructuredVideoPrompt } from '@/frontend/lib/making/prompts/structured-prompts'
import { usePromptEditing } from './use-prompt-editing'

interface VideoPromptHost {
  structuredValue?: StructuredVideoPrompt | null
  /** The host's prompt text, which fills an empty scene. The host itself composes it of the record. */
  template?: string
  onChange: (prompt: StructuredVideoPrompt) => void
}

type TextField = Exclude<keyof StructuredVideoPrompt, 'camera' | 'cameraMode' | 'characters' | 'items'>

export function useStructuredVideoPromptState({ structuredValue, template, onChange }: VideoPromptHost) {
  const { prompt, edit, clear } = usePromptEditing(videoPromptEditing, {
    record: structuredValue,
    text: template,
    onChange,
  })
  return {
    prompt,
    handleFieldChange: (field: TextField, text: string) => edit({ [field]: text }),
    // Merges one field into the newest camera, so its other fields survive. A prompt with an
    // undefined camera starts from the default one.
    handleCameraFieldChange: (field: keyof PromptCamera, text: string) =>
      edit(({ camera = defaultStructuredVideoPrompt().camera }) => ({
        camera: { ...camera, [field]: text },
      })),
    handleSceneChange: (scene: string) => edit({ scene }),
    handleClear: clear,
    hasContent: hasStructuredVideoContent(prompt),
  }
}
