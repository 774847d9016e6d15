import {
  formatPanelHeader,
  panelScriptPreamble,
  parsePanelScript,
  serializePanelScript,
} from './panel-script'

const fencedWhole = /^```(?:markdown|md|text)?\s*\n([\s\S]*)\n```$/i
const writtenHeader = /^\s{0,3}(?:#{1,3}\s*)?Panel\s+(\d+)\s*[:–—-]\s*(.*)$/i
const anyHeader = /^[ \t]{0,3}#{1,3}[ \t]*Panel[ \t]+\d+:?/i
const emptyHeader = /^([ \t]{0,3}#{1,3}[ \t]*Panel[ \t]+\d+[ \t]*:?)[ \t]*$/i
const durationLine = /^Duration:\s*\d+(?:\.\d+)?\s*(?:s|sec(?:ond)?s?)$/i

/** Brings a text of the assistant, or a pasted one, into the form of a panel script. */
export function normalizePanelScript(text: string): string {
  const trimmed = text.trim()
  const content = fencedWhole.exec(trimmed)?.[1] ?? trimmed
  const script = content.split(/\r?\n/).map(withCanonicalHeader).join('\n')
  const panels = parsePanelScript(script)
  if (panels.length === 0) return fillEmptyPanelTitles(`# Panel 1:\n${content}`)
  const written = serializePanelScript(
    panels.map((panel) => ({ ...panel, headerTitle: panel.headerTitle.trim(), body: panel.body.trim() })),
  )
  return fillEmptyPanelTitles([panelScriptPreamble(script).trim(), written].filter(Boolean).join('\n\n'))
}

/** "Panel 3 — **The chase**" is meant as a header, too. */
function withCanonicalHeader(line: string): string {
  const [, number, title = ''] = writtenHeader.exec(line) ?? []
  return number ? formatPanelHeader(Number(number), title.trim().replace(/^\*\*(.*)\*\*$/, '$1')) : line
}

/** Gives panels without a title a short one, taken from their first line. */
export function fillEmptyPanelTitles(text: string): string {
  const lines = text.split('\n')
  const filled = lines.map((line, index) => {
    const [, header] = emptyHeader.exec(line.replace(/\r$/, '')) ?? []
    const title = header && panelTitleFromAction(firstAction(lines.slice(index + 1)))
    if (!title) return line
    return `${header.trimEnd().replace(/:?$/, ':')} ${title}${line.endsWith('\r') ? '\r' : ''}`
  })
  return filled.join('\n')
}

function firstAction(lines: string[]): string {
  for (const line of lines.map((next) => next.trim())) {
    if (anyHeader.test(line)) return ''
    if (line && line !== '---' && !durationLine.test(line)) return line
  }
  return ''
}

/** Words that lead to more, which a title no longer tells. */
const leadingWords = 'a an the of in on to for with and or at from by'.split(' ')
const longestTitle = 11
/** The full stop of a person's title ends no clause. */
const clause = /^(?:(?<=\b(?:Mr|Mrs|Ms|Dr|St))\.|[^,.;!?])*/

export function panelTitleFromAction(line: string): string {
  const action = line
    .trim()
    .replace(/^[-*•\s]+/, '')
    .replace(/^Action:[*\s]*/i, '')
  if (action.startsWith('#')) return ''
  const words = (clause.exec(action)?.[0] ?? '').trim().split(/\s+/)
  const kept = words.slice(0, longestTitle)
  if (words.length > longestTitle) {
    while (kept.length > 1 && leadingWords.includes(kept.at(-1)?.toLowerCase() ?? '')) kept.pop()
  }
  return kept.join(' ').replace(/[\s:—–*"'“”]+$/, '')
}
