import type { Call, Route, RouteGroup } from '@/cloud/requests/family'
import { generateSheet, quoteSheet } from './generate-sheet'
import { approveSheetFrames, processSheet, requoteSheet } from './process-sheet'
import { reviewSheet } from './sheet-review'
import { shownSheets } from './shown-sheets'
import { requireSheet } from './stored-sheet'

const path = '/universes/:universe/movies/:movie/storyboards/:storyboard/keyframe-sheets'

const listOf = ({ record: storyboard, store }: Call) => shownSheets(storyboard, store)

/** Pictures that show the first and last frames of many Shots side by side, and their way into these Shots. */
export const keyframeSheets: RouteGroup = {
  routes: [
    { method: 'GET', path, answer: 'envelope', run: listOf },
    { method: 'POST', path: `${path}/preview`, answer: 'envelope', run: quoteSheet },
    {
      method: 'POST',
      path: `${path}/inspect`,
      answer: 'envelope',
      run: ({ record, store, body }) => ({ panels: requireSheet(record, body.id, store).sheet.panels }),
    },
    starting('generate', generateSheet),
    starting('process', processSheet),
    changing('review', ({ record, store, body }) =>
      reviewSheet(requireSheet(record, body.id, store), body, store),
    ),
    changing('requote', requoteSheet),
    changing('approve-frames', approveSheetFrames),
    // The list always tells how far the frames are: there is nothing to fetch from elsewhere.
    changing('sync', () => undefined),
  ],
}

/** Answers with all sheets as they are after it. */
function changing(name: string, change: (call: Call) => void): Route {
  return {
    method: 'POST',
    path: `${path}/${name}`,
    answer: 'envelope',
    run(call) {
      change(call)
      return listOf(call)
    },
  }
}

/** The same for what begins work. */
function starting(name: string, start: (call: Call) => Promise<void>): Route {
  return {
    method: 'POST',
    path: `${path}/${name}`,
    answer: 'envelope',
    async runAsync(call) {
      await start(call)
      return listOf(call)
    },
  }
}
