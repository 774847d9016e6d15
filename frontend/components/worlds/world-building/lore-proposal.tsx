/*
 * Shows offered lore in one of three ways, and below it the bar that switches between them and
 * takes the answer. While adjusted is set, an editor holds the draft, whatever the view; otherwise
 * the view picks a comparison or one of the two texts rendered as Markdown. The state lives in the
 * LoreDraft, and everything done here goes back through its methods.
 */
import { MarkdownRenderer } from '@/frontend/components/lore/markdown-renderer'
import { TextEditor, type TextEditorProps } from '@/frontend/components/writing/text-editor/text-editor'
import { ProposalBar } from '@/frontend/components/writing/texts/proposal-bar'
import { ProposalPage } from '@/frontend/components/writing/texts/proposal-page'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { stripLoreMarkdown } from './lore-text'
import type { LoreDraft } from './use-lore-draft'

interface LoreProposalProps {
  lore: string
  draft: LoreDraft
  /**
   * Passed apart from draft and never null, so the caller has to check that there is an offer
   * before it renders this.
   */
  offered: NonNullable<LoreDraft['offered']>
  /** How lore is edited here. */
  editor: TextEditorProps
}

/** Other lore beside the present one, with the question what is to become of it. */
export function LoreProposal({ lore, draft, offered, editor }: LoreProposalProps) {
  const copy = useStudioCopy()
  const { view } = draft
  // Only undefined means that nobody is adjusting. An empty string is a draft that has been
  // cleared: the editor stays open, and the bar compares with the empty text and not with
  // proposed. The bar's onAdjust starts from proposed and, used again, sets undefined, which gives
  // the adjusted text up.
  const { text: proposed, isByRavo, adjusted } = offered
  // Follows from who wrote the text, as do the label of the bar and the wording of its two
  // answers.
  const tone = isByRavo ? 'ravo' : 'elsewhere'
  // For comparison only, in the page of changes and in the bar. The rendered views need the
  // Markdown, so they take lore itself.
  const current = stripLoreMarkdown(lore)
  return (
    <>
      <div className="grow pb-6">
        {adjusted !== undefined ? (
          <div className="rounded-surface bg-ravo/8 p-4 **:[[role=toolbar]]:static **:[[role=toolbar]]:bg-transparent">
            <p className="mb-2 text-ui-13 text-ink-2">
              {copy('Adjust Ravo’s draft, then accept it when it reads right.')}
            </p>
            <TextEditor {...editor} value={adjusted} onChange={draft.adjust} />
          </div>
        ) : view === 'changes' ? (
          <ProposalPage
            current={current}
            proposed={stripLoreMarkdown(proposed)}
            tone={tone}
            view={view}
            className="[font-family:inherit] text-[16px]/[1.7]"
          />
        ) : (
          <MarkdownRenderer content={view === 'current' ? lore : proposed} showMetadata={false} />
        )}
      </div>
      <ProposalBar
        tone={tone}
        label={copy(isByRavo ? text('Ravo’s draft') : text('Written elsewhere'))}
        current={current}
        proposed={stripLoreMarkdown(adjusted ?? proposed)}
        view={view}
        onViewChange={draft.setView}
        adjusting={adjusted !== undefined}
        onAdjust={() => draft.adjust(adjusted === undefined ? proposed : undefined)}
        onAccept={draft.accept}
        onReject={draft.reject}
        acceptLabel={isByRavo ? undefined : text('Use this text')}
        rejectLabel={isByRavo ? undefined : text('Keep mine')}
        className="sticky bottom-3 z-10"
      />
    </>
  )
}
