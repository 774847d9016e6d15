/*
 * Follows a history from its rows to the finished PDF, and checks how it is read page by page. The
 * first tests compare the cells and the header with exact strings. The font test draws a real
 * document and reads the letters back from it, and the last one answers `fetch` with pages that
 * overlap.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { jsPDF } from 'jspdf'
import { autoTable } from 'jspdf-autotable'
import { expect, test, vi } from 'vitest'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'
import { drawHistoryPdf } from './draw-history-pdf'
import { historyPdfCells, historyPdfHeader } from './history-pdf-texts'
import { historyRows } from './history-rows'
import { readWholeHistory } from './read-whole-history'

/**
 * Built from local time parts, so it is printed as 06:45 PM in whatever time zone the tests run.
 * Months count from 0, which makes 2 March.
 */
const created_at = new Date(2026, 2, 5, 18, 45).toISOString()
const generation = (fields: Partial<AiGeneration>): AiGeneration => ({
  id: 'g',
  operation: 'image_generation',
  status: 'completed',
  model: 'google/nano-banana-3/edit',
  created_at,
  ...fields,
})
/**
 * The empty `payment_id` makes the receipt fall back on the id "p".
 */
const purchase = {
  id: 'p',
  amount: 25,
  credits_granted: 25,
  payment_provider: 'stripe',
  payment_id: '',
  status: 'completed',
  created_at,
}
const all = { timeFilter: 'all', typeFilter: '', statusFilter: '' } as const

test.each([
  [0.004, '-0.40¢'],
  [0.25, '-$0.250'],
  [0, '-$0.00'],
  [undefined, '-$0.00'],
])('a generation that cost %s dollars stands there with %s', (cost, text) => {
  // 500 letters are well over the limit, so the expected cell ends after 140.
  const [row] = historyRows([generation({ cost, prompt: 'x'.repeat(500) })], [])
  expect(row && historyPdfCells(row)).toEqual([
    'Mar 5, 2026, 06:45 PM',
    'Image Generation',
    'nano-banana-3/edit',
    'completed',
    text,
    'x'.repeat(140),
  ])
})

test('a receipt names its provider and a reference, and the header sums up', () => {
  const rows = historyRows([generation({ cost: 1.5 }), generation({ cost: 0.25 })], [purchase])
  // The purchase stands third, after the two generations of the same moment; `slice(1)` leaves out
  // the date.
  expect(rows.map(historyPdfCells)[2]?.slice(1)).toEqual([
    'Credit Purchase',
    'STRIPE',
    'completed',
    '+$25.00',
    'p',
  ])
  const filters = { ...all, timeFilter: 'day', typeFilter: 'image_generation' } as const
  // Without an email the line for the account is left out altogether.
  expect(historyPdfHeader({ rows, filters, email: undefined, now: new Date(created_at) })).toEqual([
    'Generated: Mar 5, 2026, 06:45 PM',
    'Period: Day  ·  Type: Image Generation  ·  Status: All statuses',
    'Rows: 3   Spend: $1.750   Purchased: $25.00',
  ])
})

test('letters beyond Western Europe are printed as they are', () => {
  // Not compressed, unlike the real export, so that the output can be searched as text.
  const pdf = new jsPDF({ unit: 'pt', format: 'letter' })
  const path = '@expo-google-fonts/m-plus-rounded-1c/400Regular/MPLUSRounded1c_400Regular.ttf'
  // Latin-1 gives one character for each byte, the binary string in which jsPDF takes a font.
  const font = readFileSync(createRequire(import.meta.url).resolve(path), 'latin1')
  pdf.addFileToVFS('rounded.ttf', font)
  pdf.addFont('rounded.ttf', 'Rounded', 'normal')
  const rows = historyRows([generation({ prompt: 'Łódź' }), generation({ prompt: '夕焼けの街' })], [])
  drawHistoryPdf(pdf, autoTable, { header: [], rows, otherFont: 'Rounded' })
  // Matches the lines of the font's table that pair a glyph with its Unicode value, both as four
  // hex digits. The second is turned back into a letter.
  const letters = [...pdf.output().matchAll(/^<\w{4}><(\w{4})>$/gm)].map(([, code]) =>
    String.fromCodePoint(Number.parseInt(code ?? '', 16)),
  )
  expect(letters).toEqual(expect.arrayContaining('Łódź夕焼けの街'.split('')))
})

test('what moves to the next page while the history is read counts once', async () => {
  // "b" and "a" each come twice, as if a new entry had pushed them onto the next page between two
  // requests.
  const pages = [['c', 'b'], ['b', 'a'], ['a']]
  const service = vi.fn<(address: string) => Promise<Response>>(async (address) => {
    // Pages count from 1 in the address. The host is only there because `URL` can't parse a
    // relative address alone.
    const page = Number(new URL(address, 'http://studio.test').searchParams.get('page'))
    const generations = pages[page - 1]?.map((id) => generation({ id }))
    return Response.json({ generations, totalPages: pages.length })
  })
  vi.stubGlobal('fetch', service)
  const found = await readWholeHistory({ ...all, statusFilter: 'completed' })
  expect(found.map(({ id }) => id)).toEqual(['c', 'b', 'a'])
  // The last request is for page 3, so reading stops at `totalPages`. The status filter travels
  // under the name `status`.
  expect(service.mock.lastCall?.[0]).toMatch(/\?page=3&pageSize=100&timeFilter=all&status=completed&/)
})
