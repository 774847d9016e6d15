import { text } from '@/frontend/lib/language/text'
import type { StructuredImagePrompt, StructuredVideoPrompt } from './structured-prompts'

export const PROMPT_MEDIA_TYPES = [
  { value: 'text', label: text('Text') },
  { value: 'image', label: text('Image') },
  { value: 'video', label: text('Video') },
  { value: 'audio', label: text('Audio') },
  { value: '3d', label: text('3D') },
] as const

export type PromptType = (typeof PROMPT_MEDIA_TYPES)[number]['value']

/** What the Studio's own presets and a person's saved prompts share. */
export interface PromptTemplate {
  id: string
  title: string
  type: PromptType
  /** What it is offered for; older prompts may name "project". */
  entityType?: string
  category?: string
  genre?: string
  audioUse?: 'music' | 'noise'
  /** The words of texts, sounds and 3D. "{context}" stands for the work at hand. */
  content?: string
  structuredPrompt?: StructuredImagePrompt
  structuredVideoPrompt?: StructuredVideoPrompt
}

/** One that comes with the Studio. Its id begins with "preset-". */
export interface PromptPreset extends PromptTemplate {
  /** A shorter title for chips. */
  chipLabel?: string
  category: string
  entityType: string
}
