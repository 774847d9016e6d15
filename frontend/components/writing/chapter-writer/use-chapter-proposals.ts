/*
 * Chooses which other text to offer for a chapter and carries out the decision about it. Three
 * sources compete: a version somebody picked, a generated text, and a revision found in the
 * script. One is offered at a time, and settling it uncovers the next. Accepting replaces the
 * draft and remembers the former text for a short while, during which undo can bring back both
 * that text and the proposal.
 */
import { useEffect, useState } from 'react'
import type { ProposalView } from '@/frontend/components/writing/texts/proposal-diff'
import { useKeptWords } from '@/frontend/lib/autosave/use-kept-words'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import type { ChapterProseDraft } from '@/frontend/lib/books/chapters/use-chapter-prose-draft'
import type { ScriptBundle, ScriptRevision } from '@/frontend/lib/records/script-records'
import { sameText } from '@/frontend/lib/values/same-text'
import {
  readGeneratedProposal,
  storeGeneratedProposal,
} from '@/frontend/lib/writing/texts/generated-proposal'
import {
  findRevisionProposal,
  generatedProposal,
  type ProposalSource,
  versionProposal,
} from '@/frontend/lib/writing/texts/proposal-source'
import { useDismissedProposals } from '@/frontend/lib/writing/texts/use-dismissed-proposals'

/** How long an accepted text can be taken back. */
const undoTime = 15_000

export type ChapterProposals = ReturnType<typeof useChapterProposals>

/** Other texts for a chapter, by the assistant or from earlier. None replaces the person's own before they decide. */
export function useChapterProposals(
  { universeId, projectId, chapterId }: ChapterAddress,
  draft: ChapterProseDraft,
) {
  const { dismissed, dismiss, restore } = useDismissedProposals()
  // Read from storage once per mount, so the hook relies on being mounted anew for each chapter,
  // as the key on ChapterWriter ensures.
  const [generated, setGenerated] = useState(() => readGeneratedProposal(chapterId))
  const [version, setVersion] = useState<ProposalSource | null>(null)
  const [view, setView] = useState<ProposalView>('changes')
  const [adjusted, setAdjusted] = useKeptWords<{ text: string; proposal: ProposalSource }>(
    `${universeId}/${projectId}/${chapterId}/adjusted text`,
  )
  const [accepted, setAccepted] = useState<{ before: string; proposal: ProposalSource }>()
  useEffect(() => {
    if (!accepted) return undefined
    const timer = setTimeout(() => setAccepted(undefined), undoTime)
    return () => clearTimeout(timer)
  }, [accepted])

  const { script, content, isOpen } = draft
  // A picked version goes first because somebody has just asked for it; the generated text waits
  // behind it. Revisions that were dismissed are left out by their ids.
  const found = version ?? generated ?? findRevisionProposal(script && withDraft(script, content), dismissed)
  // What is being adjusted doesn't give way to anything newer.
  const offered = isOpen ? (adjusted?.proposal ?? found) : null

  // Somebody who is writing goes on writing when the assistant has finished something meanwhile.
  const [lastOffered, setLastOffered] = useState(offered?.id)
  // State is set during rendering so that the right view appears at once, without a flash of the
  // changes. Storing the id first ends the repetition, as the condition is false on the next pass.
  if (offered?.id !== lastOffered) {
    setLastOffered(offered?.id)
    const isWriting = draft.isDirty || draft.savedInSession
    if (!lastOffered && offered?.source === 'revision' && isWriting) setView('current')
  }

  const keepGenerated = (proposal: ProposalSource | null) => {
    setGenerated(proposal)
    storeGeneratedProposal(chapterId, proposal)
  }
  const show = () => {
    setView('changes')
    setAdjusted(undefined)
  }

  // Each source is put away in its own place: a revision by its dismissed id, a version in state,
  // a generated text in state and storage.
  function settle({ source, revisionId }: ProposalSource) {
    if (source === 'revision' && revisionId) dismiss(chapterId, revisionId)
    if (source === 'version') setVersion(null)
    if (source === 'generation') keepGenerated(null)
    show()
  }

  async function accept() {
    if (!offered) return
    const text = adjusted?.text ?? offered.text
    // If the draft can't be replaced, the proposal stays on offer and nothing is recorded for
    // undo.
    if (!(await draft.replaceContent(text))) return
    // An adjusted text no longer matches the revision, so the revision isn't adopted.
    if (offered.revisionId && !adjusted) draft.adoptRevision(offered.revisionId)
    // Here content is still the text from the render in which accept was called, and therefore the
    // one before the replacement.
    setAccepted({ before: content, proposal: offered })
    settle(offered)
  }

  async function undo() {
    if (!accepted) return
    const { before, proposal } = accepted
    // What somebody has written into the proposed text stays as a version.
    if (content === proposal.text) draft.setContent(before)
    else if (!(await draft.replaceContent(before))) return
    // The proposal goes back to where settle took it from, so it is offered again in its original
    // wording, without adjustments.
    if (proposal.source === 'generation') keepGenerated(proposal)
    if (proposal.source === 'version') setVersion(proposal)
    if (proposal.source === 'revision' && proposal.revisionId) restore(chapterId, proposal.revisionId)
    setAccepted(undefined)
  }

  return {
    offered,
    isByRavo: offered !== null && offered.source !== 'version',
    view,
    setView,
    /** The proposed text while somebody changes it before accepting. */
    adjusted: adjusted?.text,
    adjust: (text: string) => offered && setAdjusted({ text, proposal: offered }),
    // show clears the adjusted text, and the next line starts one only if there was none in this
    // render. A second call therefore drops the changes.
    toggleAdjusting: () => {
      show()
      if (!adjusted && offered) setAdjusted({ text: offered.text, proposal: offered })
    },
    accept,
    reject: () => {
      if (offered) settle(offered)
    },
    canUndo: accepted !== undefined,
    undo,
    offerGenerated: (text: string) => {
      const proposal = generatedProposal(text, `generated-${Date.now()}`)
      if (!proposal) return
      // A picked version would otherwise go on covering the new text.
      setVersion(null)
      keepGenerated(proposal)
      show()
    },
    offerVersion: (revision: ScriptRevision) => {
      // Equal texts leave nothing to compare.
      if (sameText(revision.content, content)) return
      setVersion(versionProposal(revision))
      show()
    },
  }
}

/** The script as the person sees it, with what they are typing. */
function withDraft(script: ScriptBundle, content: string): ScriptBundle {
  // A copy, so the script held by the draft hook keeps its own draft.
  return { ...script, draft: { id: 'live', project_id: '', schema_version: 1, content } }
}
