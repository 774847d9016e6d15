/*
 * Finds the component that belongs to a field's name and renders it. It gets no props, so each of
 * these components has to find its settings by itself.
 */
import type { ComponentType } from 'react'
import type { OwnFieldName } from '@/frontend/lib/making/generation-fields/generation-field'
import { GptImageSizeField } from './gpt-image-size-field'
import { HunyuanViewsField } from './hunyuan-views-field'
import { KlingElementsField } from './kling-elements-field'
import { KlingPromptModeField } from './kling-prompt-mode-field'
import { KlingShotsField } from './kling-shots-field'
import { LipSyncStudioField } from './lip-sync-studio-field'
import { LipSyncVoiceField } from './lip-sync-voice-field'

/**
 * The `Record` type demands an entry for every `OwnFieldName`: a new name does not compile until
 * its component is listed here.
 */
const components: Record<OwnFieldName, ComponentType> = {
  'gpt-image-size': GptImageSizeField,
  'hunyuan-views': HunyuanViewsField,
  'kling-prompt-mode': KlingPromptModeField,
  'kling-shots': KlingShotsField,
  'kling-elements': KlingElementsField,
  'lip-sync-studio': LipSyncStudioField,
  'lip-sync-voice': LipSyncVoiceField,
}

export function OwnField({ name }: { name: OwnFieldName }) {
  const Field = components[name]
  return <Field />
}
