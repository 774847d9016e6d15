import { useIsMutating, useMutation, useQuery } from '@tanstack/react-query'
import { fetchWithTimeout } from '../api/fetch-with-timeout'
import { defaultQueryOptions } from '../cache/default-query-options'
import { useDesktopSession } from '../session/desktop-session'

export type FeedbackType = 'issue' | 'suggestion' | 'feature_request' | 'confusion' | 'billing' | 'other'

export type FeedbackStatus =
  | 'open'
  | 'in_review'
  | 'awaiting_user'
  | 'planned'
  | 'resolved'
  | 'closed'
  | 'not_planned'
  | 'shipped'

export type FeedbackPriority = 'low' | 'medium' | 'high' | 'urgent'

/** What a user writes, with the page and the browser they wrote it in. */
export interface FeedbackSubmission {
  type: FeedbackType
  title: string
  message: string
  page_url: string
  page_title: string
  browser: string
  user_agent: string
  locale: string
  timezone: string
  /** The window's size, in CSS pixels. */
  viewport_width: number
  viewport_height: number
  context: { pathname: string; search: string; referrer: string }
}

export interface FeedbackTicket extends FeedbackSubmission {
  id: string
  /** An open ticket is a new one. */
  status: FeedbackStatus
  priority: FeedbackPriority
  /** Only administrators write and read these. */
  admin_notes?: string
  user_id: string
  user_email: string
  user_name: string
  created_at: string
}

export interface FeedbackTicketList {
  tickets: FeedbackTicket[]
  /** Of all that match, not only of this page. */
  total_count: number
  /** Of the open ones, in the administrators' lists. */
  new_count?: number
}

/** The query of a list's address, without the parameters that restrict nothing. */
export function feedbackQueryString(parameters: Record<string, string | number | undefined>) {
  const query = new URLSearchParams()
  for (const [name, value] of Object.entries(parameters)) {
    if (value !== undefined && value !== '' && value !== 'all') query.append(name, String(value))
  }
  return query.size > 0 ? `?${query}` : ''
}

export function useMyFeedback({ page, pageSize }: { page?: number; pageSize?: number } = {}) {
  const parameters = { page, pageSize }
  return useQuery({
    ...defaultQueryOptions,
    queryKey: ['feedback', 'mine', parameters],
    queryFn: () =>
      fetchWithTimeout<FeedbackTicketList>(`/feedback${feedbackQueryString(parameters)}`, {}, 10_000),
    enabled: useDesktopSession().status === 'authenticated',
    staleTime: 30_000,
  })
}

const sending = { mutationKey: ['send feedback'] }

/** Also while the page on which it was written has been left. */
export const useIsSendingFeedback = () => useIsMutating(sending) > 0

export function useSubmitFeedback() {
  const isSignedIn = useDesktopSession().status === 'authenticated'
  return useMutation({
    ...sending,
    async mutationFn(submission: FeedbackSubmission) {
      if (!isSignedIn) throw new Error('Please sign in')
      await fetchWithTimeout('/feedback', { method: 'POST', body: submission }, 10_000)
    },
    // It may have arrived although no answer came.
    onSettled(_nothing, _failure, _submission, _shown, { client }) {
      void client.invalidateQueries({ queryKey: ['feedback'] })
      void client.invalidateQueries({ queryKey: ['admin', 'feedback'] })
    },
  })
}
