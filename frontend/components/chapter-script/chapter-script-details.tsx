/*
 * Lists what is known of a chapter, and what can be done with it, as sections of a details sheet.
 * The writer supplies the text and its versions, the chapter record supplies the references and
 * the number of pages. The sections drawn from the writer exist only while its text is open; the
 * others need no text. Deleting and closing are left to the parent.
 */
import { FileText, ScrollText, Settings2, Users } from 'lucide-react'
import { ChapterReferences } from '@/frontend/components/chapter-writer/chapter-references'
import { DetailsSheet } from '@/frontend/components/ui/details-sheet'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { ScriptLength, versionDetails } from '@/frontend/components/writing/script-details-sections'
import type { Chapter } from '@/frontend/lib/chapters/chapter'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { withBackTab } from '@/frontend/lib/navigation/back-links'
import { Link } from '@/frontend/lib/navigation/navigation'
import { bookHref } from '@/frontend/lib/projects/books'
import { formatPageCount } from '@/frontend/lib/writing/counts'
import type { ChapterScriptWriter } from './use-chapter-script-writer'

interface ChapterScriptDetailsProps {
  universeId: string
  projectId: string
  /**
   * Its `pages` are only counted here; the link leads to where they are laid out.
   */
  chapter: Chapter
  /**
   * Its `isOpen` decides whether the sections on version and length are there at all.
   */
  writer: ChapterScriptWriter
  /** Beside the script instead of over it. */
  isDocked: boolean
  /**
   * Runs on the press itself, so any question before the deletion is up to the parent.
   */
  onDelete: () => void
  onClose: () => void
}

/** Versions, length, references and pages of a comic's chapter. */
export function ChapterScriptDetails(props: ChapterScriptDetailsProps) {
  const { universeId, projectId, chapter, writer, isDocked, onDelete, onClose } = props
  const copy = useStudioCopy()
  // `open` is fixed: the sheet shows as long as this is mounted, and the parent closes it by no
  // longer rendering it. `docked` and `modal` are always opposites, so that a sheet beside the
  // script doesn't block it. Spreading an empty list leaves sections out without gaps: three of
  // the five remain while the text isn't open.
  return (
    <DetailsSheet
      open
      organized
      docked={isDocked}
      modal={!isDocked}
      width={520}
      title={copy('Chapter details')}
      onClose={onClose}
      sections={[
        // Nothing can be said of a text that hasn't been read.
        ...(writer.isOpen
          ? [
              versionDetails(copy, {
                writing: writer,
                script: writer.script,
                approveLabel: copy('Approve chapter'),
              }),
              {
                id: 'script',
                title: copy('Script'),
                description: copy('Length of this chapter.'),
                icon: <ScrollText aria-hidden />,
                rows: [{ label: copy('Length'), value: <ScriptLength text={writer.text} unit="panel" /> }],
              },
            ]
          : []),
        {
          id: 'context',
          title: copy('References'),
          description: copy('Characters, places, and items in this chapter.'),
          icon: <Users aria-hidden />,
          node: <ChapterReferences universeId={universeId} projectId={projectId} chapter={chapter} />,
        },
        {
          id: 'pages',
          title: copy('Pages'),
          description: copy('The pages laid out for this chapter.'),
          icon: <FileText aria-hidden />,
          rows: [{ label: copy('Laid out'), value: formatPageCount(chapter.pages.length, copy) }],
          node: (
            <Link
              href={withBackTab(`${bookHref(universeId, projectId)}/chapters/${chapter.id}`, 'script')}
              className={studioButtonVariants({ size: 'sm', className: 'self-start' })}
            >
              {copy('Open pages')}
            </Link>
          ),
        },
        {
          id: 'chapter-management',
          title: copy('Manage chapter'),
          icon: <Settings2 aria-hidden />,
          node: (
            <StudioButton size="sm" variant="danger" className="self-start" onClick={onDelete}>
              {copy('Delete chapter')}
            </StudioButton>
          ),
        },
      ]}
    />
  )
}
