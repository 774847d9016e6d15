import { EntityHeaderSkeleton } from '@/frontend/components/entity-chrome/entity-header'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Stands in for a scene's page while that loads. */
export function ScenePageSkeleton() {
  const copy = useStudioCopy()
  return (
    <>
      <p role="status" className="sr-only">
        {copy('Loading scene...')}
      </p>
      <EntityHeaderSkeleton />
    </>
  )
}
