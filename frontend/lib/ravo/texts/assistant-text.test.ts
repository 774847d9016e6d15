/*
 * Feeds short replies of the assistant to the functions that clean them, and to those that find
 * addresses, steps, warnings and records in them. Expected values are exact, so blanks and empty
 * lines count as much as words. The tests share only constant ids and a helper that builds steps,
 * and can run in any order.
 */
import { expect, test } from 'vitest'
import { parseJsonActions, stripActionJson } from './action-json'
import { cleanToolText, protectedStepIds, stripMediaFieldLines } from './clean-tool-text'
import { splitEntityReferences } from './entity-references'
import { findFailureNotices, removeFailureNotices } from './failure-notices'
import { collectActionMediaUrls, dedupeMediaUrls, findTextMediaUrls } from './media-addresses'
import { repairNumberedLists } from './numbered-lists'
import { cutAtStatusMarkers, parseStatusLineActions, stripCheckMarks } from './status-marks'
import { summarizeActions } from './summarize-actions'

const id = '4ae52784-af3c-45ad-b54d-2a870e300003'
/**
 * Has the same form as the other id, so only the list of kept ids saves it from removal.
 */
const operation = '15287ce7-fa28-489e-a1e8-02551be67613'

test('addresses of one picture count once, wherever they are named', () => {
  // Both addresses have the key /images/a.png: what stands before /images/, the query and the case
  // don't count. The first spelling is returned, and the number and the empty text are skipped.
  expect(dedupeMediaUrls(['/api/images/A.PNG', ' /images/a.png?v=2 ', 3, ''])).toEqual(['/api/images/A.PNG'])
  expect(findTextMediaUrls('See /images/a.png, or https://x.example/b.JPG?w=3|https://x.example/c')).toEqual([
    '/images/a.png',
    'https://x.example/b.JPG?w=3',
  ])
  const data = { url: '/images/a.png', urls: ['/images/b.png'] }
  const steps = [{ type: 'generate', entity: 'image', data, message: 'At /images/c.png' }]
  expect(collectActionMediaUrls(steps)).toEqual(['/images/a.png', '/images/b.png', '/images/c.png'])
  // Only an explicit false excludes a step. The one above has no success field and still counts.
  expect(collectActionMediaUrls([{ type: 'generate', entity: 'image', success: false, data }])).toEqual([])
})

// Addresses are set aside first, so the id within the path survives while the one in parentheses
// goes. Indented lines below a heading of ids go with it, but the next unindented line stays.
test.each([
  [`Saved /images/${id}.png (id=${id}).`, `Saved /images/${id}.png .`],
  [`Place ${id} is ready, page-${id} too.`, 'Place is ready, too.'],
  [`Order ${operation} waits.`, `Order ${operation} waits.`],
  ['Exact page/layer IDs:\n  a\n\tb\nThe page is ready.', 'The page is ready.'],
  [
    'IMPORTANT: Use ONLY these exact page_id and layer_id values: 1\nDone (page_id=1, layer_id=2).',
    'Done (, ).',
  ],
  ['Two panels (Image, has_image) stay.\n(no empty image placeholders)', 'Two panels stay.'],
])('of %j only what people read is left', (text, cleaned) => {
  const keep = protectedStepIds([{ data: { operation_id: operation } }, { data: null }])
  expect(cleanToolText(text, keep)).toBe(cleaned)
})

test('media fields and marks of success are taken out of prose', () => {
  expect(stripMediaFieldLines('Milo\n\nMedia: profile_image=/images/a.png\nMedia: none')).toBe(
    'Milo\nMedia: none',
  )
  expect(stripCheckMarks('✅ Done (✓).\n  ✔️ Saved')).toBe('Done ().\nSaved')
  expect(cutAtStatusMarkers("All is ready.\n\n✅ Created place 'A'")).toBe('All is ready.')
  expect(cutAtStatusMarkers('All is ready. Completed 3 action(s)')).toBe('All is ready.')
})

