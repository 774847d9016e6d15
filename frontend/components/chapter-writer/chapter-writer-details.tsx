/*
 * Gathers what is known of a prose chapter, and what can be done with it, in a modal sheet. The
 * draft supplies the version and the word count, the chapter record the references and the number
 * of pages. The version section is there only while the draft is open; the others show regardless.
 * Comparing, checking and deleting are handed to the parent through callbacks, whereas the
 * references save their own changes.
 */
import { FileText, History, SearchCheck, Settings2, Sparkles, Users } from 'lucide-react'
import { DetailsSheet } from '@/frontend/components/ui/details-sheet'
import { studioButtonVariants, StudioButton } from '@/frontend/components/ui/studio-button'
import type { Chapter } from '@/frontend/lib/chapters/chapter'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { withBackTab } from '@/frontend/lib/navigation/back-links'
import { Link } from '@/frontend/lib/navigation/navigation'
import { bookHref } from '@/frontend/lib/projects/books'
import type { ScriptRevision } from '@/frontend/lib/scripts/script-records'
import type { ChapterProseDraft } from '@/frontend/lib/scripts/use-chapter-prose-draft'
import { countWords, formatPageCount, formatWordCount } from '@/frontend/lib/writing/counts'
import { ChapterReferences } from './chapter-references'
import { describeVersion, VersionSection } from './version-section'

interface ChapterWriterDetailsProps {
  universeId: string
  projectId: string
  chapter: Chapter
  /**
   * Also goes whole to `VersionSection`, so the row that describes the version and the controls
   * below it speak of the same draft.
   */
  draft: ChapterProseDraft
  /**
   * Gets the revision to compare with from `VersionSection`; the comparison itself isn't drawn in
   * this sheet.
   */
  onCompare: (revision: ScriptRevision) => void
  /**
   * Only asks for the check: neither its progress nor its findings appear here.
   */
  onCheckContinuity: () => void
  onDelete: () => void
  /**
   * The parent has to stop rendering the sheet in answer, since `open` never turns false.
   */
  onClose: () => void
}

/** Versions, references and pages of a chapter. Mounted while it is open. */
export function ChapterWriterDetails(props: ChapterWriterDetailsProps) {
  const { universeId, projectId, chapter, draft, onClose } = props
  const copy = useStudioCopy()
  // Counted again on each render, even while the draft isn't open, though the number is shown only
  // once it is.
  const words = countWords(draft.content)
  // Zero has a wording of its own, `No pages yet`; other counts go through `formatPageCount`. The
  // link to the layout is there in both cases.
  const pages = chapter.pages.length
  // The list of sections is built anew on each render. With an open draft it has five entries, the
  // version first and the only one marked `defaultOpen`. Otherwise an empty list is spread in its
  // place, and the remaining four begin with the references. The version goes as a whole because
  // both its rows and its controls read the draft.
  return (
    <DetailsSheet
      open
      onClose={onClose}
      title={copy('Chapter details')}
      organized
      modal
      width={520}
      sections={[
        // Nothing can be said of a text that hasn't been read.
        ...(draft.isOpen
          ? [
              {
                id: 'version',
                title: copy('Version'),
                description: copy('Save and approve the current text.'),
                icon: <History aria-hidden />,
                defaultOpen: true,
                rows: [
                  { label: copy('This text'), value: describeVersion(draft, copy) },
                  { label: copy('Words'), value: formatWordCount(words, copy) },
                ] as const,
                node: <VersionSection draft={draft} onCompare={props.onCompare} />,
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
          description: copy('The layout generated from this chapter.'),
          icon: <FileText aria-hidden />,
          rows: [
            {
              label: copy('Laid out'),
              value: pages === 0 ? copy('No pages yet') : formatPageCount(pages, copy),
            },
          ],
          node: (
            <Link
              href={withBackTab(`${bookHref(universeId, projectId)}/chapters/${chapter.id}`, 'script')}
              className={studioButtonVariants({ size: 'sm', className: 'self-start' })}
            >
              {copy('Open page layout')}
            </Link>
          ),
        },
        {
          id: 'continuity',
          title: copy('Continuity'),
          description: copy('Check names and story details with Ravo.'),
          icon: <SearchCheck aria-hidden />,
          node: (
            <div className="flex flex-col items-start gap-3">
              <p className="text-ui-13 text-pretty text-ink-2">
                {copy(
                  'Ravo can read this chapter against the rest of the book and tell you where names, places or details do not line up.',
                )}
              </p>
              <StudioButton size="sm" onClick={props.onCheckContinuity}>
                <Sparkles aria-hidden className="text-ravo" /> {copy('Ask Ravo to check')}
              </StudioButton>
            </div>
          ),
        },
        {
          id: 'chapter-management',
          title: copy('Manage chapter'),
          icon: <Settings2 aria-hidden />,
          node: (
            <StudioButton size="sm" variant="danger" className="self-start" onClick={props.onDelete}>
              {copy('Delete chapter')}
            </StudioButton>
          ),
        },
      ]}
    />
  )
}
