import {
  panelScriptPreamble,
  type PanelScriptPanel,
  parsePanelScript,
  serializePanelScript,
} from './panel-script'

export type EditedPanel = Omit<PanelScriptPanel, 'number'>

/** A script as its editor shows it. */
export interface EditedScript {
  /** What stands before the first panel. */
  note: string
  panels: readonly EditedPanel[]
}

/** A text without any panel is shown as one. */
export function readEditedScript(text: string): EditedScript {
  const panels = parsePanelScript(text, { preserveWhitespace: true })
  if (panels.length === 0) return { note: '', panels: text.trim() ? [{ headerTitle: '', body: text }] : [] }
  return {
    // The blank line between the note and the first panel belongs to neither.
    note: panelScriptPreamble(text).replace(/(\r?\n){1,2}$/, ''),
    panels: panels.map(({ number: _number, ...panel }, index) =>
      // What remains of an empty panel is the blank line that follows it.
      panel.body === '\n' && index < panels.length - 1 ? { ...panel, body: '' } : panel,
    ),
  }
}

export function writeEditedScript({ note, panels }: EditedScript): string {
  return [note.trim() && note, serializePanelScript(panels)].filter(Boolean).join('\n\n')
}

export function changePanel(script: EditedScript, index: number, change: Partial<EditedPanel>): EditedScript {
  return {
    ...script,
    panels: script.panels.map((panel, place) => (place === index ? { ...panel, ...change } : panel)),
  }
}

export function removePanel(script: EditedScript, index: number): EditedScript {
  return { ...script, panels: script.panels.toSpliced(index, 1) }
}

export interface ScriptPlace {
  panel: number
  field: 'title' | 'body'
  offset: number
}

const headerInText = /(?<!\n)\n(?=[ \t]{0,3}#{1,3}[ \t]*Panel[ \t]+\d)/gi

/** Changes a panel's text. A header that is typed or pasted there begins another panel, and the caret moves along. */
export function typeInPanel(script: EditedScript, index: number, text: string) {
  const before = script.panels[index]?.body ?? ''
  const added = parsePanelScript(text).length
  if (added === 0) return { script: changePanel(script, index, { body: text }), added }
  // As a script is written, a blank line stands before each panel.
  const body = text.replace(headerInText, '\n\n')
  const next = changePanel(script, index, { body })
  return { script: next, added, caret: placeInScript(next, index, endOfChange(before, body)) }
}

/** Where the new part of a text ends. */
function endOfChange(before: string, after: string): number {
  let same = 0
  while (same < before.length && before.at(-1 - same) === after.at(-1 - same)) same++
  return after.length - same
}

function placeInScript(script: EditedScript, index: number, offset: number): ScriptPlace {
  const upTo = script.panels.slice(0, index + 1)
  const typedIn = { ...upTo.pop(), headerTitle: '' }
  const text = serializePanelScript([...upTo, { ...typedIn, body: (typedIn.body ?? '').slice(0, offset) }])
  const panels = parsePanelScript(text, { preserveWhitespace: true })
  const { headerTitle = '', body = '' } = panels.at(-1) ?? {}
  const isInHeader = body === '' && !text.endsWith('\n')
  return {
    panel: panels.length - 1,
    field: isInHeader ? 'title' : 'body',
    offset: (isInHeader ? headerTitle : body).length,
  }
}
