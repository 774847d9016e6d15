/*
 * Draws the tabs of an entity's page with a placeholder behind each, before the entity is known.
 * It uses the same tab component and the same tab state as a hook provides for the kind, so a tab
 * can already be chosen while loading. The visible header is a skeleton, and the loading text is
 * there for screen readers alone.
 */
import { MediaGallerySkeleton } from '@/frontend/components/library/gallery/media-gallery-skeleton'
import { EntityHeaderSkeleton } from '@/frontend/components/worlds/entity-chrome/entity-header'
import { EntityTabs } from '@/frontend/components/worlds/entity-chrome/entity-tabs'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { entityPageKinds } from './entity-page-kinds'
import { LorePage } from './entity-page-tabs'
import { OverviewSkeleton } from './overview-cover'
import { useTabOfKind } from './use-entity-tab'

/** Stands in for an entity's page while that loads. Each tab has its own shape already, so that nothing jumps. */
export function EntityPageSkeleton({ kind }: { kind: ConnectedKind }) {
  const copy = useStudioCopy()
  // Needs just the kind, not the entity, which is why it works this early.
  const { activeTab, setActiveTab } = useTabOfKind(kind)
  // The 3D tab borrows the image skeleton, as the 3D gallery does while its own code loads.
  return (
    <EntityTabs
      entityType={kind}
      value={activeTab}
      onValueChange={setActiveTab}
      renderHeader={() => (
        <>
          <p role="status" className="sr-only">
            {copy(entityPageKinds[kind].loading)}
          </p>
          <EntityHeaderSkeleton />
        </>
      )}
    >
      {{
        overview: <OverviewSkeleton kind={kind} />,
        description: <LorePage name="" isLoading />,
        images: <MediaGallerySkeleton mediaType="image" />,
        videos: <MediaGallerySkeleton mediaType="video" />,
        audios: <MediaGallerySkeleton mediaType="audio" />,
        threed: <MediaGallerySkeleton mediaType="image" />,
      }}
    </EntityTabs>
  )
}
