import { exchange } from '@/frontend/lib/api/exchange'
import { drawHistoryPdf, needsOtherFont } from './draw-history-pdf'
import { historyPdfCells, historyPdfHeader } from './history-pdf-texts'
import type { GenerationHistoryRow, HistoryFilters } from './history-rows'

interface HistoryExport {
  /** In the order in which they are printed. */
  rows: readonly GenerationHistoryRow[]
  filters: HistoryFilters
  user: { email?: string | null } | undefined
}

/** Saves a history as a PDF, with its purchases as receipts. */
export async function exportGenerationsPdf({ rows, filters, user }: HistoryExport): Promise<void> {
  const [{ jsPDF }, { autoTable }] = await Promise.all([import('jspdf'), import('jspdf-autotable')])
  const now = new Date()
  const pdf = new jsPDF({ unit: 'pt', format: 'letter', compress: true })
  const header = historyPdfHeader({ rows, filters, email: user?.email || undefined, now })

  const isForeign = [header, ...rows.map(historyPdfCells)].flat().some(needsOtherFont)
  const otherFont = isForeign ? 'Rounded' : undefined
  if (otherFont) {
    // Only the letters in use end up in the document.
    pdf.addFileToVFS('rounded.ttf', await readRoundedFont())
    pdf.addFont('rounded.ttf', otherFont, 'normal')
  }
  drawHistoryPdf(pdf, autoTable, { header, rows, otherFont })
  await pdf.save(`tembrel-ai-generations-${now.toISOString().slice(0, 10)}.pdf`, { returnPromise: true })
}

/** Writes Japanese, Greek, Cyrillic and the languages between them. */
async function readRoundedFont() {
  const { default: address } =
    await import('@expo-google-fonts/m-plus-rounded-1c/400Regular/MPLUSRounded1c_400Regular.ttf')
  const answer = await exchange(address)
  if (!answer.ok) throw new Error('The font for this history could not be loaded.')
  const bytes = new Uint8Array(await answer.arrayBuffer())
  let text = ''
  // As one call it would take more arguments than a function may have.
  for (let start = 0; start < bytes.length; start += 0x8000) {
    text += String.fromCharCode(...bytes.subarray(start, start + 0x8000))
  }
  return text
}
