/*
 * Renders the large picture viewer and a picture picker over an entity's page. What is open is
 * held by `pictures`, which the page's hook returns, and the dialogs report back through its
 * functions. Navigation replaces the shown picture, while a choice in the picker or in the viewer
 * goes to `choose`, which sets the profile picture. The only state kept here is whether the picker
 * was ever opened.
 */
import { useMemo, useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'
import { filledEntries } from '@/frontend/lib/worlds/entity-media/entity-media-record'
import type { EntityPictures } from './use-entity-pictures'

const ImagePreviewModal = lazyScreen(
  () => import('@/frontend/components/media/viewers/image-preview-modal'),
  'ImagePreviewModal',
  '',
)
const UniverseImageBrowser = lazyScreen(
  () => import('@/frontend/components/media/pickers/universe-image-browser'),
  'UniverseImageBrowser',
  '',
)
const EntityGalleryImageBrowser = lazyScreen(
  () => import('@/frontend/components/media/pickers/entity-gallery-image-browser'),
  'EntityGalleryImageBrowser',
  '',
)

interface EntityPictureDialogsProps {
  pictures: EntityPictures
  entity: EntityMediaRecord & { name: string }
  entityType: string
  universeId: string
  /** For scenes, which choose from all pictures of the universe. */
  universeName?: string
}

/** What opens over an entity's page for `useEntityPictures`. */
export function EntityPictureDialogs({
  pictures,
  entity,
  entityType,
  universeId,
  universeName = entityType === 'universe' ? entity.name : undefined,
}: EntityPictureDialogsProps) {
  const { shown, show, isChoosing, stopChoosing, choose, saveFocalPoint } = pictures
  // Closed, the picker keeps its search and filters.
  const [hasChosen, setHasChosen] = useState(false)
  // Setting state while rendering makes React render again at once, so the picker appears without
  // waiting for an effect. The condition stops this after one round. The flag never returns to
  // false: the picker is mounted on first opening and later only told through `isOpen` that it is
  // closed.
  if (isChoosing && !hasChosen) setHasChosen(true)
  // `choose` sets the picture but doesn't end the choosing, so closing is left to the picker
  // through `onCloseAction`.
  const picker = { isOpen: isChoosing, onCloseAction: stopChoosing, onSelectImageAction: choose, universeId }
  const { id, name, gallery_images: gallery } = entity
  // Lists of a universe show pictures of others, too: whose portrait would one of them become?
  const isOwn = shown !== undefined && !shown.isProfileImage && gallery?.includes(shown.url)
  // Keeps the same object until one of its inputs changes. For other types it is undefined, and
  // spreading that into the browser adds no properties.
  const ownScene = useMemo(
    () =>
      entityType === 'scene'
        ? { sceneGalleryImages: filledEntries(gallery), sceneName: name, excludeSceneIds: [id] }
        : undefined,
    [entityType, id, name, gallery],
  )
  return (
    <>
      {shown && (
        <ImagePreviewModal
          imageUrl={shown.url}
          title={entity.name}
          onClose={() => show(undefined)}
          isProfileImage={shown.isProfileImage}
          currentFocalPoint={entity.focal_point}
          onFocalPointChange={saveFocalPoint}
          galleryImages={shown.urls}
          currentIndex={shown.index}
          onNavigate={(index, url) => show({ ...shown, index, url })}
          actions={
            isOwn
              ? {
                  isCurrentProfile: shown.url === entity.profile_image,
                  // The viewer closes before the change is stored. `choose` returns nothing to
                  // wait for and swallows a rejection, so a failure can't reopen it.
                  onSetProfile: (url) => {
                    show(undefined)
                    choose(url)
                  },
                }
              : undefined
          }
        />
      )}
      {hasChosen &&
        (entityType === 'universe' || entityType === 'scene' ? (
          <UniverseImageBrowser {...picker} {...ownScene} universeName={universeName} />
        ) : (
          <EntityGalleryImageBrowser {...picker} entityType={entityType} entityId={entity.id} />
        ))}
    </>
  )
}
