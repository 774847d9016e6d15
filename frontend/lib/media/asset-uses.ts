import type { MediaAssetLink } from './media-asset'
import { labelOf, MEDIA_LINK_KIND_LABELS, MEDIA_PROFILE_USAGE_LABELS } from './media-choices'

/** An entity that uses an asset, and all that it uses it for, in English. */
export interface AssetUse extends Omit<MediaAssetLink, 'link_kind' | 'profile_usage'> {
  labels: string[]
}

/** An entity has a link for each kind of use; people look for the entity once. */
export function assetUses(links: readonly MediaAssetLink[]): AssetUse[] {
  const entities = [...new Set(links.map(entityOf))]
  return entities.map((entity) => {
    const group = links.filter((link) => entityOf(link) === entity)
    return { ...(group[0] as MediaAssetLink), labels: labelsOf(group) }
  })
}

const entityOf = ({ entity_type, entity_id }: MediaAssetLink) => `${entity_type}:${entity_id}`

function labelsOf(group: readonly MediaAssetLink[]): string[] {
  const usage = group.map(({ profile_usage }) => profile_usage).find(Boolean)
  const kinds = new Set<string>(group.map(({ link_kind }) => link_kind))
  // "Profile picture" says it already.
  if (usage) kinds.delete('profile')
  return [
    ...(usage ? [labelOf(MEDIA_PROFILE_USAGE_LABELS, usage)] : []),
    ...[...kinds].map((kind) => labelOf(MEDIA_LINK_KIND_LABELS, kind)),
  ]
}
