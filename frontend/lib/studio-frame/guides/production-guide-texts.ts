import { text } from '@/frontend/lib/language/text'
import type { WorkGuideTexts } from './page-guide'

const runs: WorkGuideTexts = {
  header: {
    title: text('The Production Factory'),
    body: text('Here a movie or a book is made by a plan, within a budget and with your approvals.'),
  },
  actions: {
    title: text('Begin A Production'),
    body: text(
      'A new run opens as a draft: nothing is made and nothing is spent until you publish its plan.',
    ),
  },
  content: {
    title: text('Follow Every Run'),
    body: text('Each run shows how far it is, what it has cost and whether it needs you. Open one to go on.'),
  },
}

const run: WorkGuideTexts = {
  header: {
    title: text('One Production'),
    body: text(
      'Below its name the run says what it is doing, and what it needs from you when it needs something.',
    ),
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

export const productionGuideTexts = { runs, run }
