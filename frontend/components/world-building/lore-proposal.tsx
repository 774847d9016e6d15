/*
 * Shows a proposed lore text in one of three ways, with a bar to decide on it. An adjustment in
 * progress comes first and opens the editor; otherwise the chosen view shows the differences, the
 * present lore or the draft. The component keeps nothing itself: edits, view changes and decisions
 * all go to the draft object.
 */
import { MarkdownRenderer } from '@/frontend/components/lore/markdown-renderer'
import { TextEditor, type TextEditorProps } from '@/frontend/components/text-editor/text-editor'
import { ProposalBar } from '@/frontend/components/writing/proposal-bar'
import { ProposalPage } from '@/frontend/components/writing/proposal-page'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { stripLoreMarkdown } from './lore-text'
import type { LoreDraft } from './use-lore-draft'

interface LoreProposalProps {
  lore: string
  /**
   * Comes from the lore draft hook, whose state decides what is shown here.
   */
  draft: LoreDraft
  /** How lore is edited here. */
  editor: TextEditorProps
}

/** A draft by the assistant beside the present lore, with the question what is to become of it. */
export function LoreProposal({ lore, draft, editor }: LoreProposalProps) {
  const copy = useStudioCopy()
  // The empty default only satisfies the types when no draft is open. "adjusted" gets no default,
  // because undefined means not adjusting, while an empty string is an editor that has been
  // cleared.
  const { draft: proposed = '', adjusted, view } = draft
  // Both sides of the comparison are stripped of markup alike, so that differences in formatting
  // do not show up as changed words. The rendered views keep the markup.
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
            tone="ravo"
            view={view}
            className="[font-family:inherit] text-[16px]/[1.7]"
          />
        ) : (
          <MarkdownRenderer content={view === 'current' ? lore : proposed} showMetadata={false} />
        )}
      </div>
      <ProposalBar
        tone="ravo"
        label={copy('Ravo’s draft')}
        current={current}
        proposed={stripLoreMarkdown(adjusted ?? proposed)}
        view={view}
        onViewChange={draft.setView}
        adjusting={adjusted !== undefined}
        onAdjust={draft.toggleAdjusting}
        onAccept={draft.accept}
        onReject={draft.reject}
        className="sticky bottom-3 z-10"
      />
    </>
  )
}
