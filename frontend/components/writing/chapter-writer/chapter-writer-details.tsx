/*
 * Fills the details sheet of a chapter's prose writer with its version, references, pages, a
 * continuity check and deletion. The version rows describe the `draft` as it stands, while
 * references and pages come from the `chapter` record. Comparing, checking, deleting and closing
 * are handed to the parent through callbacks.
 */
import { History, SearchCheck, Sparkles } from 'lucide-react'
import { DetailsSheet } from '@/frontend/components/ui/details-sheet'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import type { ChapterProseDraft } from '@/frontend/lib/books/chapters/use-chapter-prose-draft'
import { countWords, formatPageCount, formatWordCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ScriptRevision } from '@/frontend/lib/records/script-records'
import { manageChapterDetails, pagesDetails, referencesDetails } from './chapter-details-sections'
import { describeVersion, VersionSection } from './version-section'

interface ChapterWriterDetailsProps {
  universeId: string
  projectId: string
  chapter: Chapter
  draft: ChapterProseDraft
  /**
   * Passed on to the version section, which names the revision to compare.
   */
  onCompare: (revision: ScriptRevision) => void
  onCheckContinuity: () => void
  onDelete: () => void
  onClose: () => void
}

/** Versions, references and pages of a chapter. Mounted while it is open. */
export function ChapterWriterDetails(props: ChapterWriterDetailsProps) {
  // `props` is also kept whole, since the section builders take the ids and the chapter from it.
  const { chapter, draft, onClose } = props
  const copy = useStudioCopy()
  // Counts the draft's present text at every draw, while the page under the sheet counts the
  // settled one.
  const words = countWords(draft.content)
  // Zero gets words of its own, "No pages yet"; other counts go through `formatPageCount`.
  const pages = chapter.pages.length
  // The sheet is `open` for as long as it is mounted, so it closes only when the parent answers
  // `onClose` by no longer rendering it. The version section is spread in from an array that is
  // empty until the draft is open; the list then begins with the references, and no count of 0
  // words is shown for a text still to be read.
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
        referencesDetails(copy, props),
        pagesDetails(copy, props, {
          description: copy('The layout generated from this chapter.'),
          length: pages === 0 ? copy('No pages yet') : formatPageCount(pages, copy),
          openLabel: copy('Open page layout'),
        }),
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
        manageChapterDetails(copy, props.onDelete),
      ]}
    />
  )
}
