/*
 * Connects one clip of a gallery to the lip sync studio. The opening says whether the studio is
 * open and which clip it works on, and the gallery supplies the entity and project. The address of
 * a finished film goes back to the page through the gallery's `onGenerate`.
 */
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useUniverseCharacters } from '@/frontend/lib/worlds/entities/use-universe-entities'
import type { MediaGalleryProps } from './gallery-props'
import type { ToolOpening } from './use-open-tools'

const LipSyncStudio = lazyScreen(
  () => import('@/frontend/components/making/lip-sync/lip-sync-studio'),
  'LipSyncStudio',
  '',
)

/** Has the people in a clip speak. The finished film joins the gallery, also when the studio is closed by then. */
export function GalleryLipSync({
  gallery,
  opening: { isOpen, asset },
  onClose,
}: {
  gallery: MediaGalleryProps
  opening: ToolOpening
  onClose: () => void
}) {
  const { universeId = '', entityType, entityId, projectId, onGenerate } = gallery
  const copy = useStudioCopy()
  const { data: characters } = useUniverseCharacters(universeId, isOpen)

  // Waits for the page before announcing anything, so a rejected `onGenerate` brings no success
  // toast. The rejection has to end here, because the caller drops the promise with `void`.
  const addFilm = async (url: string) => {
    try {
      await onGenerate?.(url)
      toast.success(copy('Lip sync video added to gallery'))
    } catch {
      // The page has said why.
    }
  }
  return (
    <LipSyncStudio
      isOpen={isOpen}
      onClose={onClose}
      videoUrl={asset?.canonical_url ?? ''}
      universeId={universeId}
      entityType={entityType}
      entityId={entityId}
      projectId={projectId}
      characters={characters}
      onSuccess={({ url }) => url && void addFilm(url)}
    />
  )
}
