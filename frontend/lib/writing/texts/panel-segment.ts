import { parsePanelScript } from './panel-script'

/** How many panels a text stands for, also one that has none yet. */
export function estimatePanelCount(text: string): number {
  const numbers = [...text.matchAll(/# Panel (\d+):/g)].map(([, number]) => Number(number))
  if (numbers.length > 0) return Math.max(...numbers)
  const words = text.split(/\s+/).length
  const [, panels = 4] = panelsByWords.find(([least]) => words > least) ?? []
  return panels
}

const panelsByWords = [
  [1000, 16],
  [800, 14],
  [600, 12],
  [400, 10],
  [200, 8],
  [100, 6],
] as const

export interface PanelSegment {
  actualPanelNumber: number
  title: string
  segment: string
  totalPanels: number
}

/** The panel at a place, or as much of a text without panels as would make that one. */
export function getPanelSegment(text: string, index: number): PanelSegment {
  const panels = parsePanelScript(text)
  const totalPanels = panels.length || estimatePanelCount(text)
  const panel = panels[index]
  if (panel) {
    const { number, headerTitle, body } = panel
    return { actualPanelNumber: number, title: headerTitle, segment: body, totalPanels }
  }
  const cut = (part: number) => {
    const at = Math.round((text.length * part) / totalPanels)
    const toNextWord = text.slice(at).search(/(?<=\s)\S/)
    if (part === 0) return 0
    return toNextWord < 0 ? text.length : at + toNextWord
  }
  return {
    actualPanelNumber: index + 1,
    title: '',
    segment: text.slice(cut(index), cut(index + 1)).trim(),
    totalPanels,
  }
}

export const getPanelSegmentText = (text: string, index: number) => getPanelSegment(text, index).segment
