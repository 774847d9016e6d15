/** One panel of a script: a beat of a scene, or a picture of a comic. */
export interface PanelScriptPanel {
  /** As written in its header, whatever its place. */
  number: number
  headerTitle: string
  body: string
  durationSeconds?: number
}

const header = /^[ \t]{0,3}#{1,3}[ \t]*Panel[ \t]+(\d+):?[ \t]*([^\n]*)/gim
const durationLine =
  /^(?:[ \t]*\r?\n)*[ \t]*Duration:[ \t]*(\d+(?:\.\d+)?)[ \t]*(?:s|sec(?:ond)?s?)[ \t]*(?:\r?\n|$)/i
const usualSeconds = 5
const longestSeconds = 600

interface ParseOptions {
  /** For editors: titles and texts stay as they were typed, so that they can be written back. */
  preserveWhitespace?: boolean
}

/** The panels of a text, in their order. What stands before the first one belongs to none. */
export function parsePanelScript(text: string, { preserveWhitespace = false }: ParseOptions = {}) {
  const headers = [...text.matchAll(header)]
  return headers.map((match, index): PanelScriptPanel => {
    const [line, number, title = ''] = match
    const next = headers[index + 1]?.index
    const raw = text.slice(match.index + line.length, next)
    const panel = preserveWhitespace
      ? { headerTitle: title, body: withoutSeparators(raw, next === undefined) }
      : withOwnBody(title.trim(), raw.trim())
    return { number: Number(number), ...withDuration(panel) }
  })
}

/** The line break after the header, and the blank line before the next one. */
function withoutSeparators(raw: string, isLast: boolean): string {
  const body = raw.replace(/^\r?\n/, '')
  return isLast ? body : body.replace(/\n\n$/, '')
}

/** A title may have lost the line break before its panel's text: "Opening shotThe hero walks in". */
function withOwnBody(headerTitle: string, body: string) {
  if (body) return { headerTitle, body }
  // Names are written so, too: McKay, MacLeod, iPhone.
  const breaks = [...headerTitle.matchAll(/(?<!\p{L})\p{L}{2,}[a-z](?=[A-Z]\S{0,99}\s)/gu)]
  const last = breaks.filter(([word]) => word !== 'Mac').at(-1)
  if (!last) return { headerTitle, body }
  const end = last.index + last[0].length
  return { headerTitle: headerTitle.slice(0, end), body: headerTitle.slice(end) }
}

function withDuration(panel: Pick<PanelScriptPanel, 'headerTitle' | 'body'>) {
  const [line = '', digits] = durationLine.exec(panel.body) ?? []
  const durationSeconds = Number(digits)
  if (!isPanelDuration(durationSeconds)) return panel
  return { ...panel, body: panel.body.slice(line.length), durationSeconds }
}

export function getPanelDuration({ durationSeconds }: Pick<PanelScriptPanel, 'durationSeconds'>): number {
  return isPanelDuration(durationSeconds) ? durationSeconds : usualSeconds
}

export function isPanelDuration(seconds: number | undefined): seconds is number {
  return seconds !== undefined && seconds > 0 && seconds <= longestSeconds
}

/** Writes the panels one after the other, numbered by their place. */
export function serializePanelScript(panels: readonly Omit<PanelScriptPanel, 'number'>[]): string {
  const written = panels.map(({ headerTitle, body, durationSeconds }, index) =>
    [
      `# Panel ${index + 1}:${headerTitle && ` ${headerTitle}`}`,
      ...(durationSeconds === undefined ? [] : [`Duration: ${getPanelDuration({ durationSeconds })}s`]),
      ...(body ? [body] : []),
    ].join('\n'),
  )
  return written.join('\n\n')
}

/** The script with other panels. The note before them stays. */
export const withPanels = (script: string, panels: readonly Omit<PanelScriptPanel, 'number'>[]): string =>
  [panelScriptPreamble(script).trim(), serializePanelScript(panels)].filter(Boolean).join('\n\n')

export function formatPanelHeader(number: number, title: string): string {
  return `# Panel ${number}: ${title}`.trim()
}

/** The scene's note: what stands before the first panel. */
export function panelScriptPreamble(text: string): string {
  const first = text.matchAll(header).next().value
  return first ? text.slice(0, first.index) : text
}