// A count within a line has to begin at 1, so 1920 is no item. In the fourth case 1 would fit, but
// the full stop before it rules it out. Indentation survives only below another item; after a
// plain line it is dropped.
test.each([
  ['Steps: 1. Do A 2. Do B', 'Steps:\n\n1. Do A\n\n2. Do B'],
  ['Two ways:\n1. First\n  2. Second', 'Two ways:\n\n1. First\n\n2. Second'],
  ['He left in 1920. The house stood empty.', 'He left in 1920. The house stood empty.'],
  ['See version 2. 1. First', 'See version 2. 1. First'],
  ['Done.Next', 'Done. Next'],
  ['See [her](/images/St.Mary.png).Next', 'See [her](/images/St.Mary.png). Next'],
  ['1. A\n   1. B\n   2. C\n2. D\n- E\n  1. F', '1. A\n\n   1. B\n\n   2. C\n\n2. D\n- E\n\n  1. F'],
  ['Steps:\n    1. A\n    2. B', 'Steps:\n\n1. A\n\n2. B'],
])('%j is written as %j', (text, repaired) => {
  expect(repairNumberedLists(text)).toBe(repaired)
})

test('steps are found in JSON and in the lines that report them', () => {
  // The brace in the prompt is quoted and must not end the object.
  const step = '{"action": {"type": "generate", "entity": "image", "arguments": {"prompt": "A }"}}}'
  const fenced = `Now:\n\`\`\`json\n${step}\n\`\`\``
  expect(parseJsonActions(fenced)).toEqual([
    { type: 'generate', entity: 'image', message: '', data: { prompt: 'A }' } },
  ])
  expect(stripActionJson(fenced)).toBe('Now:')
  expect(stripActionJson(`Before ${step} after`)).toBe('Before\n\nafter')
  expect(stripActionJson('Code:\n```\nlet a = {}\n```\nstays.')).toBe('Code:\n```\nlet a = {}\n```\nstays.')

  // The apostrophe in Milo's is followed by a letter, so it doesn't close the name.
  expect(parseStatusLineActions("✅ Updated scene script draft 'Milo's Act' (ID: 42)")).toEqual([
    {
      type: 'update',
      entity: 'scene_script_draft',
      id: '42',
      message: "Updated scene script draft 'Milo's Act' (ID: 42)",
      data: { id: '42', name: "Milo's Act" },
    },
  ])
})

test('a warning ends with its line or its object, whatever signs it holds', () => {
  // The inch mark stands outside all braces. If it opened a quotation, the scan would run past the
  // line break.
  const warned = '⚠️ Failed to draw the 5" frame of the lamp.\nThe rest is ready.'
  expect(findFailureNotices(warned)).toEqual(['⚠️ Failed to draw the 5" frame of the lamp.'])
  expect(removeFailureNotices(warned)).toBe('The rest is ready.')
  // Quotes do count within braces, so the brace after Busy is skipped and the last one ends the
  // warning.
  const object = '⚠️ Failed to generate image: {"error": "Busy }", "provider": "any one of them"}'
  expect(findFailureNotices(`${object} Try again.`)).toEqual([object])
})

const made = (type: string, name: string, data = {}) => ({
  type,
  entity: 'place',
  success: true,
  data: { name, ...data },
})

test('a summary names what was made, once', () => {
  expect(summarizeActions(['A', 'B', 'C', 'A'].map((name) => made('create', name)))).toBe(
    'Created A, B, and C.',
  )
  // The status is compared in lower case, so Queued counts as unfinished.
  expect(summarizeActions([made('update', 'A'), made('generate', 'B', { status: 'Queued' })])).toBe(
    'Updated A. Started image generation for B.',
  )
  expect(summarizeActions([{ type: 'create', entity: 'place', success: false }])).toBe('')
})

test('records are named where the text names them, the longest name first', () => {
  const records = [
    { id: 'a1', name: 'Anna' },
    { id: 'b2', name: 'Anna Lee' },
    { id: 'c3', name: 'ミロ' },
  ]
  const find = (_type: string, id: string) => records.find((record) => record.id === id)
  const [anna, lee, milo] = records
  // Anna Lee takes characters 0 to 8 first, so the shorter name is left with the place at 13.
  expect(
    splitEntityReferences('Anna Lee met Anna @entity:character:a1:f0 @entity:character:b2', find),
  ).toEqual([lee, ' met ', anna])
  // A kana letter may touch a name, so the one that follows doesn't prevent the match.
  expect(splitEntityReferences('ミロは来た。@entity:character:c3', find)).toEqual([milo, 'は来た。'])
  // The s keeps Anna from matching within Annas, so her record is added at the end. The id that
  // resolves to nothing is dropped.
  expect(splitEntityReferences('Annas Haus @entity:character:a1 @entity:place:dead', find)).toEqual([
    'Annas Haus',
    anna,
  ])
  expect(splitEntityReferences('Plain ', find)).toEqual(['Plain '])
})
