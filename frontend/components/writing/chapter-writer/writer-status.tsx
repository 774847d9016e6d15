/*
 * Picks the one message that matters most about a chapter's title, proposals and text, and shows
 * it with an icon. The checks run from top to bottom and the first match wins, so a failed rename
 * hides everything below it. Cases with a button or an error are handled first, and the plain
 * progress states come from a helper.
 */
import { Check, CircleAlert, CircleDashed, LoaderCircle } from 'lucide-react'
import type { ReactNode } from 'react'
import { TextButton } from '@/frontend/components/writing/writer-frame/text-button'
import type { ChapterProseDraft } from '@/frontend/lib/books/chapters/use-chapter-prose-draft'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { ChapterProposals } from './use-chapter-proposals'
import type { useChapterTitle } from './use-chapter-title'

interface WriterStatusProps {
  draft: ChapterProseDraft
  title: ReturnType<typeof useChapterTitle>
  proposals: ChapterProposals
}

/** Whether the title and the text of a chapter are safe; what has to be done about it comes first. */
export function WriterStatus({ draft, title, proposals }: WriterStatusProps) {
  const copy = useStudioCopy()
  if (title.status === 'error') return <Failure>{copy('Couldn’t rename. Try again.')}</Failure>
  // This stands above the failed save, so while an applied proposal can be undone, a save error
  // stays hidden behind "Applied."
  if (proposals.canUndo) {
    return (
      <>
        <Check aria-hidden className="size-3.5" />
        {copy('Applied.')}
        <TextButton onClick={() => void proposals.undo()}>{copy('Undo')}</TextButton>
      </>
    )
  }
  // Failed saves offer a retry button, while a failed rename has only its message.
  if (draft.saveState === 'error') {
    return (
      <Failure>
        {copy('Couldn’t save.')}
        <TextButton onClick={() => void draft.saveNow()}>{copy('Try again')}</TextButton>
      </Failure>
    )
  }
  const state = stateOf(title, draft)
  // With nothing to report the line stays empty.
  if (!state) return null
  const { icon: Icon, label, isTurning } = state
  return (
    <>
      <Icon aria-hidden className={isTurning ? 'size-3.5 motion-safe:animate-spin' : 'size-3.5'} />
      {copy(label)}
    </>
  )
}

/**
 * The title goes before the text: if the name is unsaved and the text is saved, the answer is
 * "Name not saved". Only saving the name turns its icon. The labels are translated later, where
 * they are shown.
 */
function stateOf(title: WriterStatusProps['title'], draft: ChapterProseDraft) {
  if (title.status === 'saving') return { icon: LoaderCircle, label: text('Saving name…'), isTurning: true }
  if (title.status === 'unsaved') return { icon: CircleDashed, label: text('Name not saved') }
  if (draft.saveState === 'saving') return { icon: CircleDashed, label: text('Saving…') }
  if (draft.saveState === 'saved') return { icon: Check, label: text('Saved') }
  return undefined
}

/**
 * Gives failures one look; a retry button can be passed along with the message.
 */
function Failure({ children }: { children: ReactNode }) {
  return (
    <span className="flex items-center gap-1.5 text-fault">
      <CircleAlert aria-hidden className="size-3.5" />
      {children}
    </span>
  )
}
