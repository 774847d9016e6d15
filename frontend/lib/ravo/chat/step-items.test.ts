/*
 * Checks how steps are summed up, titled and illustrated, for those still running and those stored
 * as finished actions alike. The helpers build raw records, and `toStepItems` turns these into the
 * items that the other functions read.
 */
import { expect, test } from 'vitest'
import type { AgentAction, LiveStep } from './agent-records'
import {
  stepDetails,
  stepImageUrls,
  type StepItem,
  stepShowsImages,
  stepsState,
  stepText,
  stepTitle,
  toStepItems,
} from './step-items'

const live = (label: string, more: Partial<LiveStep> = {}): LiveStep => ({
  index: 0,
  status: 'running',
  label,
  type: 'create',
  entity: 'place',
  ...more,
})
/**
 * An empty type and entity mark a line that only tells what is waited for.
 */
const waiting = (label: string) => live(label, { index: -1, type: '', entity: '' })
/**
 * It has no `status`, and by that `toStepItems` tells a finished action from a live step.
 */
const done = (message?: string, more: Partial<AgentAction> = {}): AgentAction => ({
  type: 'create',
  entity: 'place',
  message,
  ...more,
})

// A lone waiting line becomes the header without its dots, while beside other steps only
// "Thinking" is looked for. Two running steps count as active even when the reply isn't live.
test.each<[string, (LiveStep | AgentAction)[], boolean]>([
  ['Waiting for the image to finish', [waiting('Waiting for the image to finish…')], true],
  ['Thinking', [live('Creating the pier', { status: 'done' }), waiting('Thinking…')], true],
  ['Working · 2 active', [live('Creating the pier'), live('Creating the quay')], false],
  ['Working', [live('Creating the pier', { status: 'done' })], true],
  ['3 steps · 1 need attention', [done(), done(), done('⚠️ Failed to create place')], false],
  ['1 step', [done()], false],
])('steps are summed up as “%s”', (header, items, isLive) => {
  expect(stepsState(toStepItems(items), isLive).header).toBe(header)
})

const [failed] = toStepItems([done('⚠️ Failed to create place')]) as [StepItem]
const picture = { url: '/images/a.png', id: 'a', prompt: 'A pier' }

test('a step says once what became of it, and shows what it has made', () => {
  // The warning sign alone makes the step failed. Its message is already the title, so no text is
  // left to repeat.
  expect([failed.status, stepTitle(failed), stepText(failed, stepTitle(failed))]).toEqual([
    'failed',
    'Failed to create place',
    '',
  ])
  const [drawn, filmed, deleted] = toStepItems([
    done(undefined, { type: 'generate', entity: 'image', data: picture }),
    done(undefined, { type: 'generate', entity: 'video', data: picture }),
    done('Deleted /images/a.png', { type: 'delete' }),
  ]) as [StepItem, StepItem, StepItem]
  // The clip carries a picture's address but isn't a picture, and a deletion shows none even
  // though its message names one.
  expect([drawn, filmed, deleted].map(stepShowsImages)).toEqual([true, false, false])
  expect(stepTitle(drawn)).toBe('Generated image')
  // The address stands in both the data and the text but is returned once, and the clip is left
  // out.
  expect(stepImageUrls(picture, 'At /images/a.png and /videos/b.mp4')).toEqual(['/images/a.png'])
  expect(stepDetails(picture)).toEqual({ prompt: 'A pier' })
  expect(stepDetails({ id: 'a' })).toBeUndefined()
})
