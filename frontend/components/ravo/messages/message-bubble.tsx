/*
 * Shows one chat message with its media, its text and, for a reply, all that came of it.
 * `readMessage` splits the stored message into parts, which feed the media row, the text and
 * `ReplyParts`; the latter draws them in a fixed order, from error notices down to model choices.
 * What the revision and model choice cards ask for goes back out through `onPrompt`. The footer
 * appears when the message has both content and text to show.
 */
import { memo, useMemo } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AgentMessage } from '@/frontend/lib/ravo/chat/agent-records'
import { buildModelChoiceReply, chosenModel } from '@/frontend/lib/ravo/chat/model-choice'
import { type ReadMessage, readMessage } from '@/frontend/lib/ravo/chat/read-message'
import { cn } from '@/frontend/lib/styling/cn'
import { ActionSteps } from './action-steps'
import { MessageErrorNotice } from './message-error-notice'
import { MessageFooter } from './message-footer'
import { MessageMediaRow } from './message-media-row'
import { MessageText } from './message-text'
import { ModelChoiceCard } from './model-choice-card'
import { ModelsUsed } from './models-used'
import { ShotRevisionReview } from './shot-revision-review'

// They bring the editors that they change along.
const DirectingProposalCard = lazyScreen(
  () => import('@/frontend/components/ravo/proposals/directing-proposal-card'),
  'DirectingProposalCard',
  '',
)
const CutEditPlanCard = lazyScreen(
  () => import('@/frontend/components/ravo/proposals/cut-edit-plan-card'),
  'CutEditPlanCard',
  '',
)
const SequenceAnalysisCard = lazyScreen(
  () => import('@/frontend/components/ravo/proposals/sequence-analysis-card'),
  'SequenceAnalysisCard',
  '',
)

/**
 * The bubble is memoised and React compares these props by identity. `choices` is a string and so
 * compares by its value, but a new `onPrompt` function on each render would draw every bubble
 * again.
 */
export interface MessageBubbleProps {
  message: AgentMessage
  /** On a page of its own, where there is room. */
  spacious?: boolean
  /** Nothing can be chosen or sent at the moment. */
  isBusy?: boolean
  /** The models that were chosen in this chat, as `choicesMade` tells them. */
  choices: string
  /** Sends what a card asks for. */
  onPrompt: (prompt: string) => void
  /** Given for the last message alone. */
  onRetryRemaining?: () => void
}

/** What somebody has said, with all that came of it. A chat holds hundreds, of which only the changed ones are read. */
export const MessageBubble = memo(function MessageBubble({
  message,
  spacious = false,
  ...controls
}: MessageBubbleProps) {
  // Keyed by the message object: a message changed in place would keep its old reading, so a
  // change needs a new object.
  const shown = useMemo(() => readMessage(message), [message])
  // Any role but `user` is laid out as a reply, at full width and without a bubble.
  const isReply = message.role !== 'user'
  return (
    <article className={cn('group/message flex flex-col', !isReply && 'items-end')}>
      <div
        className={cn(
          'flex min-w-0 flex-col gap-3',
          spacious ? 'text-ui-15 leading-relaxed' : 'text-ui-13',
          isReply ? 'w-full' : 'max-w-[min(88%,28rem)] rounded-surface bg-ink/8 px-3.5 py-2.5',
        )}
      >
        <MessageMediaRow media={shown.media} />
        {shown.text && <MessageText text={shown.text} isReply={isReply} spacious={spacious} />}
        {isReply && <ReplyParts message={message} shown={shown} {...controls} />}
      </div>
      {message.content && shown.text && <MessageFooter message={message} />}
    </article>
  )
})

/** What a reply has found, done and asks for. */
function ReplyParts({
  message,
  shown,
  isBusy = false,
  choices: made,
  onPrompt,
  onRetryRemaining,
}: Omit<MessageBubbleProps, 'spacious'> & { shown: ReadMessage }) {
  const copy = useStudioCopy()
  // `content` is the message as stored, while `shown.text` is what was read from it.
  // `ShotRevisionReview` gets the former, and it is left out when the reply already brings
  // proposals or plans.
  const { content = '', taskOutcome, failure, modelsUsed } = message
  // `choices` are the questions that this reply asks, `made` is what has been chosen in the chat.
  // `chosenModel` brings the two together, so a model card keeps no answer of its own; selecting
  // an option sends a reply built from it.
  const { text, notices, proposals, plans, analyses, steps, choices } = shown
  // A failure that says nothing about retrying counts as retryable, and so does a missing one;
  // only an explicit `false` hides the button. A task outcome and the callback are needed in any
  // case.
  const canRetry = onRetryRemaining && taskOutcome && failure?.retryable !== false
  return (
    <>
      {notices.map((notice) => (
        <MessageErrorNotice key={notice} errorMessage={notice} />
      ))}
      {proposals.map((proposal) => (
        <DirectingProposalCard key={proposal.proposal_id} proposal={proposal} />
      ))}
      {text && proposals.length === 0 && plans.length === 0 && (
        <ShotRevisionReview review={content} disabled={isBusy} onApply={onPrompt} />
      )}
      {plans.map((payload) => (
        <CutEditPlanCard key={payload.plan.id} payload={payload} />
      ))}
      {analyses.map((analysis) => (
        <SequenceAnalysisCard key={`${analysis.storyboard_id} ${analysis.headline}`} analysis={analysis} />
      ))}
      {steps.length > 0 && <ActionSteps items={steps} />}
      {canRetry && (
        <StudioButton size="sm" disabled={isBusy} onClick={onRetryRemaining} className="self-start">
          {copy('Retry remaining steps')}
        </StudioButton>
      )}
      <ModelsUsed models={modelsUsed} />
      {choices.map((choice) => (
        <ModelChoiceCard
          key={choice.mediaType}
          {...choice}
          generationCount={choice.pendingGenerations.length}
          chosen={chosenModel(choice, made)}
          disabled={isBusy}
          onSelect={(option) => onPrompt(buildModelChoiceReply(choice, option))}
        />
      ))}
    </>
  )
}
