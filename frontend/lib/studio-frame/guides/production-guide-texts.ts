/*
 * Holds the guide texts for two kinds of production page, the list of runs and a single run. Both
 * follow the same three-part shape of header, actions and content, and leave the file in one
 * object, from which the table of work guides takes each by name.
 */
import { text } from '@/frontend/lib/language/text'
import type { WorkGuideTexts } from './page-guide'

const runs: WorkGuideTexts = {
  header: {
    title: text('The Production Factory'),
    body: text('Have a movie or a book made by a plan, within your budget and with your approvals.'),
  },
  actions: {
    title: text('Begin A Production'),
    body: text(
      'A new run opens as a draft: nothing is made and nothing is spent until you publish its plan.',
    ),
  },
  content: {
    title: text('Follow Every Run'),
    body: text('Open a run to see what it has made and to approve what waits for you.'),
  },
}

const run: WorkGuideTexts = {
  header: {
    title: text('One Production'),
    body: text('Look below the name first: there the run says what it is doing, and whether it needs you.'),
  },
  actions: {
    title: text('Steer The Run'),
    body: text('Start and pause the work, duplicate the run, ask what it will cost, or end it.'),
  },
  content: {
    title: text('Look As Deep As You Like'),
    body: text(
      'Overview holds what waits for your approval, Plan shows the steps, and Technical tells of every task, cost and file.',
    ),
  },
}

/**
 * The table of work guides gives `runs` to paths that end in `/production`, and `run` to those
 * with a run id after it.
 */
export const productionGuideTexts = { runs, run }
