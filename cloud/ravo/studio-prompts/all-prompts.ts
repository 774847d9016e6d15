/*
 * Gathers the prompts of the neighbouring modules into one ordered list and finds the one that a
 * text matches. The search goes from top to bottom and stops at the first match, so the order of
 * the list decides between prompts that would both fit.
 */
import { continuityPrompts } from './continuity'
import { chapterPrompts } from './generate-chapter'
import { nextStepPrompts } from './next-steps'
import { characterPrompts } from './of-character'
import { comicPrompts } from './of-comic'
import { cutPrompts } from './of-cut'
import { itemPrompts } from './of-item'
import { moviePrompts } from './of-movie'
import { placePrompts } from './of-place'
import { productionPrompts } from './of-production'
import { prosePrompts } from './of-prose'
import { revisionPrompts } from './of-revisions'
import { scenePrompts } from './of-scene'
import { shotPrompts } from './of-shot'
import { universePrompts } from './of-universe'
import { writingPrompts } from './of-writing'
import { firstPrompts, starterPrompts } from './starters'
import type { StudioPrompt } from './studio-prompt'

/** All that the Studio itself asks Ravo. What people change of it is read like anything else that they say. */
export const studioPrompts: readonly StudioPrompt[] = [
  ...universePrompts,
  ...characterPrompts,
  ...placePrompts,
  ...itemPrompts,
  ...nextStepPrompts,
  ...moviePrompts,
  ...prosePrompts,
  ...scenePrompts,
  ...shotPrompts,
  ...cutPrompts,
  ...comicPrompts,
  ...continuityPrompts,
  ...writingPrompts,
  ...revisionPrompts,
  ...chapterPrompts,
  ...productionPrompts,
  ...starterPrompts,
  ...firstPrompts,
]

/**
 * Looks only at the wording, not at the page that a prompt belongs to. A string must equal the
 * text in full; a pattern also yields its groups as words. Patterns must not carry the g flag, or
 * exec would go on from where the last call stopped.
 */
export function findPrompt(text: string): { prompt: StudioPrompt; words: string[] } | undefined {
  for (const prompt of studioPrompts) {
    const { says } = prompt
    if (typeof says === 'string') {
      if (says === text) return { prompt, words: [] }
      continue
    }
    // No match gives an empty list, so found is undefined. A group that took no part becomes an
    // empty string, which keeps the positions of the others.
    const [found, ...words] = says.exec(text) ?? []
    if (found !== undefined) return { prompt, words: words.map((word) => word ?? '') }
  }
  return undefined
}
