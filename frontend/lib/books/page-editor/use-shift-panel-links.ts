import { useMutation } from '@tanstack/react-query'
import type { PanelShift } from '../chapters/panel-images'
import { mayStillSucceed } from '../chapters/use-panel-images'
import { shiftPanelLinks } from '../pages/panel-links'
import { changePages } from './change-pages'
import type { ChapterPagesAddress } from './pages-address'

interface LinkShift {
  address: ChapterPagesAddress
  shift: PanelShift
}

/** For panels that leave a script or come into it: what is drawn of the others stays linked to them. */
export const useShiftPanelLinks = () =>
  useMutation({
    scope: { id: 'panel-links' },
    mutationFn: async ({ address, shift }: LinkShift) => {
      await changePages(address, (editor) => editor.changeThroughout((page) => shiftPanelLinks(page, shift)))
    },
    // Given up, later pictures would be noted beside a wrong panel of the script.
    retry: (_failures, failure) => mayStillSucceed(failure),
  })
