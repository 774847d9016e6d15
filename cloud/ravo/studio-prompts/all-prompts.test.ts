/*
 * Puts the wording that the Studio's pages send to Ravo through a running test cloud. The rows are
 * mostly built by the frontend's own functions, so a prompt that changes there without its
 * counterpart in the cloud fails here. One setup signs in, takes a sample world and reads from it
 * the ids of what is open on each kind of page; the tests then share that cloud and world. A row
 * names its page, and the test looks up the context under that name and sends it along with the
 * message.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import {
  chapterPrompt,
  continuityPrompt,
  pagePlanPrompt,
} from '@/frontend/lib/books/page-editor/chapter-prompts'
import type { AgentChatResult } from '@/frontend/lib/ravo/chat/agent-records'
import { buildPassageQuotePrompt } from '@/frontend/lib/ravo/chat/ask-ravo'
import { ravoContextSuggestions } from '@/frontend/lib/ravo/chat/context-suggestions'
import { buildDirectionProposalPrompt } from '@/frontend/lib/ravo/chat/shot-direction'
import { buildStarterPrompts } from '@/frontend/lib/ravo/chat/starter-prompts'
import { buildRevisionApplyPrompt } from '@/frontend/lib/ravo/chat/suggested-revisions'
import { stripActionJson } from '@/frontend/lib/ravo/texts/action-json'
import { cleanToolText } from '@/frontend/lib/ravo/texts/clean-tool-text'
import { cutAtStatusMarkers } from '@/frontend/lib/ravo/texts/status-marks'
import { findPrompt } from './all-prompts'

/** Where each kind of page is: the record that the Studio names, and what is selected there. */
interface OpenPage {
  /**
   * These fields are spread into the body of the chat request as they are, so their names have to
   * be the ones that the endpoint reads.
   */
  focusContext?: object
  shotContext?: object
  compositionContext?: object
  projectId?: string
  productionRunId?: string
}

/**
 * The hook below fills these four once, and the tests only read them. Until it has run, the id and
 * the pages are empty.
 */
let cloud: TestCloud
let ada: Awaited<ReturnType<TestCloud['signIn']>>
let universeId = ''
let pages: Record<string, OpenPage> = {}

// The steps depend on each other: the login form with the sample switched on comes before the
// sign-in, the universe is read through that sign-in, and openPages builds its paths from
// universeId. The redirect is not followed, because only the login itself matters here.
beforeAll(async () => {
  cloud = await startTestCloud()
  const form = new URLSearchParams({ name: 'Ada', email: 'ada@example.com', sample: 'on' })
  await fetch(`${cloud.origin}/login`, { method: 'POST', body: form, redirect: 'manual' })
  ada = await cloud.signIn()
  universeId = (await read('/universes'))[0].id
  pages = await openPages()
}, 60_000)
afterAll(() => cloud.close())

/**
 * The hook above may use this although it stands below it: the hook runs only after the whole
 * module has been evaluated.
 */
const read = async (path: string) => (await ada('GET', path)).body

/**
 * Finds the records by asking the API as the Studio would, so no id of the sample is written down
 * here. The sample must hold at least two shots, one production run and an entry in each list that
 * is read.
 */
async function openPages(): Promise<Record<string, OpenPage>> {
  const path = `/universes/${universeId}`
  // Throws on an empty list, which stops the setup instead of letting the tests run with an
  // undefined id.
  const first = async (list: string) => (await read(`${path}/${list}`))[0].id as string
  // Promise.all keeps the order of its input, so the four names must stand in the order of the
  // four lists.
  const [character, place, item, movie] = await Promise.all(
    ['characters', 'places', 'items', 'movies'].map(first),
  )
  // Relies on the order of the list: the first book has to be the prose one and the second the
  // comic.
  const [prose, comic] = (await read(`${path}/books`)) as { id: string }[]
  const scene = await first(`movies/${movie}/scenes`)
  // Storyboards come wrapped in data.items, unlike the plain lists that the helper above reads.
  const [sequence] = (await read(`${path}/movies/${movie}/scenes/${scene}/storyboards`)).data.items
  const { shots } = (await read(`${path}/movies/${movie}/storyboards/${sequence.id}`)).data
  const at = (entityType: string, entityId?: string) => ({
    focusContext: { universeId, entityType, entityId },
  })
  const onCut = { ...at('movie', movie), compositionContext: { cutId: await first(`movies/${movie}/cuts`) } }
  // Some pages share a context: Sequence stands on the scene, Composition on the Cut, and Manga on
  // the comic's chapter. Direct selects the second shot, not the first.
  return {
    Universe: at('universe', universeId),
    Character: at('character', character),
    Place: at('place', place),
    Item: at('item', item),
    Movie: at('movie', movie),
    Scene: at('scene', scene),
    Sequence: at('scene', scene),
    Direct: { ...at('scene', scene), shotContext: { shotId: shots[1].id } },
    Cut: onCut,
    Factory: {
      ...at('movie', movie),
      projectId: movie,
      productionRunId: (await read(`${path}/movies/${movie}/production-runs`)).data.items[0].id,
    },
    Composition: onCut,
    Book: at('book', prose?.id),
    Chapter: at('chapter', await first(`books/${prose?.id}/chapters`)),
    Comic: at('chapter', await first(`books/${comic?.id}/chapters`)),
    Manga: at('chapter', await first(`books/${comic?.id}/chapters`)),
  }
}

