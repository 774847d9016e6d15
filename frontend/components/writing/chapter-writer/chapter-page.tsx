/*
 * Lays out a chapter's page: the title, a line of facts, the text, and below it either the button
 * that asks Ravo about a passage or the bar that decides on a proposal. Draft, title, proposals
 * and caret are made by the parent and passed in. The text area and the bar read the same
 * `proposals`, so a change of view or an adjustment shows in both.
 */
import { type KeyboardEvent, useMemo } from 'react'
import { ChapterProseField } from '@/frontend/components/writing/texts/chapter-prose-field'
import { ProposalBar } from '@/frontend/components/writing/texts/proposal-bar'
import { ScriptConflict } from '@/frontend/components/writing/texts/script-conflict'
import { useSettledText } from '@/frontend/components/writing/texts/use-settled-text'
import { untitledChapter } from '@/frontend/lib/books/chapters/chapter-outline'
import type { ChapterProseDraft } from '@/frontend/lib/books/chapters/use-chapter-prose-draft'
import { countWords, formatWordCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { ProposalSource } from '@/frontend/lib/writing/texts/proposal-source'
import { AskAboutPassage, useSelectedPassage } from './ask-about-passage'
import { ChapterText } from './chapter-text'
import type { Caret } from './use-caret'
import type { ChapterProposals } from './use-chapter-proposals'
import type { useChapterTitle } from './use-chapter-title'

interface ChapterPageProps {
  /** Its place in the book, from 1. */
  number: number
  title: ReturnType<typeof useChapterTitle>
  startsWithTitle: boolean
  /** What Ravo is told that is written here. */
  subject: string
  draft: ChapterProseDraft
  proposals: ChapterProposals
  /**
   * Links the two fields: the text field is attached to it, and Enter in the title uses it to go
   * on there.
   */
  caret: Caret
  onTextKeyDown: (event: KeyboardEvent<HTMLTextAreaElement>) => void
}

/** The chapter as it will be read: its title and its text, and nothing beside them. */
export function ChapterPage({ number, title, draft, proposals, ...props }: ChapterPageProps) {
  const copy = useStudioCopy()
  const settled = useSettledText(draft.content)
  // Counted again only when the settled text changes, not when the page is redrawn for a new
  // selection or title.
  const words = useMemo(() => countWords(settled), [settled])
  const { offered, isByRavo } = proposals
  const passage = useSelectedPassage()
  const name = offered && proposalName(offered, draft, copy)
  // Without an offer this is falsy and drops out of the line under the title, as does a count of 0
  // words, so an empty third chapter reads just "Chapter 3".
  const note = offered && (isByRavo ? copy('Ravo has words for you') : copy('{0} on offer', name))
  // The ask button needs that nothing is offered and the bar needs an offer, so they never share
  // the bottom of the page. The bar takes the adjusted text with `??`, so one emptied by hand
  // stays empty and doesn't turn back into the offer.
  return (
    <div className="mx-auto flex min-h-full w-full max-w-[42rem] flex-col px-4 pt-10">
      <ChapterProseField
        variant="title"
        subject="this chapter name"
        aria-label={copy('Chapter name')}
        placeholder={copy(untitledChapter)}
        // Whoever has just made a chapter names it first.
        autoFocus={props.startsWithTitle}
        readOnly={title.status === 'saving'}
        value={title.title}
        onValueChange={title.write}
        onFocus={title.onFocus}
        onBlur={title.onBlur}
        onKeyDown={(event) => {
          // While an input method is composing, Enter and Escape belong to it: Enter may only
          // confirm a character and must not leave the title.
          if (event.nativeEvent.isComposing) return
          // The blur sets off `title.onBlur`, so `cancel` has to come first. During a save Escape
          // is left alone.
          if (event.key === 'Escape' && title.status !== 'saving') {
            event.preventDefault()
            title.cancel()
            event.currentTarget.blur()
          }
          // Enter ends the title and types nothing into it. The field is left first, which runs
          // `title.onBlur`, and then the caret goes to the text.
          if (event.key === 'Enter') {
            event.preventDefault()
            event.currentTarget.blur()
            props.caret.toText()
          }
        }}
      />
      <p className="mt-1 mb-8 text-ui-13 text-ink-2">
        {[copy('Chapter {0}', number), words > 0 && formatWordCount(words, copy), note]
          .filter(Boolean)
          .join(' · ')}
      </p>
      <div className="flex grow flex-col pb-16">
        <ScriptConflict {...draft} />
        <ChapterText
          draft={draft}
          proposals={proposals}
          subject={props.subject}
          selection={passage.field}
          fieldRef={props.caret.attach}
          onKeyDown={props.onTextKeyDown}
        />
      </div>
      <p role="status" className="sr-only">
        {name && copy('{0}: waiting for your decision.', name)}
      </p>
      {!offered && passage.text && <AskAboutPassage passage={passage} subject={props.subject} />}
      {offered && name && (
        <ProposalBar
          tone={isByRavo ? 'ravo' : 'version'}
          label={name}
          current={settled}
          proposed={proposals.adjusted ?? offered.text}
          view={proposals.view}
          onViewChange={proposals.setView}
          adjusting={proposals.adjusted !== undefined}
          onAdjust={proposals.toggleAdjusting}
          onAccept={() => void proposals.accept()}
          onReject={proposals.reject}
          acceptLabel={isByRavo ? undefined : text('Restore')}
          rejectLabel={isByRavo ? undefined : text('Cancel')}
          className="sticky bottom-3 z-10"
        />
      )}
    </div>
  )
}

/**
 * An offer that is one of the draft's revisions goes by its number, such as "Version 4"; any other
 * goes by its own label, translated.
 */
function proposalName({ revisionId, label }: ProposalSource, draft: ChapterProseDraft, copy: StudioCopy) {
  const version = draft.revisions.find(({ id }) => id === revisionId)
  return version ? copy('Version {0}', version.revision_number) : copy(label)
}
