/*
 * Draws one asset as a poster card with a mark of its type, linked within the assets section.
 */
import { memo } from 'react'
import { CardTypeMark } from '@/frontend/components/worlds/entity-chrome/card-type-mark'
import { PosterCard } from '@/frontend/components/worlds/entity-chrome/poster-card'
import { listedEntityCard } from '@/frontend/components/worlds/shelves/listed-entity'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import { type Asset, assetTypes } from './assets'

/**
 * Memoized with a shallow comparison, so in a long list a card is drawn again only if a prop or
 * the language changes. The entity has to keep its identity for that to help.
 */
export const AssetCard = memo(function AssetCard({
  type,
  entity,
  universeName,
  priority,
}: Pick<Asset, 'type' | 'entity'> & { universeName?: string; priority: boolean }) {
  const { copy, language } = useLanguage()
  // The shared card props are spread first, so those named after them win. The type's label is
  // fitted to the middle of a sentence in the current language.
  return (
    <PosterCard
      {...listedEntityCard(type, entity, '/studio/assets', copy)}
      imageUrl={entity.profile_image}
      context={universeName}
      ratio={2 / 3}
      priority={priority}
      emptyLabel={copy('No {0} picture yet', labelWithinSentence(copy(assetTypes[type].label), language))}
      emptyType={type}
      overlay={<CardTypeMark type={type} />}
    />
  )
})
