/*
 * Gathers what can be done with a medium into one MediaActions object. Some actions come ready
 * from the caller, some call the gallery's own handlers, and the others open a dialog through the
 * shared tools. An action that doesn't apply to this gallery is undefined, which lets the views
 * leave out its button.
 */
import { useFavoriteToggle } from '@/frontend/components/media/tiles/use-favorite-toggle'
import { useMediaDownload } from '@/frontend/components/media/tiles/use-media-download'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { downloadName } from './gallery-file-names'
import type { MediaGalleryProps } from './gallery-props'
import { type GeneratingToolName, generatingTools } from './generating-tools'
import type { MediaAction, MediaActions } from './media-actions'
import type { OpenTools } from './use-open-tools'

interface OwnActions extends Pick<MediaActions, 'preview' | 'showDetails' | 'delete'> {
  /** Whatever the gallery shows, in its order. */
  shownUrls: () => string[]
  tools: OpenTools
}

/** All that can be done with a medium of this gallery, the same functions at every drawing. */
export function useGalleryActions(
  gallery: MediaGalleryProps,
  { shownUrls, tools, ...own }: OwnActions,
): MediaActions {
  const { mediaType, entityType, universeId, showProfileOption = true } = gallery
  const { onSetProfile, onSetReference, onUpload, onSaveToEntity } = gallery
  const toggleFavorite = useFavoriteToggle()
  const { downloadFile } = useMediaDownload()
  const isImage = mediaType === 'image'
  // Only pictures of these three types of entity can be set as a reference.
  const hasReferences = isImage && ['character', 'place', 'item'].includes(entityType)
  // Without a handler the result is undefined, so the action is absent. Otherwise shownUrls is
  // called at the time of the click, and the handler gets the addresses shown then.
  const use = (choose: MediaGalleryProps['onSetProfile']): MediaAction | undefined =>
    choose && (({ canonical_url }) => choose(canonical_url, shownUrls()))
  // Pairs of a tool's name and the function that opens it, turned into an object below.
  const made = generatingTools(mediaType, entityType).map(({ name }) => [name, tools.open(name)])

  // The order of the spreads matters: the generating tools come last and would replace an action
  // of the same name.
  return useSteadyFunctions<MediaActions>({
    ...own,
    toggleFavorite,
    // The promise is dropped with void, so a caller can't wait for the download.
    download: ({ canonical_url: url }: MediaAsset, index: number) =>
      void downloadFile(url, downloadName(gallery, url, index)),
    setProfile: showProfileOption ? use(onSetProfile) : undefined,
    setReference: hasReferences ? use(onSetReference) : undefined,
    crop: isImage && onUpload ? tools.open('crop') : undefined,
    extractSubject: isImage && universeId ? tools.open('extractSubject') : undefined,
    lipSync: mediaType === 'video' && universeId ? tools.open('lipSync') : undefined,
    saveToEntity: onSaveToEntity && tools.open('saveToEntity'),
    ...(Object.fromEntries(made) as Pick<MediaActions, GeneratingToolName>),
  })
}
