import { useEffect } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { useChapterScript } from '@/frontend/lib/books/chapters/use-chapter-script'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { activePage } from '@/frontend/lib/books/page-editor/shown-page'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { getBreakoutPanelId } from '@/frontend/lib/books/pages/breakouts'
import { isFrame } from '@/frontend/lib/books/pages/frame-outline'
import { PictureBrowser } from './picture-browser'

const PanelPictureDialog = lazyScreen(() => import('./panel-picture-dialog'), 'PanelPictureDialog', '')
const PanelCutout = lazyScreen(() => import('./panel-cutout'), 'PanelCutout', '')

/** The dialogs in which a layer gets its picture, or a figure steps out of it. */
export function PictureTasks({ address }: { address: PagesAddress }) {
  const task = usePageEditor((editor) => editor.pictureTask)
  const layer = usePageEditor((editor) =>
    activePage(editor)?.layers.find(({ id }) => id === editor.pictureTask?.layerId),
  )
  const { show } = usePageEditorActions()
  // Read along with the page, so that the first dialog doesn't have to wait for it.
  useChapterScript(address.universeId, address.projectId, address.chapterId)
  const close = () => show({ pictureTask: undefined })
  const target = layer && isFrame(layer) ? layer : undefined

  // Its layer may be deleted in another window.
  const isLost = task !== undefined && !target
  useEffect(() => {
    if (isLost) show({ pictureTask: undefined })
  }, [isLost, show])

  return (
    <>
      {target && task?.way === 'generate' && (
        <PanelPictureDialog key={target.id} address={address} layer={target} onClose={close} />
      )}
      {target && task?.way === 'cutOut' && getBreakoutPanelId(target) === null && (
        <PanelCutout key={target.id} address={address} layer={target} onClose={close} />
      )}
      <PictureBrowser address={address} task={target && task} onClose={close} />
    </>
  )
}
