/*
 * Turns the usage reported for a request into a small summary that a button can show. A token
 * count decides first, then the model name, and a plain label is left for everything else. The
 * cost is formatted once at the start and goes into each shape except the plain one.
 */
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { formatCents, formatDollars } from '../pricing/format-price'
import type { GenerationUsage } from './generation-request'

/** What a request has used, as its button shows it for a moment. */
export type UsageSummary =
  | { kind: 'plain'; label: string }
  | { kind: 'tokens'; tokens: number; promptTokens: number; completionTokens: number; cost: string }
  | { kind: 'model'; title: string; subtitle: string; cost: string }

/**
 * Two decimals would show 0.004 dollars as nothing, so amounts below 0.01 are given in cents; 0.01
 * itself is already shown in dollars.
 */
export function formatCost(dollars: number, copy: StudioCopy): string {
  return dollars < 0.01 ? formatCents(dollars, copy) : formatDollars(dollars, copy, 2)
}

const speechNames = [
  ['speech-2.8-hd', 'MiniMax Speech HD'],
  ['voice-clon', 'MiniMax Voice Cloning'],
  ['voice-design', 'MiniMax Voice Design'],
] as const

/**
 * Without usage the model is empty and the cost 0, which ends at the plain label. A token count of
 * 0 counts as none, so the model name then decides.
 */
export function formatTokenCount(usage: GenerationUsage | undefined, copy: StudioCopy): UsageSummary {
  const { model = '', totalTokenCount } = usage ?? {}
  const cost = formatCost(usage?.cost ?? 0, copy)
  if (totalTokenCount) {
    return {
      kind: 'tokens',
      tokens: totalTokenCount,
      promptTokens: usage?.promptTokenCount ?? 0,
      completionTokens: usage?.candidatesTokenCount ?? 0,
      cost,
    }
  }
  if (model.includes('flux')) {
    const title = model.includes('flux-2') ? 'FLUX 3.1' : 'Flux'
    return { kind: 'model', title, subtitle: text('Image generation'), cost }
  }
  if (model.includes('minimax')) {
    // The first part found in the model name gives the title; a minimax model that matches none of
    // them is taken for music.
    const title = speechNames.find(([part]) => model.includes(part))?.[1] ?? 'Music AI'
    return { kind: 'model', title, subtitle: text('Audio generation'), cost }
  }
  return { kind: 'plain', label: text('AI Generated') }
}
