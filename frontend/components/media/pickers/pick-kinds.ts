import { text } from '@/frontend/lib/language/text'

export type PickKind = 'image' | 'video' | 'audio'

/** Whole sentences: in other languages "this" depends on the word after it. */
export const PICK_KIND_WORDS: Record<PickKind, { question: string; use: string }> = {
  image: { question: text('Use this picture?'), use: text('Use this picture') },
  video: { question: text('Use this clip?'), use: text('Use this clip') },
  audio: { question: text('Use this sound?'), use: text('Use this sound') },
}

export const pickConfirmTitle = (kind: PickKind): string => PICK_KIND_WORDS[kind].question
