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
/** A title that lost the line break before its panel's text: "Opening shotThe hero walks in". */
const joinedTitle = /^(.*[a-z])([A-Z].*)$/

const usualSeconds = 5
const longestSeconds = 600

/** The panels of a text, in their order. What stands before the first one belongs to none. */
export function parsePanelScript(text: string): PanelScriptPanel[] {
  const headers = [...text.matchAll(header)]
  return headers.map((match, index) => {
    const [line, number, title = ''] = match
    const body = text.slice(match.index + line.length, headers[index + 1]?.index).trim()
    return { number: Number(number), ...withDuration(withOwnBody(title.trim(), body)) }
  })
}

function withOwnBody(headerTitle: string, body: string) {
  const [, title = '', ownBody = ''] = (!body && joinedTitle.exec(headerTitle)) || []
  return title ? { headerTitle: title.trim(), body: ownBody.trim() } : { headerTitle, body }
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

function isPanelDuration(seconds: number | undefined): seconds is number {
  return seconds !== undefined && seconds > 0 && seconds <= longestSeconds
}
