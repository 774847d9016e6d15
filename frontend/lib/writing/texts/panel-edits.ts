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

/** As a script is written, a blank line stands before each panel. */
const withBlankLines = (text: string) => text.replace(headerInText, '\n\n')

/** Changes a panel's text. A header that is typed or pasted there begins another panel, and the caret moves along. */
export function typeInPanel(script: EditedScript, index: number, text: string) {
  const before = script.panels[index]?.body ?? ''
  const added = parsePanelScript(text).length
  if (added === 0) return { script: changePanel(script, index, { body: text }), added }
  const body = withBlankLines(text)
  const upTo = script.panels.slice(0, index + 1)
  const typedIn = { ...upTo.pop(), headerTitle: '', body: body.slice(0, endOfChange(before, body)) }
  return {
    script: changePanel(script, index, { body }),
    added,
    caret: placeAtEnd(serializePanelScript([...upTo, typedIn])),
  }
}

/** Changes the note, or a text without panels. A header that is typed or pasted there begins the first panel. */
export function typeInNote(script: EditedScript, text: string) {
  const added = parsePanelScript(text).length
  if (added === 0) return { script: { ...script, note: text }, added }
  const note = withBlankLines(text)
  return {
    script: { ...script, note },
    added,
    caret: placeAtEnd(note.slice(0, endOfChange(script.note, note))),
  }
}

/** Where the new part of a text ends. */
function endOfChange(before: string, after: string): number {
  let same = 0
  while (same < before.length && before.at(-1 - same) === after.at(-1 - same)) same++
  return after.length - same
}

/** Where the last letter of a script stands. Before the first panel, that is the beginning of its title. */
function placeAtEnd(text: string): ScriptPlace {
  const panels = parsePanelScript(text, { preserveWhitespace: true })
  const last = panels.at(-1)
  if (!last) return { panel: 0, field: 'title', offset: 0 }
  const { headerTitle, body } = last
  const isInHeader = body === '' && !text.endsWith('\n')
  return {
    panel: panels.length - 1,
    field: isInHeader ? 'title' : 'body',
    offset: (isInHeader ? headerTitle : body).length,
  }
}
