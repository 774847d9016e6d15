/*
 * Draws one character, place or item of a list across all universes as a poster card.
 * `listedEntityCard` supplies link and texts, while `kind` picks the proportions, the empty label
 * and the mark, so it has to fit `entity`.
 */
import { memo } from 'react'
import { CardTypeMark } from '@/frontend/components/worlds/entity-chrome/card-type-mark'
import { PosterCard } from '@/frontend/components/worlds/entity-chrome/poster-card'
import { POSTER_ASPECT_RATIOS } from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { entityKindPlural } from '@/frontend/lib/cache/entity-keys'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { type ListedEntity, listedEntityCard, type ListedEntityKind } from './listed-entity'

/**
 * Translated at render, because `copy` comes from a hook and isn't there when the module loads.
 */
const emptyLabels: Record<ListedEntityKind, string> = {
  character: text('No portrait yet'),
  place: text('No place image yet'),
  item: text('No item image yet'),
}

export const EntityListCard = memo(function EntityListCard({
  kind,
  entity,
  universeName,
  priority,
}: {
  kind: ListedEntityKind
  entity: ListedEntity
  universeName?: string
  priority: boolean
}) {
  const copy = useStudioCopy()
  // The spread stands first, so the props after it win over the same ones in the model.
  return (
    <PosterCard
      {...listedEntityCard(kind, entity, `/studio/${entityKindPlural[kind]}`, copy)}
      context={universeName}
      ratio={POSTER_ASPECT_RATIOS[kind]}
      priority={priority}
      emptyLabel={copy(emptyLabels[kind])}
      emptyType={kind}
      overlay={<CardTypeMark type={kind} />}
    />
  )
})
