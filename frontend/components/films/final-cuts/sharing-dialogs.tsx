/*
 * Carries a picture from choice to finished thumbnail on top of the share form. The film and the
 * form of its post live in `sharing`; kept here are only whether the picture browser is open and
 * what the editor begins with. A picture picked in the browser becomes a new thumbnail that goes
 * to the editor, and reaches the post only when the editor confirms it. Cancelling the editor
 * therefore leaves the post as it was.
 */
import { useState } from 'react'
import { UniverseImageBrowser } from '@/frontend/components/media/pickers/universe-image-browser'
import { useMovieScenes } from '@/frontend/lib/films/scenes/use-scene-list'
import { isShort, newThumbnail, type ShareThumbnail } from '@/frontend/lib/films/sharing/share-form'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { SocialShareModal } from './social-share-modal'
import { ThumbnailEditorModal } from './thumbnail-editor-modal'
import type { FinalCutSharing } from './use-final-cut-sharing'

interface SharingDialogsProps {
  sharing: FinalCutSharing
  universeId: string
  projectId: string
  universeName: string
}

/** The form of a post, and what opens over it: the choice of a picture, and the thumbnail made of it. */
export function SharingDialogs({ sharing, universeId, projectId, universeName }: SharingDialogsProps) {
  const copy = useStudioCopy()
  // An empty list stands in until the scenes are loaded, so the flattening below has something to
  // work on.
  const { data: scenes = [] } = useMovieScenes(universeId, projectId)
  const [isChoosing, setChoosing] = useState(false)
  // Opens the editor as well as filling it: undefined means closed.
  const [edited, setEdited] = useState<ShareThumbnail>()
  const { shown, postData } = sharing
  return (
    <>
      <SocialShareModal
        sharing={sharing}
        onChooseThumbnail={() => setChoosing(true)}
        onEditThumbnail={() => setEdited(postData?.thumbnail)}
      />
      <UniverseImageBrowser
        isOpen={isChoosing}
        onCloseAction={() => setChoosing(false)}
        universeId={universeId}
        universeName={universeName}
        sceneGalleryImages={scenes.flatMap((scene) => scene.gallery_images ?? [])}
        sceneName={copy('Movie Scenes')}
        // With one scene, its own group would show the same pictures again.
        excludeSceneIds={scenes.length === 1 ? scenes.map(({ id }) => id) : undefined}
        onSelectImageAction={(url) => {
          setChoosing(false)
          // A short starts with an upright 9:16 frame, any other film with 16:9. If no film is
          // shown any more, the editor stays closed.
          if (shown) setEdited(newThumbnail(url, isShort(shown.finalCut) ? '9:16' : '16:9'))
        }}
      />
      <ThumbnailEditorModal
        selectedImage={edited}
        onCancel={() => setEdited(undefined)}
        onConfirm={(thumbnail) => {
          sharing.change({ thumbnail })
          setEdited(undefined)
        }}
      />
    </>
  )
}
