/*
 * Gives the choices for setting up a production and the defaults that go with them. What is
 * offered depends on the kind for pages and on the project's format for pictures. That format goes
 * through normalizeFormat before it is looked up or compared, so ratios and kind start from the
 * same spelling. Nothing is stored here: each function works from its arguments and the constant
 * lists.
 */
import { getDefaultPageSetup, PAGE_PRESETS } from '../books/pages/page-presets'
import { text } from '../language/text'
import { englishTranslator } from '../language/translator'
import { shapeOptions } from '../making/generation-fields/shared-options'
import { normalizeFormat, type Shelf } from '../records/shelves'
import type { ApprovalMode, GenerationStrategy, ProductionKind } from './production-run'

interface Choice<Value extends string = string> {
  value: Value
  label: string
}

/** Where the work waits for a person. */
export const APPROVAL_MODE_OPTIONS: readonly (Choice<ApprovalMode> & { description: string })[] = [
  {
    value: 'gated',
    label: text('Gated'),
    description: text('Pause at script, layout, and art checkpoints until you approve.'),
  },
  {
    value: 'automatic',
    label: text('Auto'),
    description: text('Workers continue through gates unless a task fails.'),
  },
  {
    value: 'manual',
    label: text('Handoff'),
    description: text('Workers prepare deliverables; you pull work from the review queue.'),
  },
]

export const GENERATION_STRATEGY_OPTIONS: readonly Choice<GenerationStrategy>[] = [
  { value: 'automatic', label: text('Auto') },
  { value: 'quality', label: text('Quality') },
  { value: 'speed', label: text('Speed') },
]

export const GENERATION_STRATEGY_HINTS: Readonly<Record<GenerationStrategy, string>> = {
  automatic: text('Balances quality, speed, and cost for each task.'),
  quality: text('Prioritizes fidelity and consistency over speed.'),
  speed: text('Prioritizes throughput while keeping required references.'),
}

const PAGE_FORMATS_BY_KIND: Readonly<Record<string, readonly string[]>> = {
  book: ['book-letter', 'a4'],
  comic: ['us-comic', 'square'],
  manga: ['manga-b5', 'webtoon'],
}

/** The page formats of a kind, and the one that is chosen if it is another. Movies have none. */
export function pageFormatOptionsForKind(kind: string, chosen?: string): Choice[] {
  const offered = PAGE_FORMATS_BY_KIND[kind]
  if (!offered) return []
  // The order is that of PAGE_PRESETS, not of the lists above. The chosen preset stays in even if
  // the kind doesn't offer it, so a comic with “a4” chosen keeps that beside its own formats.
  return PAGE_PRESETS.filter(({ id }) => id === chosen || offered.includes(id)).map(({ id, label }) => ({
    value: id,
    label,
  }))
}

export const defaultPagePresetForKind = (kind: string): string => getDefaultPageSetup(kind).presetId

/**
 * The order counts: the first ratio is also the default, so a “short” begins with 9:16 and a
 * “feature” with 16:9.
 */
const ASPECT_RATIOS_BY_FORMAT: Readonly<Record<string, readonly string[]>> = {
  feature: ['16:9', '2.39:1', '1:1'],
  series: ['16:9', '9:16', '1:1'],
  short: ['9:16', '16:9', '1:1'],
}

/**
 * For a format without a list of its own; 16:9 must stay first to remain the default there.
 */
const allRatios = ['16:9', '9:16', '1:1', '2.39:1']

const ratiosOf = (projectFormat?: string) =>
  ASPECT_RATIOS_BY_FORMAT[normalizeFormat(projectFormat)] ?? allRatios

export const aspectRatioOptionsForFormat = (projectFormat?: string): Choice[] =>
  shapeOptions(ratiosOf(projectFormat))

/** The first that is offered. */
export const defaultAspectRatioForFormat = (projectFormat?: string): string =>
  ratiosOf(projectFormat)[0] ?? '16:9'

export function productionKindForProject(shelf: Shelf, projectFormat?: string): ProductionKind {
  // Off the book shelf the format has no say. On it, whatever is neither comic nor manga counts as
  // a book, a missing format too.
  if (shelf !== 'book') return 'movie'
  const format = normalizeFormat(projectFormat)
  return format === 'comic' || format === 'manga' ? format : 'book'
}

/** How a new plan is called until somebody renames it. */
export function defaultPlanName(shelf: Shelf, entityName = '', copy = englishTranslator): string {
  // A name of nothing but spaces counts as none and gets the general plan name of its shelf.
  const name = entityName.trim()
  if (name) return copy('{0} production plan', name)
  return shelf === 'book' ? copy('Paper production plan') : copy('Movie production plan')
}

/** What still runs is canceled first. */
export const isRunDeletable = (status: string): boolean => status === 'complete' || status === 'canceled'
