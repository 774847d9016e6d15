import type { jsPDF } from 'jspdf'
import type { autoTable as drawTable } from 'jspdf-autotable'
import { historyPdfCells, historyPdfColumns } from './history-pdf-texts'
import type { GenerationHistoryRow } from './history-rows'

interface HistoryPdf {
  /** Lines above the table. */
  header: string[]
  rows: readonly GenerationHistoryRow[]
  /** The name under which the document knows a font for what its own can't write. */
  otherFont: string | undefined
}

const amountColumn = 4
const widths = [92, 80, 100, 60, 60]
const lineHeight = 14

/** Draws a history on pages of US Letter, in points. */
export function drawHistoryPdf(
  pdf: jsPDF,
  autoTable: typeof drawTable,
  { header, rows, otherFont }: HistoryPdf,
): void {
  const fontOf = (text: string) => (otherFont && needsOtherFont(text) ? otherFont : 'helvetica')

  pdf.setFont('helvetica', 'bold').setFontSize(18)
  pdf.text('Tembrel — AI Generations & Receipts', 40, 48)
  pdf.setFontSize(10).setTextColor(90)
  for (const [index, line] of header.entries()) {
    pdf.setFont(fontOf(line), 'normal')
    pdf.text(line, 40, 68 + lineHeight * index)
  }
  pdf.setTextColor(0)

  autoTable(pdf, {
    startY: 68 + lineHeight * header.length + 10,
    head: [historyPdfColumns],
    body: rows.map(historyPdfCells),
    styles: { fontSize: 9, cellPadding: 6, overflow: 'linebreak' },
    headStyles: { fillColor: [234, 88, 12], textColor: 255, fontStyle: 'bold' },
    alternateRowStyles: { fillColor: [250, 250, 250] },
    columnStyles: Object.fromEntries(widths.map((cellWidth, column) => [column, { cellWidth }])),
    didParseCell({ section, row, column, cell }) {
      if (column.index === amountColumn) cell.styles.halign = 'right'
      if (section !== 'body') return
      cell.styles.font = fontOf(cell.text.join(''))
      if (rows[row.index]?.kind !== 'purchase') return
      cell.styles.textColor = [22, 101, 52]
      if (column.index === amountColumn) cell.styles.fontStyle = 'bold'
    },
  })
}

/** A PDF's built-in fonts hold the letters of Western Europe only, and print any other as a wrong one. */
export function needsOtherFont(text: string): boolean {
  return /[^\s\x20-\x7e\xa0-\xff€‚ƒ„…†‡ˆ‰Š‹ŒŽ‘’“”•–—˜™š›œžŸ]/.test(text)
}
