/*
 * Lets somebody pick a picture or a clip and attaches it to the given Shot. The role selects the
 * browser, and both browsers hand the chosen address to attach. That looks up the catalog entry
 * behind the address, attaches it and reports the id of the new Take through onAdded. Failures on
 * the way end in a toast.
 */
import { UniverseImageBrowser } from '@/frontend/components/media/pickers/universe-image-browser'
import { VideoBrowser } from '@/frontend/components/media/pickers/video-browser'
import { toast } from '@/frontend/components/ui/toast'
import type { ShotInStoryboard } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { ShotMediaRole } from '@/frontend/lib/films/shots/shot'
import { useAttachShotMedia } from '@/frontend/lib/films/takes/use-takes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { findMediaAssetId } from '@/frontend/lib/media/find-media-asset'
import type { Scene } from '@/frontend/lib/records/scene'

interface ShotMediaPickerProps {
  scene: Scene
  shot: ShotInStoryboard
  role: ShotMediaRole
  onAdded: (takeId: string) => void
  onClose: () => void
}

/** Adds a picture or a clip to a Shot that exists already. */
export function ShotMediaPicker({ scene, shot, role, onAdded, onClose }: ShotMediaPickerProps) {
  const copy = useStudioCopy()
  const { mutateAsync: attachMedia } = useAttachShotMedia()
  // Decides both the browser and the wording of the message: a clip candidate is picked from
  // videos, every other role from images.
  const isClip = role === 'clip_candidate'

  // Catches its own failures, which is why the browsers can start it with void and don't wait for
  // it.
  const attach = async (url: string) => {
    // Closes the picker before the lookup and the upload of the choice, so nobody waits in front
    // of it. Results arrive afterwards, through onAdded or a toast.
    onClose()
    try {
      // Media is attached by its catalog id, not by its address, so an address without an entry
      // can't be used.
      const mediaAssetId = await findMediaAssetId(url)
      if (!mediaAssetId) {
        toast.error(
          isClip
            ? copy(
                "This video isn't in the media catalog yet — pick a previously generated or gallery video.",
              )
            : copy(
                "This image isn't in the media catalog yet — pick a previously generated or gallery image.",
              ),
        )
        // Ends here with the message given, so onAdded isn't called and no Take is made.
        return
      }
      // A start or end frame is approved in the same request that attaches it. For any other role,
      // such as clip_candidate, this is false.
      const approve = role === 'start_frame' || role === 'end_frame'
      onAdded((await attachMedia({ ...shot, mediaAssetId, role, approve })).id)
    } catch {
      toast.error(copy('Failed to attach media'))
    }
  }
  if (isClip) {
    return (
      <VideoBrowser
        isOpen
        onCloseAction={onClose}
        entityType="universe"
        universeId={shot.universeId}
        sceneGalleryVideos={scene.gallery_videos ?? []}
        sceneName={scene.title}
        onSelectVideoAction={(url) => void attach(url)}
      />
    )
  }
  return (
    <UniverseImageBrowser
      isOpen
      onCloseAction={onClose}
      universeId={shot.universeId}
      sceneGalleryImages={scene.gallery_images ?? []}
      sceneName={scene.title}
      excludeSceneIds={[scene.id]}
      onSelectImageAction={(url) => void attach(url)}
    />
  )
}
