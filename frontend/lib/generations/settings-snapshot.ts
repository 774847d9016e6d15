/*
 * Ties the name of each medium to the shape of its settings, so that a check of `type` also
 * narrows `settings`. `toFormType` brings a loose string into that set of names.
 */
import type { AudioGenerationSettings } from '@/frontend/lib/generation-settings/audio-settings'
import type { ImageGenerationSettings } from '@/frontend/lib/generation-settings/image-settings'
import type { TextGenerationSettings } from '@/frontend/lib/generation-settings/text-settings'
import type { UpscalingSettings } from '@/frontend/lib/generation-settings/upscaling-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/generation-settings/video-settings'

/** The settings of the medium that a form is for. */
export type SettingsSnapshot =
  | { type: 'image'; settings: ImageGenerationSettings }
  | { type: 'video'; settings: VideoGenerationSettings }
  | { type: 'audio'; settings: AudioGenerationSettings }
  | { type: 'text'; settings: TextGenerationSettings }
  | { type: 'upscale'; settings: UpscalingSettings }

/**
 * Taken from the union, so a member added there widens this type too.
 */
export type FormType = SettingsSnapshot['type']

/**
 * Matches exact names only: 'Image' or an empty string gives 'text'.
 */
export const toFormType = (type: string): FormType =>
  type === 'image' || type === 'video' || type === 'audio' || type === 'upscale' ? type : 'text'
