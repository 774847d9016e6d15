import { closingGenres } from './closing-genres'
import { furtherGenres } from './further-genres'
import { leadingGenres } from './leading-genres'
import { panelizableScene } from './scene-template'
import { type GenerationTemplate, universeTemplate } from './universe-prompts'

const universeBriefs = { ...leadingGenres, ...furtherGenres, ...closingGenres }

/**
 * The prompts for names and long descriptions, by kind of record and then by genre or style. The empty genre
 * stands for any. Lists of prompts keep this order.
 */
export const GENERATION_TEMPLATES: Record<'universe' | 'scene', Record<string, GenerationTemplate>> = {
  universe: Object.fromEntries(
    Object.entries(universeBriefs).map(([genre, brief]) => [genre, universeTemplate(brief)]),
  ),
  scene: { panelizable: panelizableScene },
}
