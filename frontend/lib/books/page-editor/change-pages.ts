import { joinOpenWork } from '@/frontend/lib/autosave/open-work'
import type { PageEditor } from './page-editor-store'
import { beginPageWork } from './page-work'
import type { PagesAddress } from './pages-address'
import { pagesOnService } from './pages-on-service'
import { pageWorkKey } from './save-pages'

/** For what comes from outside the editor: it reaches the pages of a chapter or cover whether they are open or not. */
export function changePages<Result>(
  address: PagesAddress,
  change: (editor: PageEditor) => Result,
): Promise<Result | undefined> {
  const service = pagesOnService(address)
  return joinOpenWork(
    pageWorkKey(address),
    () => beginPageWork(service),
    async (work) => {
      if (!work.readEditor()) work.receive(await service.read())
      const editor = work.readEditor()
      return editor && change(editor)
    },
  )
}
