/*
 * Builds a link from a composition item to its Shot in the storyboard sequence, carrying the
 * current address along as the way back.
 */
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import type { CompositionItem } from '@/frontend/lib/films/compositions/composition'
import { storyboardSequencePath } from '@/frontend/lib/films/storyboards/storyboard-routes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link, useParams, usePathname, useSearchParams } from '@/frontend/lib/navigation/navigation'

/** To where the Shot of an item is directed, and back here. */
export function OpenShotLink({ item: { source } }: { item: CompositionItem }) {
  const copy = useStudioCopy()
  const { id = '', projectId = '' } = useParams()
  // Path and query are joined so that the return leads to the same view, not just the same page.
  const back = `${usePathname()}?${useSearchParams()}`
  // Without a scene or a storyboard there is no sequence page to address, so no link is drawn.
  if (!source?.scene_id || !source.storyboard_id) return null
  const sequence = storyboardSequencePath(
    { id, projectId, sceneId: source.scene_id },
    source.storyboard_id,
    back,
  )
  // The Shot is appended with an ampersand, which relies on the sequence path already having a
  // query string.
  return (
    <Link href={`${sequence}&shot=${source.shot_id}`} className={studioButtonVariants({ size: 'sm' })}>
      {copy('Open the Shot')}
    </Link>
  )
}