/**
 * Each kind must also be a key of the pages above. An unknown key would spread nothing, and the
 * message would go out without its context.
 */
const suggested = [
  'Universe',
  'Character',
  'Place',
  'Item',
  'Movie',
  'Scene',
  'Sequence',
  'Direct',
  'Composition',
  'Cut',
  'Book',
  'Chapter',
  'Comic',
  'Manga',
  'Factory',
].flatMap((kind) => ravoContextSuggestions(kind).map((says) => [kind, says] as const))

/**
 * Only the wording of the starters needs this world. They are built once with it and once without,
 * since the two cases may read differently.
 */
const world = { id: 'u', name: 'Emberlane' }
const starters = [...buildStarterPrompts({ world }), ...buildStarterPrompts({})].map(
  ({ prompt = '' }) => ['Universe', prompt] as const,
)

/**
 * The ids are made up, not read from the cloud. They serve to build the text of the prompts, while
 * the real ids travel in the context of the page.
 */
const comic = {
  universeId: 'u',
  projectId: 'b',
  chapterId: 'c',
  title: 'The Lamp That Was Late',
  bookName: 'Milo Draws the Dark',
  format: 'comic',
  pageSequence: ['splash'],
}

/** What buttons, menus and commands of the Studio's pages ask. */
const asked: (readonly [page: string, says: string])[] = [
  ['Character', 'Help me with the lore for character “Tove Aldern”.'],
  ['Character', buildPassageQuotePrompt('character lore for “Tove Aldern”', 'She will not say why.')],
  ['Chapter', 'Help me write this chapter.'],
  ['Chapter', 'Help me write this chapter name.'],
  [
    'Chapter',
    'Read chapter 1, “Of the first lamp”, of “Rules for Lamplighters” against the rest of the book. Tell me where names, places, details or the timeline do not line up, and show me the sentences involved.',
  ],
  ['Movie', 'Help me with “The Hundredth Lamp”. What should the next scene be?'],
  ['Movie', 'Help me begin “The Hundredth Lamp”. What is the first scene?'],
  ['Book', 'Help me with “Rules for Lamplighters”. What should happen next?'],
  ['Book', 'Help me begin “Rules for Lamplighters”. Where should the story start?'],
  ['Book', 'Help me with “Milo Draws the Dark”. What should the next pages show?'],
  ['Book', 'Help me begin “Milo Draws the Dark”. How should the first page look?'],
  [
    'Direct',
    'Help me direct this Shot. Inspect its purpose and cinematic intent, then propose reviewable changes.',
  ],
  ['Comic', chapterPrompt(comic)],
  ['Comic', pagePlanPrompt(comic, 2)],
  ['Comic', continuityPrompt(comic)],
  ['Character', buildRevisionApplyPrompt('I suggest a darker frame.', ['Make it night.', 'Add rain.'])],
]

const cards = [
  buildDirectionProposalPrompt(
    { shot: 'Shot 1: “Rain”', directions: ['slow push'], choice: true },
    'slow push',
  ),
  'Preview a Slow Push for this Shot and explain what it changes. Do not apply it.',
  'Preview a slide entrance for the selected title in this Cut.',
  'Preview a rise entrance for the selected title in this Cut.',
].map((says) => ['Cut', says] as const)

/**
 * The rows are collected before the setup runs. That is why they carry the name of a page and not
 * its context, which doesn't exist yet.
 */
const all = [...suggested, ...starters, ...asked, ...cards]

