/*
 * Builds the launcher's actions from the state of the page editor and the facts of the chapter,
 * then publishes those that fit what is on screen. The actions for Ravo carry prompts made from
 * the asked chapter, while the others work on the open editor when they are run. Which of them
 * appear is decided in offered(), by the width of the studio, the view, the side and the position
 * of the page.
 */
import { useShallow } from 'zustand/react/shallow'
import { useIsStudioWide } from '@/frontend/components/ui/use-is-studio-wide'
import {
  chapterPrompt,
  continuityPrompt,
  pagePlanPrompt,
} from '@/frontend/lib/books/page-editor/chapter-prompts'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { beginPicture, pictureLayer } from '@/frontend/lib/books/page-editor/picture-commands'
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import {
  isInspectorShown,
  showPageBeside,
  toggleInspector,
} from '@/frontend/lib/books/page-editor/view-commands'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { askRavoAction } from '@/frontend/lib/ravo/chat/ask-ravo'
import {
  usePublishWorkspaceActions,
  type WorkspaceAction,
} from '@/frontend/lib/ravo/workspace-selection/workspace-actions'
import { useAskedChapter } from './use-asked-chapter'
import type { ShownPart } from './use-editor-view'

/** Offers in the launcher what can be done with the open page, as long as that is seen. */
export function useLauncherCommands(address: PagesAddress, view: ShownPart) {
  const { side } = address
  const copy = useStudioCopy()
  const editor = useOpenPageEditor()
  const isWide = useIsStudioWide()
  // The selector makes a new object each time, so useShallow compares its fields. Without it,
  // every change in the store would count as a change here. The index is -1 when no page of the
  // document is the active one.
  const { index, count, hasInspector, canHavePicture } = usePageEditor(
    useShallow((state) => ({
      index: state.document.pages.findIndex(({ id }) => id === state.activePageId),
      count: state.document.pages.length,
      hasInspector: isInspectorShown(state),
      canHavePicture: pictureLayer(state) !== undefined,
    })),
  )

  const chapter = useAskedChapter(address)
  // Writing the script, laying it out and filling panels is offered for these two formats only.
  const isComic = chapter.format === 'comic' || chapter.format === 'manga'
  const generate = askRavoAction(chapterPrompt(chapter), {
    id: 'chapter.generate-with-ravo',
    label: copy('Generate this chapter'),
    description: copy(
      'Prepare Ravo to write the script, assemble the saved layout, and illustrate empty panels',
    ),
  })
  // The prompt takes the page's number counted from 1, so index 0 is sent as page 1. With no open
  // page that would be 0, but offered() then leaves this action out.
  const planPanels = askRavoAction(pagePlanPrompt(chapter, index + 1), {
    id: 'page.plan-panels',
    label: copy('Plan the panels for this page'),
    description: copy('Ravo suggests a layout; nothing changes until you choose'),
  })
  const checkContinuity = askRavoAction(continuityPrompt(chapter), {
    id: 'page.check-continuity',
    label: copy('Check these pages against the story'),
    description: copy('Ravo reads them and names the panel'),
  })
  const read: WorkspaceAction = {
    id: 'page.read',
    label: copy(side ? 'Preview cover' : 'Read this chapter'),
    category: 'Go to',
    description: copy(side ? 'Preview this cover page' : 'Preview the pages in order'),
    run: () => editor.actions.show({ isPreviewOpen: true }),
  }
  const details: WorkspaceAction = {
    id: 'page.details',
    label: copy(hasInspector ? 'Hide Inspector' : 'Show Inspector'),
    category: 'Find',
    description: copy(side ? 'Layers and page settings' : 'Layers, context and layout'),
    run: () => toggleInspector(editor),
  }
  const picture: WorkspaceAction = {
    id: 'page.make-picture',
    label: copy('Make a picture for the selected panel'),
    category: 'Create',
    description: copy('Opens the picture studio for this panel'),
    run: () => beginPicture(editor, 'generate'),
  }
  // The description names the page that is reached: from index 2, the third page, an offset of 1
  // gives 2 + 1 + 1, so page 4.
  const goTo = (id: string, label: string, offset: 1 | -1): WorkspaceAction => ({
    id,
    label,
    category: 'Go to',
    description: copy('Page {0}', index + 1 + offset),
    run: () => showPageBeside(editor, offset),
  })

  function offered(): WorkspaceAction[] {
    if (!isWide) return []
    const ofChapter = !side && isComic ? [generate] : []
    // In the script view, or without an open page, nothing that concerns a single page is offered,
    // and only the action for the whole chapter can remain.
    if (view !== 'pages' || index < 0) return ofChapter
    // A cover can be previewed and inspected, but is not planned, checked against the story or
    // paged through from here.
    if (side) return [read, details]
    // The ends of the chapter have one neighbour: of three pages, index 0 gets only the next page,
    // index 1 both and index 2 only the previous one.
    return [
      ...ofChapter,
      ...(canHavePicture ? [picture] : []),
      planPanels,
      checkContinuity,
      read,
      details,
      ...(index > 0 ? [goTo('page.previous', copy('Go to the previous page'), -1)] : []),
      ...(index < count - 1 ? [goTo('page.next', copy('Go to the next page'), 1)] : []),
    ]
  }
  // Runs on each render, even with an empty list, because React needs its hooks called in the same
  // order. That is why the early returns stand inside offered() and not in the hook itself.
  usePublishWorkspaceActions(offered())
}
