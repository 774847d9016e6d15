/*
 * Holds the words and tones in which tickets are shown to the person who sent them. The type menu
 * has labels and descriptions written here, while the list takes its type names, and all status
 * names but one, from the labels of the admin side.
 */
import { feedbackStatuses, feedbackTypes } from '@/frontend/lib/account/admin/feedback-labels'
import type { FeedbackStatus, FeedbackType } from '@/frontend/lib/account/feedback'
import type { StatusTone } from '@/frontend/lib/styling/tones'

/** In the order of the menu. */
export const feedbackTypeOptions: readonly { value: FeedbackType; label: string; description: string }[] = [
  {
    value: 'issue',
    label: 'Report an issue',
    description: 'Something broke, failed, or behaved unexpectedly.',
  },
  {
    value: 'suggestion',
    label: 'Suggest an improvement',
    description: 'A smaller workflow, copy, UI, or quality-of-life idea.',
  },
  {
    value: 'feature_request',
    label: 'Request a feature',
    description: 'A larger capability you would like Tembrel to support.',
  },
  {
    value: 'confusion',
    label: 'Confusing / hard to use',
    description: 'Something worked, but was unclear or hard to discover.',
  },
  {
    value: 'billing',
    label: 'Billing / account help',
    description: 'Credits, storage plans, login, account, or access concerns.',
  },
  { value: 'other', label: 'Other', description: 'Anything else you want the team to know.' },
]

export const supportTypeLabels = feedbackTypes

/**
 * The spread comes first, so the wording for awaiting_user here wins over the shared one.
 */
export const supportStatusLabels = { ...feedbackStatuses, awaiting_user: 'Waiting for you' }

/**
 * The Record type demands a tone for each status: a new status without an entry won't compile.
 */
export const supportStatusTones: Record<FeedbackStatus, StatusTone> = {
  open: 'neutral',
  in_review: 'neutral',
  awaiting_user: 'attention',
  planned: 'neutral',
  resolved: 'ready',
  closed: 'neutral',
  not_planned: 'neutral',
  shipped: 'ready',
}
