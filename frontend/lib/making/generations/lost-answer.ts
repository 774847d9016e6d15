import { text } from '@/frontend/lib/language/text'

export const lostAnswerMessage = text(
  'The generation server did not respond in time. Check AI Generations for the result before starting another generation.',
)

/** The connection broke on the way. The work may go on, and is paid for then: nobody should just order it again. */
export const isLostOnTheWay = (status?: number) => status === 502 || status === 504
