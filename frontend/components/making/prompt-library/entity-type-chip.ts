/*
 * Picks the classes that tint a prompt's chip by what the prompt is for. The value is normalized
 * before the lookup, and a type without a tint of its own gets the neutral classes.
 */
import { normalizePromptEntityType } from '@/frontend/lib/making/prompts/prompt-entity-types'

export const NEUTRAL_PROMPT_CHIP_CLASS = 'border-transparent bg-ink/8 text-ink-2'

/**
 * Storyboards share the scene color, at 18 against 10 percent, which keeps the two apart.
 */
const tints = new Map([
  ['character', 'border-transparent bg-entity-character/12 text-entity-character'],
  ['place', 'border-transparent bg-entity-place/12 text-entity-place'],
  ['item', 'border-transparent bg-entity-item/12 text-entity-item'],
  ['scene', 'border-transparent bg-entity-scene/10 text-entity-scene'],
  ['storyboard', 'border-transparent bg-entity-scene/18 text-entity-scene'],
  ['movie', 'border-transparent bg-entity-movie/12 text-entity-movie'],
  ['book', 'border-transparent bg-entity-book/12 text-entity-book'],
  ['universe', 'border-transparent bg-entity-universe/12 text-entity-universe'],
])

export const promptEntityTypeChipClass = (entityType?: string) =>
  tints.get(normalizePromptEntityType(entityType)) ?? NEUTRAL_PROMPT_CHIP_CLASS