test.each(all)('%s: %s', async (page, says) => {
  // Prompts that are plain strings are compared exactly, so a space at either end would hide a
  // match.
  const prompt = findPrompt(says.trim())?.prompt
  expect(prompt).toBeDefined()
  // Cards about shots and Cuts have tests of their own.
  if (!prompt?.reply) return
  // Only prompts with a reply of their own get this far. The context is spread last, and an entry
  // there would win over one of the same name before it.
  const { status, body } = await ada('POST', '/agent/chat', { message: says, universeId, ...pages[page] })
  expect(status).toBe(200)
  const { content = '' } = (body as AgentChatResult).message
  // Catches the answer of somebody who didn't understand, a question back, and values that were
  // missing when a sentence was put together.
  expect(content).not.toMatch(/I work by rules|undefined|null|NaN|Which \w+ do you mean/)
  // The Studio cuts off what follows marks, ids and JSON.
  expect(cutAtStatusMarkers(stripActionJson(cleanToolText(content)))).toBe(content)
  // Follows each Studio link in the answer by turning its page address into an API address:
  // “/movies/m/scenes/s/storyboards/q” loses “/scenes/s”, “/production/” becomes
  // “/production-runs/”, and whatever follows a question mark is dropped.
  for (const [, path = ''] of content.matchAll(/\]\(\/studio(\/[^)]*)\)/g)) {
    const [address = ''] = path
      .replace(/\/scenes\/[^/]+(?=\/storyboards)/, '')
      .replace('/production/', '/production-runs/')
      .split('?')
    // The path stands on both sides so that a failure shows which link was broken.
    expect([path, (await ada('GET', address)).status]).toEqual([path, 200])
  }
})

// A list names the panels that are offered, by the first line of each picture's prompt and in
// order. A string is part of what Ravo answers when it offers nothing.
test.each<[string, string[] | string]>([
  ['Draw this panel', ['The edge of the page']],
  ['Draw it again', ['The edge of the page']],
  ['Draw all panels', ['November', 'December', 'The edge of the page', 'A loose sheet']],
  ['Draw the whole page', ['November', 'December', 'The edge of the page', 'A loose sheet']],
  ['Draw panels 1 and 2 on page 1', ['March', 'June']],
  ['Draw the second panel', ['December']],
  ['Draw the first page', ['March', 'June', 'October']],
  ['Draw the last panel on pages 1 to 2', ['A loose sheet']],
  ['Draw the next page', 'there is nothing yet'],
  ['Draw the missing pictures', 'No picture is missing here'],
  ['Draw panel 2 with rain', 'Write “with rain” into it first'],
  ['Draw panel 2 without Milo', 'Write “without Milo” into it first'],
  ['Draw the panel before', 'What shall I draw?'],
  ['Draw a comic page about a fox', ['a comic page about a fox']],
])('on the page of a comic, panels are drawn as the script tells them: %s', async (says, expected) => {
  // The Studio's line about what is open stands before the wish, and words such as “this” count
  // from it. On page 2 at panel 3, “this panel” is “The edge of the page”, and “the second panel”
  // is “December”, not “June” from page 1.
  const place = 'Current context: Milo Draws the Dark / Chapter 1 / Page 2 / Panel 3'
  const asked = { message: `${place}\n\n${says}`, universeId, ...pages.Comic }
  const { actions, message } = (await ada('POST', '/agent/chat', asked)).body as AgentChatResult
  const [offer] = (actions ?? []) as { data: { pending_generations: { prompt: string }[] } }[]
  const prompts = offer?.data.pending_generations.map(({ prompt }) => prompt.split('\n')[0])
  // Without an offer there are no prompts, and the text of the answer is compared instead. A row
  // that expects words therefore fails if pictures are offered after all.
  expect(prompts ?? message.content).toEqual(
    typeof expected === 'string' ? expect.stringContaining(expected) : expected,
  )
})

test.each([
  'Draw all panels',
  'Draw panel two',
  'Draw the missing pictures',
  'Draw every scene',
  'Draw one more',
  'Draw both of them',
  'Draw the first panel of Milo Draws the Dark',
])('where no page is open, nothing is sold for “%s”', async (message) => {
  // The page of a character gives no panels to count, so wishes for panels must not lead to an
  // offer. The list of actions has to be there and be empty.
  const { body } = await ada('POST', '/agent/chat', { message, universeId, ...pages.Character })
  expect(body.actions).toEqual([])
})

test('who is in a scene stands in its script', async () => {
  const asked = { message: 'Who is in this scene?', universeId, ...pages.Scene }
  const { message } = (await ada('POST', '/agent/chat', asked)).body as AgentChatResult
  // The part between the brackets and the colon is the link's address, whose ids differ from run
  // to run.
  expect(message.content).toMatch(/^In \[Ninety-nine\]\S+: \[Tove Aldern\]/)
})

test('a suggestion is understood in the language in which the panel offered it', async () => {
  const answers = await Promise.all(
    [
      'Describe how this character speaks',
      'Beschreib, wie diese Figur spricht',
      'このキャラクターの話し方を説明して',
    ].map(
      async (message) =>
        (await ada('POST', '/agent/chat', { message, universeId, ...pages.Character })).body.message.content,
    ),
  )
  // A set keeps equal texts once, so a size of one means that all three languages got the same
  // answer, word for word.
  expect(new Set(answers).size).toBe(1)
})
