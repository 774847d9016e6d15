import { useMutation } from '@tanstack/react-query'
import type { PanelMove } from '../chapters/panel-images'
import { mayStillSucceed } from '../chapters/use-panel-images'
import { movePanelLinks } from '../pages/panel-links'
import { changePages } from './change-pages'
import type { ChapterPagesAddress } from './pages-address'

interface LinkMove {
  address: ChapterPagesAddress
  move: PanelMove
}

/** For panels that leave a script or come into it: what is drawn of the others stays linked to them. */
export const useMovePanelLinks = () =>
  useMutation({
    scope: { id: 'panel-links' },
    mutationFn: async ({ address, move }: LinkMove) => {
      await changePages(address, (editor) => editor.changeThroughout((page) => movePanelLinks(page, move)))
    },
    // Given up, later pictures would be noted beside a wrong panel of the script.
    retry: (_failures, failure) => mayStillSucceed(failure),
  })
