/*
 * Renders the heading above the page editor, for a chapter or for a cover. Whether the address has
 * a `side` decides between the two, and both hand the way back and the tools on to the same
 * workspace header. A chapter's title can be renamed in place, and the menu beside it opens the
 * dialog that keeps the layout as a template. The rename state is read once per heading and split,
 * so that the title field and the save status speak of the same name.
 */
import { BookOpen, Ellipsis, LayoutTemplate } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceTitleRename } from '@/frontend/components/ui/title-rename'
import { type WayBack, WorkspaceHeader } from '@/frontend/components/ui/workspace-header'
import type {
  ChapterPagesAddress,
  CoverPageAddress,
  PagesAddress,
} from '@/frontend/lib/books/page-editor/pages-address'
import { usePagesSaving } from '@/frontend/lib/books/page-editor/use-open-pages'
import { usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { PagesSaveStatus, ScriptSaveStatus } from './pages-saving'
import { SaveChapterTemplateDialog } from './save-chapter-template-dialog'
import { useChapterRename } from './use-chapter-rename'
import { useEditorView } from './use-editor-view'
import { usePagesTitle } from './use-pages-title'

interface PagesHeaderProps {
  address: PagesAddress
  back: WayBack
  /** The tools at the right. */
  children: ReactNode
}

/** What is laid out, and whether all of it is safe. */
export const PagesHeader = ({ address, ...header }: PagesHeaderProps) =>
  address.side ? (
    <CoverHeader address={address} {...header} />
  ) : (
    <ChapterHeader address={address} {...header} />
  )

/**
 * `isUnsaved` is split off for the save status, while the rest of the rename state drives the
 * title field. During a rename, the actions menu is unmounted, and a template dialog that it had
 * open goes with it.
 */
function ChapterHeader({ address, ...header }: PagesHeaderProps & { address: ChapterPagesAddress }) {
  const { isUnsaved, ...rename } = useChapterRename(address)
  // Beside the script, the status has to cover the words as well as the pages. In any other view,
  // the pages alone are told of.
  const { view } = useEditorView(address)
  return (
    <WorkspaceHeader
      {...header}
      icon={<BookOpen aria-hidden />}
      title={
        <div className="flex min-w-0 items-center gap-1">
          <WorkspaceTitleRename kind="chapter" {...rename} />
          {!rename.editing && <ChapterActions address={address} />}
        </div>
      }
      details={
        <div role="status" className="contents">
          {view === 'script' ? (
            <ScriptSaveStatus address={address} isNameUnsaved={isUnsaved} />
          ) : (
            <PagesSaveStatus isNameUnsaved={isUnsaved} />
          )}
        </div>
      }
    />
  )
}

/**
 * The title is a plain one here, so the status gets no `isNameUnsaved` and counts the name as
 * saved. The title hook may sit inside the JSX because nothing before it returns early: it runs on
 * every render.
 */
const CoverHeader = ({ address, ...header }: PagesHeaderProps & { address: CoverPageAddress }) => (
  <WorkspaceHeader
    {...header}
    icon={<BookOpen aria-hidden />}
    title={usePagesTitle(address)}
    details={
      <div role="status" className="contents">
        <PagesSaveStatus />
      </div>
    }
  />
)

function ChapterActions({ address }: { address: ChapterPagesAddress }) {
  const copy = useStudioCopy()
  const [isSavingTemplate, setSavingTemplate] = useState(false)
  // A chapter without pages has no layout to keep, so the menu item stays disabled for it even
  // when everything is stored.
  const hasPages = usePageEditor(({ document }) => document.pages.length > 0)
  // The service makes the template of what is stored.
  const isStored = usePagesSaving().status === 'saved'
  // The dialog stands beside the menu, not inside it, so that it doesn't depend on the menu
  // staying open. It is mounted only while it is wanted, and therefore starts with a fresh name
  // each time.
  return (
    <>
      <DropdownMenu>
        <DropdownMenuTrigger
          render={
            <StudioButton
              variant="ghost"
              size="sm"
              iconOnly
              aria-label={copy('Chapter actions')}
              title={copy('Chapter actions')}
            />
          }
        >
          <Ellipsis aria-hidden />
        </DropdownMenuTrigger>
        <DropdownMenuContent align="start">
          <DropdownMenuItem
            disabled={!isStored || !hasPages}
            title={copy(
              isStored
                ? 'Save this chapter’s layout without its pictures or text'
                : 'Wait for the chapter to save first',
            )}
            onSelect={() => setSavingTemplate(true)}
          >
            <LayoutTemplate aria-hidden /> {copy('Save as template')}
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      {isSavingTemplate && (
        <SaveChapterTemplateDialog address={address} onClose={() => setSavingTemplate(false)} />
      )}
    </>
  )
}
