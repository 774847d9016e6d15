import { createPromptSubject } from '../empty-prompts'
import type { PromptPreset } from '../prompt-template'
import type {
  PromptCamera,
  PromptSubject,
  StructuredImagePrompt,
  StructuredVideoPrompt,
} from '../structured-prompts'

type Row<Kind> = Pick<PromptPreset, 'id' | 'title' | 'chipLabel' | 'category' | 'entityType'> & Kind

/** What every picture preset says; only its subjects depend on what it shows. */
type PicturePrompt = Required<
  Pick<StructuredImagePrompt, 'scene' | 'style' | 'mood' | 'background' | 'lighting' | 'effects'>
> &
  Pick<StructuredImagePrompt, 'characters' | 'items'> & { camera: PromptCamera }

type ClipPrompt = StructuredVideoPrompt & { scene: string; camera: PromptCamera; audioNotes: string }

export interface VideoPreset extends PromptPreset {
  structuredVideoPrompt: ClipPrompt
}

export function picturePreset({ prompt, ...row }: Row<{ prompt: PicturePrompt }>): PromptPreset {
  return { ...row, type: 'image', structuredPrompt: prompt }
}

export function clipPreset({ prompt, ...row }: Row<{ prompt: ClipPrompt }>): VideoPreset {
  return { ...row, type: 'video', structuredVideoPrompt: prompt }
}

/** In the order in which a photographer would say it: where from, with what, how close, how open, sharp where. */
export const shotWith = (
  angle: string,
  lens: string,
  distance: string,
  fNumber: string,
  iso: string,
  focus: string,
): PromptCamera => ({ angle, lens, distance, fNumber, focus, iso })

type Staging = Pick<PromptSubject, 'details' | 'pose' | 'position'>

export const person = (character: string, staging: Staging): PromptSubject[] => [
  { ...createPromptSubject(), character, ...staging },
]

export const object = (item: string, staging: Staging): PromptSubject[] => [
  { ...createPromptSubject(), item, ...staging },
]
