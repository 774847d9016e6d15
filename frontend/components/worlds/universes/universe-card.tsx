/*
 * Draws one universe as a poster card that links to its page. The record is turned into card
 * fields first, and the ratio, the empty label and the type mark are added here. As it is
 * memoized, a list that renders again skips cards whose universe object and priority are
 * unchanged.
 */
import { memo } from 'react'
import { CardTypeMark } from '@/frontend/components/worlds/entity-chrome/card-type-mark'
import { PosterCard } from '@/frontend/components/worlds/entity-chrome/poster-card'
import {
  POSTER_ASPECT_RATIOS,
  universePosterCard,
} from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Universe } from '@/frontend/lib/records/entity-records'

export const UniverseCard = memo(function UniverseCard({
  universe,
  priority,
}: {
  universe: Universe
  priority: boolean
}) {
  const copy = useStudioCopy()
  // The id is taken out so that the spread below does not hand it to `PosterCard`.
  const { id: _id, ...card } = universePosterCard(universe, `/studio/universes/${universe.id}`, copy)
  return (
    <PosterCard
      {...card}
      ratio={POSTER_ASPECT_RATIOS.universe}
      priority={priority}
      emptyLabel={copy('No cover yet')}
      emptyType="universe"
      overlay={<CardTypeMark type="universe" />}
    />
  )
})
