/*
 * Takes messages to Ravo and answers each through `answerQuestion`, either as a stream of events
 * or as one reply; the plain route drops whatever is told along the way.
 */
import type { RouteGroup } from '../requests/family'
import { answerQuestion } from './answer-question'
import { streamEvents } from './event-stream'
import { shownTools } from './tools/all-tools'

/** What Ravo is asked, and what Ravo can do. */
export const assistant: RouteGroup = {
  routes: [
    {
      method: 'POST',
      path: '/agent/chat/stream',
      runAsync: async (call) => streamEvents(call, (tell) => answerQuestion(call, tell)),
    },
    { method: 'POST', path: '/agent/chat', runAsync: (call) => answerQuestion(call, () => undefined) },
    { method: 'GET', path: '/agent/tools', run: () => shownTools },
  ],
}
