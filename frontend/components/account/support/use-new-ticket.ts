import { type FeedbackType, useIsSendingFeedback, useSubmitFeedback } from '@/frontend/lib/account/feedback'
import { collectFeedbackContext } from '@/frontend/lib/account/feedback-context'
import { unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import { useKeptWords } from '@/frontend/lib/autosave/use-kept-words'
import { text } from '@/frontend/lib/language/text'
import { usePathname } from '@/frontend/lib/navigation/navigation'

interface TicketWords {
  type: FeedbackType
  title: string
  message: string
}

const place = 'new ticket'
const blank: TicketWords = { type: 'issue', title: '', message: '' }

export type NewTicket = ReturnType<typeof useNewTicket>

/** The ticket that is being written. Its words stay until it was sent, whatever closes over them. */
export function useNewTicket() {
  const pathname = usePathname()
  const [written, keep] = useKeptWords<TicketWords>(place)
  const { mutateAsync } = useSubmitFeedback()
  const isSending = useIsSendingFeedback()
  const ticket = written ?? blank
  return {
    ticket,
    isSending,
    change: (changes: Partial<TicketWords>) => {
      const next = { ...ticket, ...changes }
      const isBlank = next.type === blank.type && next.title === '' && next.message === ''
      keep(isBlank ? undefined : next)
    },
    /** Answers whether the form is empty now: the next ticket may have been begun meanwhile. */
    send: async (): Promise<boolean> => {
      const context = collectFeedbackContext(pathname)
      await mutateAsync({
        type: ticket.type,
        title: ticket.title.trim(),
        message: ticket.message.trim(),
        ...context,
        page_url: pageBefore() ?? context.page_url,
      })
      if (unsavedForm(place) !== written) return false
      keep(undefined)
      return true
    },
  }
}

/** Tickets are written on a page of their own. What they tell of happened on the one before. */
function pageBefore(): string | undefined {
  const { navigation }: Partial<Window> = window
  const here = navigation?.currentEntry?.index ?? 0
  return navigation?.entries()[here - 1]?.url ?? undefined
}

/** What a ticket still lacks before it can be sent. */
export function missingWords({ title, message }: TicketWords): string | undefined {
  if (title.trim().length < 3) return text('Add a short summary.')
  if (message.trim().length < 10) return text('Add a little more detail.')
  return undefined
}
