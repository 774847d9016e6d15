import type { FeedbackPriority, FeedbackStatus, FeedbackTicket, FeedbackType } from '../feedback'

/** Administrators of all languages speak of tickets in the same words. */
export const feedbackTypes: Record<FeedbackType, string> = {
  issue: 'Issue',
  suggestion: 'Suggestion',
  feature_request: 'Feature request',
  confusion: 'Confusing',
  billing: 'Billing',
  other: 'Other',
}

export const feedbackStatuses: Record<FeedbackStatus, string> = {
  open: 'Open',
  in_review: 'In review',
  awaiting_user: 'Awaiting user',
  planned: 'Planned',
  resolved: 'Resolved',
  closed: 'Closed',
  not_planned: 'Not planned',
  shipped: 'Shipped',
}

export const feedbackPriorities: Record<FeedbackPriority, string> = {
  low: 'Low',
  medium: 'Medium',
  high: 'High',
  urgent: 'Urgent',
}

/** "Billing · In review · High priority" */
export const ticketLabels = ({ type, status, priority }: FeedbackTicket) =>
  `${[feedbackTypes[type] ?? type, feedbackStatuses[status] ?? status, feedbackPriorities[priority] ?? priority].join(' · ')} priority`

/**
 * Where a ticket was written, if that can be visited: a path of this Studio, or a web address. Its sender may have
 * written anything there.
 */
export function linkedPage(address: string, studio: string): string | undefined {
  const path = address.startsWith(`${studio}/`) ? address.slice(studio.length) : address
  if (/^\/studio(?=[/?#]|$)/.test(path)) return path
  return /^https?:\/\//i.test(address) && URL.canParse(address) ? address : undefined
}
