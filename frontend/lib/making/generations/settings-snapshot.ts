/*
 * Ties each form type to the settings of its medium, so that checking `type` tells TypeScript
 * which settings are there. The names of the types are derived from that union, and a plain string
 * is narrowed to one of them.
 */
import type { AudioGenerationSettings } from '@/frontend/lib/making/generation-settings/audio-settings'
import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import type { TextGenerationSettings } from '@/frontend/lib/making/generation-settings/text-settings'
import type { UpscalingSettings } from '@/frontend/lib/making/generation-settings/upscaling-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'

/** The settings of the medium that a form is for. */
export type SettingsSnapshot =
  | { type: 'image'; settings: ImageGenerationSettings }
  | { type: 'video'; settings: VideoGenerationSettings }
  | { type: 'audio'; settings: AudioGenerationSettings }
  | { type: 'text'; settings: TextGenerationSettings }
  | { type: 'upscale'; settings: UpscalingSettings }

export type FormType = SettingsSnapshot['type']

/**
 * Anything unknown counts as text: `name` becomes `text`.
 */
export const toFormType = (type: string): FormType =>
  type === 'image' || type === 'video' || type === 'audio' || type === 'upscale' ? type : 'text'
