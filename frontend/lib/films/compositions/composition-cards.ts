/*
 * Turns the sections of a composition into cards that are ready to show. Relations and groups are
 * indexed once for the whole view, then each item looks up its own by id, while title, poster and
 * state come from the item alone. Sections and items keep the order in which they are given.
 */
import type { CompositionItem, CompositionView, RenderReadiness } from './composition'
import {
  audioLaneLabel,
  type CompositionSection,
  compositionGroupLabel,
  compositionItemTitle,
  indexItemGroups,
} from './composition-tree'
import {
  compositionItemPoster,
  describeItemResolution,
  type ItemPoster,
  type ResolutionWording,
} from './describe-item'
import { type CardRelationLine, relationLinesByItem } from './relation-lines'

/** All that the card of an item shows. */
export interface CompositionCard {
  item: CompositionItem
  /** Its place in its section, from 1. */
  number: number
  title: string
  poster: ItemPoster
  state: ResolutionWording
  /**
   * Empty for an item without relations.
   */
  relations: CardRelationLine[]
  tags: string[]
  /**
   * Stays false for a media asset, even when its binding mode is "pinned".
   */
  pinned: boolean
}

export interface SectionCards extends Pick<CompositionSection, 'id' | 'label'> {
  cards: CompositionCard[]
}

export function buildCompositionCards(
  view: CompositionView,
  render: RenderReadiness | null | undefined,
  sections: readonly CompositionSection[],
): SectionCards[] {
  const lines = relationLinesByItem(view, render)
  const groups = indexItemGroups(view)
  // `index` comes from the `map` over one section, so the numbers begin again at 1 in the next.
  const card = (item: CompositionItem, index: number): CompositionCard => {
    const group = groups.get(item.id)
    // The group comes first, then the audio lane. Either may be undefined and is filtered out
    // below, so a card has at most two tags.
    const tags = [group && compositionGroupLabel(group), audioLaneLabel(item)]
    return {
      item,
      number: index + 1,
      title: compositionItemTitle(item),
      poster: compositionItemPoster(item),
      state: describeItemResolution(item),
      relations: lines.get(item.id) ?? [],
      tags: tags.filter((tag) => tag !== undefined),
      pinned: item.binding_mode === 'pinned' && item.source_kind !== 'media_asset',
    }
  }
  return sections.map(({ id, label, items }) => ({ id, label, cards: items.map(card) }))
}
