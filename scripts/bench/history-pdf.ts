/*
 * Draws a history of 5,000 made-up generations into a PDF in this process and prints the time and
 * the size. The time is printed beside the expected one and isn't checked against a limit.
 */
import { jsPDF } from 'jspdf'
import { autoTable } from 'jspdf-autotable'
import { drawHistoryPdf } from '@/frontend/lib/library/generation-history/draw-history-pdf'
import { historyRows } from '@/frontend/lib/library/generation-history/history-rows'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'

const prompt =
  'A woman in a sea-green coat and a mustard scarf on a street of plaster houses and iron lamps, low evening sun, long blue shadows, and a cat'

/** How long the PDF of 5,000 generations takes: about 3 s, in which the page stands still. */
export async function historyPdf(): Promise<void> {
  // The records lie a minute apart. `Date.UTC` carries minutes over into hours and days, so index
  // 1500 becomes 01:00 on 2 January.
  const generations = Array.from({ length: 5000 }, (_, index): AiGeneration => ({
    id: String(index),
    operation: 'image_generation',
    status: 'completed',
    model: 'google/nano-banana-3/edit',
    prompt,
    cost: 0.04,
    created_at: new Date(Date.UTC(2026, 0, 1, 0, index)).toISOString(),
  }))
  const begin = performance.now()
  const pdf = new jsPDF({ unit: 'pt', format: 'letter', compress: true })
  drawHistoryPdf(pdf, autoTable, { header: [], rows: historyRows(generations, []), otherFont: undefined })
  // Writing out the document is part of what a person waits for, so it happens before the clock is
  // read.
  const { byteLength } = pdf.output('arraybuffer')
  const seconds = ((performance.now() - begin) / 1000).toFixed(1)
  console.log(`PDF of 5,000 generations: ${seconds} s (about 3), ${Math.round(byteLength / 1024)} kB`)
}
