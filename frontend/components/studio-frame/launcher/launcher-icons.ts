/*
 * Gives each launcher kind an icon and a text colour, and each group title an icon. Both tables
 * are Records over LauncherKind, so a new kind doesn't compile until it has an entry in each of
 * them. Comics and manga share the look of books.
 */
import { ArrowRight, Clock, type LucideIcon, Play, Plus, Search, SlidersHorizontal } from 'lucide-react'
import { CutIcon, entityTypeIcons } from '@/frontend/components/entity-marks/entity-type-icon'
import { text } from '@/frontend/lib/language/text'
import type { LauncherKind } from './launcher-index'

const { universe, character, place, item, movie, book, scene, chapter, finalCut } = entityTypeIcons

export const kindIcons: Record<LauncherKind, LucideIcon> = {
  universe,
  character,
  place,
  item,
  movie,
  book,
  comic: book,
  manga: book,
  scene,
  chapter,
  cut: CutIcon,
  finalCut,
}

export const kindTones: Record<LauncherKind, string> = {
  universe: 'text-entity-universe',
  character: 'text-entity-character',
  place: 'text-entity-place',
  item: 'text-entity-item',
  movie: 'text-entity-movie',
  book: 'text-entity-book',
  comic: 'text-entity-book',
  manga: 'text-entity-book',
  scene: 'text-entity-scene',
  chapter: 'text-entity-book',
  cut: 'text-channel-video',
  finalCut: 'text-channel-video',
}

/**
 * Keyed by what text() returns, so callers must pass the same string as the section, not a
 * translated one.
 */
const sectionIcons = new Map([
  [text('Run'), Play],
  [text('Change'), SlidersHorizontal],
  [text('Create'), Plus],
  [text('Go to'), ArrowRight],
  [text('Find'), Search],
  [text('Recent'), Clock],
])

/** For the groups of what can be done, in place of what can be opened. */
export function sectionIcon(section: string): LucideIcon {
  // A title that isn't in the map gets the Play icon.
  return sectionIcons.get(section) ?? Play
}
