import { text } from '@/frontend/lib/language/text'
import { humanizedKey } from './key-words'

const words: Partial<Record<string, string>> = {
  // What a shot is for, and how it covers the script.
  establishing: text('Establishing'),
  reveal: text('Reveal'),
  reaction: text('Reaction'),
  insert: text('Insert'),
  primary: text('Primary'),
  contextual: text('Contextual'),
  // How much an objective weighs.
  subtle: text('Subtle'),
  present: text('Present'),
  strong: text('Strong'),
  // Composition and light.
  balanced: text('Balanced'),
  asymmetric: text('Asymmetric'),
  radial: text('Radial'),
  deep: text('Deep layers'),
  soft: text('Soft'),
  hard: text('Hard'),
  mixed: text('Mixed'),
  none: text('Available light'),
  low: text('Low'),
  medium: text('Medium'),
  high: text('High'),
  silhouette: text('Silhouette'),
  // What can be referred to.
  character: text('Character'),
  place: text('Place'),
  item: text('Item'),
}

/** What a key of a shot’s direction is called, for the translator. */
export const directionWord = (key: string): string => words[key] ?? humanizedKey(key)
