/*
 * Connects the tag editor to the asset. Each tag added or removed becomes a change of the "tags"
 * field with a request of its own, and the editor is told while one is under way.
 */
import { useQueryClient } from '@tanstack/react-query'
import { Tags } from 'lucide-react'
import { MediaTagEditor } from '@/frontend/components/media/tiles/media-tag-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { mediaAssetLoaded } from '@/frontend/lib/media/use-media-asset'
import { DetailsSection } from './details-section'
import type { ShownAsset } from './shown-asset'

export function MediaTagsSection({ asset: { id, universe_id, tags }, change, changing }: ShownAsset) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  // Takes a function rather than a promise, so the request can't start before the details are
  // there. If loading them fails, send rejects and no request goes out.
  const changeTags = (request: () => Promise<{ tags: string[] }>) =>
    change({
      id,
      field: 'tags',
      // A tag may be typed before the details have arrived: it is sent then, and not lost.
      send: async () => {
        await mediaAssetLoaded(client, id)
        return request()
      },
    })
  return (
    <DetailsSection icon={Tags} label={copy('Tags')}>
      <MediaTagEditor
        universeId={universe_id || undefined}
        tags={tags ?? []}
        saving={changing === 'tags'}
        onAdd={(tag) => changeTags(() => mediaAssetApi.addTags(id, [tag]))}
        onRemove={(tag) => changeTags(() => mediaAssetApi.removeTag(id, tag))}
      />
    </DetailsSection>
  )
}
