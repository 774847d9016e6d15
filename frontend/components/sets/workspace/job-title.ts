/*
 * Builds the two texts by which a job is shown, its title and a line of details, each joined from
 * whichever parts are present.
 */
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { jobWords } from '@/frontend/lib/sets/building/job-words'
import type { AtlasJob } from '@/frontend/lib/sets/building/set-job'

/**
 * Drops false, undefined and empty parts, so that no separator is left hanging: ('Done',
 * undefined, '2 views') gives 'Done · 2 views'.
 */
const dotted = (...parts: (string | false | undefined)[]) => parts.filter(Boolean).join(' · ')

export function jobTitle(job: AtlasJob, copy: StudioCopy): string {
  const { task, quality } = jobWords(job)
  return dotted(copy(task), quality && copy(quality))
}

/** How a job stands, when it began, and whatever else there is to say. */
export function jobDetails(job: AtlasJob, copy: StudioCopy, ...others: (string | false)[]): string {
  const start = new Date(job.created_at)
  // An unreadable created_at makes a date whose getTime is NaN. The time is then left out, where
  // toLocaleString would print “Invalid Date”.
  const time = Number.isNaN(start.getTime())
    ? undefined
    : start.toLocaleString(copy.language, { dateStyle: 'medium', timeStyle: 'short' })
  return dotted(copy(jobWords(job).status), time, ...others)
}
