/*
 * Checks how the form for a new run is filled and what is ordered from it: where the project
 * overrules a choice, which typed amounts are clear, and which numbers reach the request.
 */
import { expect, test } from 'vitest'
import { fillNewRun, hasClearBudget, type NewRun, orderNewRun, type RunProject } from './new-run'

const comic: RunProject = { shelf: 'book', format: 'comic', name: 'Lantern Row' }

// A `format` fixes the kind, so manga chosen for the comic is ignored; a `usualFormat` only
// suggests one, and the choice wins.
test.each<[RunProject, Partial<NewRun>, object]>([
  [{ shelf: 'movie', format: 'short' }, {}, { kind: 'movie', aspectRatio: '9:16', pagePreset: '' }],
  [{ shelf: 'movie', format: 'short' }, { aspectRatio: '2.39:1' }, { aspectRatio: '9:16' }],
  [{ shelf: 'book' }, {}, { kind: 'book', pagePreset: 'book-6x9', name: 'Paper production plan' }],
  [{ shelf: 'book' }, { kind: 'comic' }, { kind: 'comic', pagePreset: 'us-comic' }],
  [{ shelf: 'book', usualFormat: 'comic' }, {}, { kind: 'comic', pagePreset: 'us-comic' }],
  [{ shelf: 'book', usualFormat: 'comic' }, { kind: 'manga' }, { kind: 'manga' }],
  [comic, { kind: 'manga' }, { kind: 'comic', name: 'Lantern Row production plan' }],
  [comic, { name: 'Mine' }, { name: 'Mine' }],
])('a new run for %j with %j chosen', (project, chosen, expected) => {
  expect(fillNewRun(project, chosen)).toMatchObject(expected)
})

// One separator before three digits may mean thousands or decimals, so `1,200` isn't clear, while
// `12,5` can only be 12.5.
test.each([
  ['1200', true],
  ['12.50', true],
  ['12,5', true],
  ['1,200', false],
  ['1.200', false],
  ['1.200,50', false],
])('a budget of %s is clear: %s', (budget, isClear) => {
  expect(hasClearBudget(fillNewRun(comic, { budget }))).toBe(isClear)
})

test('what was typed is sent as numbers that can be meant', () => {
  // The unreadable soft limit becomes 0, and the hard limit of 0 gives way to the budget of 12.5.
  // Whole numbers are brought into range: no workers to 1, 50 retries to 10, and a count of 0 to
  // 1, although its range begins at 0.
  const typed = { budget: '12,50', softLimit: 'x', hardLimit: '0', workers: '', retries: '50', count: '0' }
  const order = (project: RunProject) => orderNewRun('p', fillNewRun(project, typed)).init.body
  expect(order(comic)).toMatchObject({
    aspect_ratio: 'us-comic',
    budget_usd: 12.5,
    stage: 'brief',
    draft: true,
    config: { soft_limit_usd: 0, hard_limit_usd: 12.5, concurrency: 1, retries: 10, episode_count: 1 },
  })
  expect(order(comic)).not.toHaveProperty('config.frame_method')
  expect(order({ shelf: 'movie' })).toMatchObject({
    aspect_ratio: '16:9',
    config: { frame_method: 'individual', page_preset: '' },
  })
})

test('a run can have a name in any script', () => {
  const { headers } = orderNewRun('p', fillNewRun(comic, { name: '映画 1' })).init
  // `Headers` throws on characters beyond Latin-1, so the key must hold the name percent-encoded.
  expect(new Headers(headers).get('Idempotency-Key')).toMatch(/^factory:p:%E6%98%A0%E7%94%BB 1:\d+$/)
})
