/*
 * Shows one of three things where the chapter's text stands: a proposal being adjusted, a proposal
 * set against the present text, or the text field itself. `proposals` decides, and adjusting comes
 * before viewing. Typing goes to `proposals.adjust` in the first case and to `draft.setContent` in
 * the last.
 */
import type { ComponentProps, KeyboardEvent } from 'react'
import { ChapterProseField } from '@/frontend/components/writing/texts/chapter-prose-field'
import { ProposalPage } from '@/frontend/components/writing/texts/proposal-page'
import type { ChapterProseDraft } from '@/frontend/lib/books/chapters/use-chapter-prose-draft'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterProposals } from './use-chapter-proposals'

interface ChapterTextProps {
  draft: ChapterProseDraft
  proposals: ChapterProposals
  /** What Ravo is told that is written here. */
  subject: string
  fieldRef: (field: HTMLTextAreaElement | null) => void
  onKeyDown: (event: KeyboardEvent<HTMLTextAreaElement>) => void
  /**
   * Given to the chapter's own field alone, so a selection inside a proposal isn't reported.
   */
  selection: Pick<ComponentProps<'textarea'>, 'onSelect' | 'onBlur'>
}

/** The text of the chapter, or what is proposed in its place. */
export function ChapterText({ draft, proposals, subject, ...props }: ChapterTextProps) {
  const copy = useStudioCopy()
  const { offered, adjusted, view, isByRavo } = proposals
  // Compared with undefined because an adjusted text may be emptied while somebody rewrites it; a
  // plain truth test would then close the field under their hands.
  if (adjusted !== undefined) {
    return (
      <div className="-mx-4 rounded-surface border border-ravo/40 bg-surface-1 p-4">
        <p className="mb-3 text-ui-13 text-ravo">
          {copy('Adjusting Ravo’s text. Accept when it reads right.')}
        </p>
        <ChapterProseField
          // The person has just asked to change it.
          autoFocus
          subject={subject}
          aria-label={copy('Ravo’s proposed text, editable')}
          value={adjusted}
          onValueChange={proposals.adjust}
        />
      </div>
    )
  }
  // With the view on "current" the offer stays open, but the person's own text is shown and can be
  // edited.
  if (offered && view !== 'current') {
    return (
      <ProposalPage
        current={draft.content}
        proposed={offered.text}
        tone={isByRavo ? 'ravo' : 'version'}
        view={view}
      />
    )
  }
  return (
    <ChapterProseField
      ref={props.fieldRef}
      subject={subject}
      aria-label={copy('Chapter text')}
      placeholder={`${copy('Begin the chapter here.')}\n\n${copy('Write in paragraphs; a blank line starts a new one.')}`}
      value={draft.content}
      onValueChange={draft.setContent}
      onKeyDown={props.onKeyDown}
      {...props.selection}
      className="grow"
    />
  )
}
