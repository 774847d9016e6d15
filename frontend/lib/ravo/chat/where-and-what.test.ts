// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { buildPassageQuotePrompt } from './ask-ravo'
import { hintForUniverse, readLastWorkspaceHint, saveLastWorkspaceHint } from './last-workspace'
import { routeToAgentContext, routeToProduction } from './route-context'
import { buildStarterPrompts } from './starter-prompts'
import { parseRavoContextChoice } from './universe-choice'

const id = '4ae52784-af3c-45ad-b54d-2a870e300003'

// The id is taken from behind the readable name, and the query is ignored. The deepest part that
// is known wins: a cut gives its movie, a storyboard its scene. `constructor`, a name that every
// plain object inherits, must not pass for a kind of record.
test.each([
  ['/studio/universes/', undefined],
  ['/studio/home', undefined],
  [`/studio/universes/emberlane-${id}?tab=books`, ['universe', id]],
  ['/studio/universes/u/characters', ['universe', 'u']],
  ['/studio/universes/u/characters/new', ['character', 'new']],
  ['/studio/universes/u/movies/m/cuts/c', ['movie', 'm']],
  ['/studio/universes/u/movies/m/scenes/s/storyboards/b', ['scene', 's']],
  ['/studio/universes/u/books/b/chapters/c/write', ['chapter', 'c']],
  ['/studio/universes/u/constructor/c', ['universe', 'u']],
])('%s shows %j', (path, shown) => {
  const context = routeToAgentContext(path)
  expect(context && [context.entityType, context.entityId]).toEqual(shown)
})

// The run is optional and the query isn't part of it. `productions` must not match merely because
// it begins alike.
test('a run of a production is known by its path', () => {
  expect(routeToProduction('/studio/universes/u/movies/m/production/r?x')).toEqual({
    projectId: 'm',
    productionRunId: 'r',
  })
  expect(routeToProduction('/studio/universes/u/books/b/production')).toEqual({ projectId: 'b' })
  expect(routeToProduction('/studio/universes/u/books/b/productions')).toBeUndefined()
})

test('the last workspace is remembered for eight hours, and never the assistant’s own page', () => {
  const page = {
    pathname: '/studio/universes/u',
    subject: 'Emberlane',
    preamble: 'A universe',
    suggestions: ['A'],
  }
  saveLastWorkspaceHint('ada', { ...page, universeId: 'u' })
  // This later save must leave the first one in place, which the path read below shows.
  saveLastWorkspaceHint('ada', { ...page, pathname: '/studio/agent' })
  const hint = readLastWorkspaceHint('ada')
  expect(hint?.pathname).toBe('/studio/universes/u')
  const savedAt = hint?.savedAt ?? 0
  const hours = 60 * 60 * 1000
  // A hint from one millisecond in the future is refused, one of exactly eight hours is still
  // read, and one a millisecond older isn't.
  const isRead = [-1, 8 * hours, 8 * hours + 1].map((later) =>
    Boolean(readLastWorkspaceHint('ada', savedAt + later)),
  )
  expect(isRead).toEqual([false, true, false])

  const fits = (universeId: string | undefined, isChosen: boolean) =>
    Boolean(hintForUniverse(hint, universeId, isChosen))
  // Without a universe the hint fits as long as nobody chose that. A deliberate choice of none
  // rules it out, just as another universe does.
  expect([fits(undefined, false), fits('u', true), fits('v', false), fits(undefined, true)]).toEqual([
    true,
    true,
    false,
    false,
  ])
})

test('the assistant’s page begins with the last workspace, else with the last chat', () => {
  const hint = {
    pathname: '/studio',
    subject: 'A',
    preamble: 'P',
    suggestions: ['1', '2', '3', '4'],
    savedAt: 0,
  }
  const recent = { id: 'c', universe_id: 'u' }
  // The fourth suggestion is cut off, and the recent chat isn't offered beside them.
  expect(buildStarterPrompts({ hint, recent }).map(({ label }) => label)).toEqual(['1', '2', '3'])
  // A subject without suggestions isn't enough, so the recent chat comes first.
  const [first] = buildStarterPrompts({ hint: { ...hint, suggestions: [] }, recent })
  expect(first).toMatchObject({ label: 'Continue your last chat', conversationId: 'c', universeId: 'u' })
  // A deleted chat takes no place, so the first prompt of the universe stays.
  const [other] = buildStarterPrompts({
    recent: { ...recent, deleted_at: '2027' },
    world: { id: 'u', name: 'E' },
  })
  expect(other?.label).toBe('Plan the next scene')
})

test('a chat keeps that it is about no universe', () => {
  // The stored text `null` is a choice of its own and wins over the chat's universe. Text that
  // can't be parsed counts as no choice, and the chat's universe is used.
  expect(parseRavoContextChoice('u', 'null')).toEqual({ universeId: null, isExplicit: true })
  expect(parseRavoContextChoice('u', 'unreadable')).toEqual({ universeId: 'u', isExplicit: true })
  expect(parseRavoContextChoice(null, null)).toEqual({ universeId: null, isExplicit: false })
})

/**
 * Takes what stands between the curly quotes. The dot matches no line break, so a passage that
 * kept its breaks would not be found.
 */
const quoted = (passage: string) => /“(.*)”/.exec(buildPassageQuotePrompt('Chapter 1', passage))?.[1]

test('a long passage is quoted up to its last whole word', () => {
  // 600 characters fit whole. One more is cut at 600 when there is no space to go back to, and
  // otherwise after a whole word, with the ellipsis coming on top.
  expect(quoted('x'.repeat(600))).toHaveLength(600)
  expect(quoted('x'.repeat(601))).toBe(`${'x'.repeat(600)}…`)
  expect(quoted('word \n'.repeat(130))?.endsWith('word…')).toBe(true)
})
