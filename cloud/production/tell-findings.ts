import type { TaskReview } from './step-maker'

/** What a check has found, to be read as a whole. */
export const tellFindings = (summary: string, findings: readonly string[]): TaskReview => ({
  summary,
  preview: { kind: 'text', text: [summary, ...findings].join('\n\n') },
  findings: [...findings],
})
