/*
 * Lays out the panels of the open page and looks after the layouts saved with its book. Applying a
 * layout first records the choice in the editor's panel settings and then rebuilds the page from
 * them. Saving goes the other way and turns the layers of the open page into a template. State is
 * read through getState() when something is done, so the handlers see the editor as it is then and
 * not as it was when they were rendered.
 */
import { toast } from '@/frontend/components/ui/toast'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import {
  useDeleteLayoutTemplate,
  useLayoutTemplates,
  useSaveLayoutTemplate,
} from '@/frontend/lib/books/page-editor/use-layout-templates'
import { useOpenPageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { defaultGrid, layOutPage } from '@/frontend/lib/books/pages/lay-out-page'
import { pageToLayoutTemplateLayers } from '@/frontend/lib/books/pages/layout-template'
import { type PageOrientation, turnPage } from '@/frontend/lib/books/pages/page-orientation'
import { numberPanels, readingDirectionForFormat } from '@/frontend/lib/books/pages/panels'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'
import { usePanelLayoutSettings } from './use-panel-layout-settings'

const noPanels = text('This page has no panels that a layout could be made of.')

/** How the panels of the open page are laid out, by the layouts of the Studio and those saved with the book. */
export function usePageLayouts({ universeId, projectId }: PagesAddress) {
  const copy = useStudioCopy()
  const { actions, getState } = useOpenPageEditor()
  const savedLayoutTemplates = useLayoutTemplates(universeId, projectId)
  const { data: templates = [] } = savedLayoutTemplates
  const saving = useSaveLayoutTemplate()
  const deletion = useDeleteLayoutTemplate()

  const { setPanelGridId } = usePanelLayoutSettings()
  const { project: book } = useProject(universeId, projectId, 'book')
  const direction = readingDirectionForFormat(book?.format)

  return {
    savedLayoutTemplates,
    /** Lays the page out anew, with the layout chosen last unless another one is given. */
    applyPanelGridLayout: (layoutId = getState().panelLayout.layoutId) => {
      // The choice has to be stored before the settings are read in the next line: show() puts a
      // new panelLayout in place of the old one, and one read earlier would still name the
      // previous layout.
      setPanelGridId(layoutId)
      const { panelLayout } = getState()
      // Panels are numbered again after the page is laid out, in the direction in which the book's
      // format is read.
      actions.updateActivePage((page) => numberPanels(layOutPage(page, panelLayout, templates), direction))
    },
    setPageOrientation: (orientation: PageOrientation) => {
      actions.updateActivePage((page) => turnPage(page, orientation))
      // The zoom chosen for the old orientation is dropped along with it.
      actions.show({ zoom: undefined })
    },

    isSavingLayoutTemplate: saving.isPending,
    /** Fails with the sentence for the person, so that nobody takes a layout for saved that isn't. */
    onSaveLayoutTemplate: async (name: string) => {
      const { document, activePageId } = getState()
      const page = document.pages.find(({ id }) => id === activePageId)
      const layers = page ? pageToLayoutTemplateLayers(page.layers, page.widthPx, page.heightPx) : []
      // Stops before anything is sent, both when no page is open and when the page yields no
      // layers for a template.
      if (layers.length === 0) throw new Error(noPanels)
      // Awaited, so that a failed request rejects this promise as well and reaches the caller.
      await saving.mutateAsync({ universeId, projectId, name, layers })
    },
    onDeleteLayoutTemplate: (templateId: string) => {
      // The choice moves to the default grid first, so that the editor's settings don't go on
      // naming a layout that is being deleted.
      if (getState().panelLayout.layoutId === templateId) setPanelGridId(defaultGrid)
      deletion.mutate(
        { universeId, projectId, templateId },
        { onError: (failure) => toast.error(copy(humanizeError(failure))) },
      )
    },
  }
}
