import type { CompositionFinding } from '@/frontend/lib/films/compositions/composition'
import type { ResolvedItem } from './resolve-items'

/** What keeps items from playing. Titles stand in the sentences themselves: some are shown without their `ref`. */
export function findMissingTakes(items: readonly ResolvedItem[]): CompositionFinding[] {
  return items.flatMap(({ item, title, resolution: { reason } }) => {
    const sentence = reason && missing[reason]
    return sentence ? [{ ...sentence(`“${title}”`), ref: item.id }] : []
  })
}

const missing: Record<string, (title: string) => CompositionFinding> = {
  no_approved_take: (title) => ({ code: 'missing_take', message: `${title} has no approved Clip yet.` }),
  asset_archived: (title) => ({ code: 'source_archived', message: `The Clip of ${title} is archived.` }),
  asset_missing: (title) => ({ code: 'source_missing', message: `The Clip pinned for ${title} is gone.` }),
}

/** An item whose Shot was deleted doesn't hold up the film: it is left out. */
export const isLeftOut = ({ resolution }: ResolvedItem) => resolution.reason === 'shot_not_found'

export const findLeftOut = (items: readonly ResolvedItem[]): CompositionFinding[] =>
  items.filter(isLeftOut).map(({ item, title }) => ({
    code: 'shot_missing',
    message: `“${title}” is left out, since its Shot was deleted.`,
    ref: item.id,
  }))

export const findUnknownLengths = (items: readonly ResolvedItem[]): CompositionFinding[] =>
  items
    .filter(({ source }) => source && !source.duration)
    .map(({ item, title }) => ({
      code: 'source_duration_unknown',
      message: `The length of the Clip of “${title}” is unknown.`,
      ref: item.id,
    }))
