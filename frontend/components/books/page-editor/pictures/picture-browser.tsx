/*
 * Shows the picture browser of the universe for two tasks: choosing a picture for a layer, and
 * choosing a transparent PNG that steps out of it. The way of the task decides whether the browser
 * is open, whether it is limited to PNGs, and what happens with the picked image.
 */
import { useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { toast } from '@/frontend/components/ui/toast'
import { addTransparentBreakout } from '@/frontend/lib/books/page-editor/add-breakout'
import type { PictureTask } from '@/frontend/lib/books/page-editor/editor-view'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { placePicture } from '@/frontend/lib/books/page-editor/place-picture'
import { useOpenPageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toStoredMediaPath } from '@/frontend/lib/media/media-urls'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'

const UniverseImageBrowser = lazyScreen(
  () => import('@/frontend/components/media/pickers/universe-image-browser'),
  'UniverseImageBrowser',
  '',
)

interface PictureBrowserProps {
  address: PagesAddress
  task?: PictureTask
  onClose: () => void
}

/** Picks one of the universe's pictures for a layer, or a transparent one to step out of it. */
export function PictureBrowser({ address, task, onClose }: PictureBrowserProps) {
  const { universeId, projectId } = address
  const copy = useStudioCopy()
  const editor = useOpenPageEditor()
  const { universe } = useProject(universeId, projectId, 'book')
  const isOpen = task?.way === 'browse' || task?.way === 'breakout'
  // It stays from then on: searches and filters hold for the next picture.
  const [hasOpened, setHasOpened] = useState(isOpen)
  // Setting state while rendering is allowed here because the condition turns false with it: React
  // renders again at once, and `hasOpened` never goes back. Until the first opening, nothing is
  // rendered, so the browser isn't loaded either.
  if (isOpen && !hasOpened) setHasOpened(true)
  if (!hasOpened) return null

  // The reason of a failure is stored in the editor together with its panel. A toast repeats it
  // only if the inspector is closed or the editor is in its focused state.
  async function breakOut(layerId: string, imageUrl: string) {
    try {
      await addTransparentBreakout(editor, layerId, imageUrl)
    } catch (failure) {
      const reason = failure instanceof Error ? failure.message : ''
      editor.actions.show({ breakoutError: { panelId: layerId, reason } })
      const { isInspectorOpen, isFocused } = editor.getState()
      if (!isInspectorOpen || isFocused) toast.error(copy(reason))
    }
  }
  return (
    <UniverseImageBrowser
      isOpen={isOpen}
      onCloseAction={onClose}
      universeId={universeId}
      universeName={universe?.name}
      pngOnly={task?.way === 'breakout'}
      onSelectImageAction={(picked) => {
        // Closing first is fine: `task` still holds the value from this render, even though
        // `onClose` may clear it for the next one.
        onClose()
        const imageUrl = toStoredMediaPath(picked)
        if (task?.way === 'browse') void placePicture(address, task.layerId, imageUrl)
        else if (task) void breakOut(task.layerId, imageUrl)
      }}
    />
  )
}
