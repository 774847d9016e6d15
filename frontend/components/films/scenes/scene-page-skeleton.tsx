/*
 * Fills the page while a scene loads, with a header skeleton and a body that depends on the open
 * tab, so that less moves when the content arrives.
 */
import { MediaGallerySkeleton } from '@/frontend/components/library/gallery/media-gallery-skeleton'
import { StudioTabListToolbarSkeleton } from '@/frontend/components/ui/tab-toolbar'
import { EntityHeaderSkeleton } from '@/frontend/components/worlds/entity-chrome/entity-header'
import { LoadingScript } from '@/frontend/components/writing/panel-scripts/loading-script'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useSceneTabs } from './use-scene-tabs'

/** Stands in for a scene's page while that loads, in the shape of the open tab. */
export function ScenePageSkeleton() {
  const copy = useStudioCopy()
  // The tab is known before the scene is, so the body can already take its shape.
  const { activeTab } = useSceneTabs()
  // A tab that matches none of the conditions gets the header and the spoken status alone.
  return (
    <>
      <p role="status" className="sr-only">
        {copy('Loading scene...')}
      </p>
      <EntityHeaderSkeleton />
      <div className="pt-6">
        {activeTab === 'script' && <LoadingScript />}
        {['storyboard', 'stage'].includes(activeTab) && <StudioTabListToolbarSkeleton action="label" />}
        {activeTab === 'media' && <MediaGallerySkeleton mediaType="image" />}
      </div>
    </>
  )
}
