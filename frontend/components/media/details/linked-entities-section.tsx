/*
 * Lists the entities that use an asset, each as a chip with badges for its uses. The raw links are
 * first turned into uses, and both the number in the heading and the rows come from that result.
 * If it is empty, the section is left out.
 */
import { Link2 } from 'lucide-react'
import { ENTITY_TYPE_COLOR_CLASSES } from '@/frontend/components/entity-marks/entity-tints'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { FallbackImage } from '@/frontend/components/media/tiles/fallback-image'
import { Badge } from '@/frontend/components/ui/badge'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type AssetUse, assetUses } from '@/frontend/lib/media/asset-uses'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { cn } from '@/frontend/lib/styling/cn'
import { DetailsSection } from './details-section'

export function LinkedEntitiesSection({ detail }: { detail: MediaAsset }) {
  const copy = useStudioCopy()
  // An asset without links counts as having an empty list. The row key joins type and id, because
  // entities of different types could have the same id; the uses must therefore hold each such
  // pair once.
  const uses = assetUses(detail.links ?? [])
  if (uses.length === 0) return null
  return (
    <DetailsSection icon={Link2} label={copy('Linked entities ({0})', uses.length)}>
      <ul className="flex flex-col gap-2">
        {uses.map((use) => (
          <li
            key={`${use.entity_type}:${use.entity_id}`}
            className="flex flex-wrap items-center justify-between gap-x-3 gap-y-1.5"
          >
            <EntityChip {...use} />
            <span className="flex flex-wrap gap-1">
              {use.labels.map((label) => (
                <Badge key={label} variant="secondary">
                  {copy(label)}
                </Badge>
              ))}
            </span>
          </li>
        ))}
      </ul>
    </DetailsSection>
  )
}

function EntityChip({ entity_type: type, entity_name: name, entity_image }: AssetUse) {
  const copy = useStudioCopy()
  // Only the first letter is changed, so `prop` is looked up as `Prop`. An empty type gives an
  // empty word instead of an error.
  const word = copy(type.charAt(0).toUpperCase() + type.slice(1))
  // The check for an own key keeps inherited names such as `toString` from being taken for colors.
  // A type without colors gets the neutral chip below.
  const colors = Object.hasOwn(ENTITY_TYPE_COLOR_CLASSES, type) ? ENTITY_TYPE_COLOR_CLASSES[type] : undefined
  return (
    <span
      title={`${name} · ${word}`}
      className={cn(
        'inline-flex h-7 max-w-full min-w-0 items-center gap-1.5 rounded-full border pr-2.5 pl-1 text-ui-12 font-medium',
        colors?.chip ?? 'border-hairline bg-ink/5 text-ink-2',
      )}
    >
      <span className="grid size-5 shrink-0 place-items-center overflow-hidden rounded-full">
        <FallbackImage
          imageUrl={entity_image}
          size={20}
          fallback={<EntityTypeIcon type={type} className="size-3.5" />}
        />
      </span>
      <span className="truncate">{name}</span>
      <span className="shrink-0 font-normal opacity-75">{word}</span>
    </span>
  )
}
