import { Ellipsis, LayoutTemplate } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceTitleRename } from '@/frontend/components/ui/title-rename'
import type { ChapterPagesAddress, CoverPageAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePagesSaving } from '@/frontend/lib/books/page-editor/use-open-pages'
import { usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { PagesSaveStatus, ScriptSaveStatus } from './pages-saving'
import { SaveChapterTemplateDialog } from './save-chapter-template-dialog'
import { useChapterRename } from './use-chapter-rename'
import { useEditorView } from './use-editor-view'
import { usePagesTitle } from './use-pages-title'

/** The chapter's title, which can be changed in place, and whether all of it is safe. */
export function ChapterHeading({ address }: { address: ChapterPagesAddress }) {
  const { isUnsaved, ...rename } = useChapterRename(address)
  const { view } = useEditorView(address)
  return (
    <div className="min-w-0">
      <div className="flex min-w-0 items-center gap-1">
        <WorkspaceTitleRename kind="chapter" {...rename} />
        {!rename.editing && <ChapterActions address={address} />}
      </div>
      <SaveLine>
        {view === 'script' ? (
          <ScriptSaveStatus address={address} isNameUnsaved={isUnsaved} />
        ) : (
          <PagesSaveStatus isNameUnsaved={isUnsaved} />
        )}
      </SaveLine>
    </div>
  )
}

export function CoverHeading({ address }: { address: CoverPageAddress }) {
  return (
    <div className="min-w-0">
      <h1 className="truncate text-ui-15 sm:text-ui-18">{usePagesTitle(address)}</h1>
      <SaveLine>
        <PagesSaveStatus />
      </SaveLine>
    </div>
  )
}

const SaveLine = ({ children }: { children: ReactNode }) => (
  <div role="status" className="flex items-center gap-1.5 text-ui-12 whitespace-nowrap text-ink-2">
    {children}
  </div>
)

function ChapterActions({ address }: { address: ChapterPagesAddress }) {
  const copy = useStudioCopy()
  const [isSavingTemplate, setSavingTemplate] = useState(false)
  const hasPages = usePageEditor(({ document }) => document.pages.length > 0)
  // The service makes the template of what is stored.
  const isStored = usePagesSaving().status === 'saved'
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
