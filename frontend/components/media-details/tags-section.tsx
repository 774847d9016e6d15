/*
 * Lists an asset's tags and turns adding or removing one into a change of its tags field.
 */
import { Tags } from 'lucide-react'
import { MediaTagEditor } from '@/frontend/components/media/media-tag-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { DetailsSection } from './details-section'
import type { ShownAsset } from './shown-asset'

/**
 * Without detail both handlers do nothing. Each request is passed to change as a function and
 * isn't started here; changing equal to 'tags' marks the editor as saving.
 */
export function MediaTagsSection({ asset: { id, universe_id, tags }, detail, change, changing }: ShownAsset) {
  const copy = useStudioCopy()
  return (
    <DetailsSection icon={Tags} label={copy('Tags')}>
      <MediaTagEditor
        universeId={universe_id || undefined}
        tags={tags ?? []}
        saving={changing === 'tags'}
        onAdd={(tag) => detail && change({ id, field: 'tags', send: () => mediaAssetApi.addTags(id, [tag]) })}
        onRemove={(tag) =>
          detail && change({ id, field: 'tags', send: () => mediaAssetApi.removeTag(id, tag) })
        }
      />
    </DetailsSection>
  )
}
