import type { AskBack } from './ask-back'
import type { KeptMessage } from './chats'
import type { Hands } from './hands'
import type { Question } from './question'

export interface Reply extends Pick<
  KeptMessage,
  'media' | 'deletes' | 'offers' | 'undo' | 'pictures' | 'asksFor' | 'unclear' | 'order'
> {
  /** Markdown. Without ids, marks and JSON: the Studio cuts off what follows them. */
  content: string
}

/** The reply that asks, with the request that the answer completes. */
export const askedBack = ({ message, asksFor, unclear }: AskBack, order: string): Reply => ({
  content: message,
  asksFor,
  unclear,
  ...(asksFor && { order }),
})

/**
 * Answers the questions that it understands, and gives nothing for all others. Whatever it does goes through the
 * hands; the same question about the same records takes the same steps.
 */
export type Rule = (question: Question, hands: Hands) => Reply | undefined | Promise<Reply | undefined>
