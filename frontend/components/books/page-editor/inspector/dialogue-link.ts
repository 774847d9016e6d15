import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { TextSettings } from '@/frontend/lib/records/page'
import { cutText } from '@/frontend/lib/values/truncate-text'
import type { DialogueLine, DialoguePanel } from '@/frontend/lib/writing/texts/dialogue-lines'

export const notLinked = 'none'

type LineLabel = (panel: string, line: DialogueLine, copy: StudioCopy) => string

export const shortLine: LineLabel = (panel, line, copy) => {
  const speaker = speakerOf(line, copy) ?? copy('Panel')
  return `${panel} · ${speaker}: ${cutText(line.text, 40)}`
}

export const quotedLine: LineLabel = (panel, line, copy) => {
  const speaker = speakerOf(line, copy)
  const words = line.text.length > 40 ? `${cutText(line.text, 40)}…` : line.text
  return `${panel} — ${speaker ? `${speaker}: ` : ''}“${words}”`
}

/** Nobody speaks where a panel only shows something. */
function speakerOf(line: DialogueLine, copy: StudioCopy): string | undefined {
  if (line.kind === 'speech') return line.character
  return line.kind === 'caption' ? copy('Caption') : undefined
}

export const hasDialogue = (panels: readonly DialoguePanel[]): boolean =>
  panels.some(({ dialogues }) => dialogues.length > 0)

/** Every line of the script that a text can show, by its panel and its place there. */
export function dialogueOptions(panels: readonly DialoguePanel[], labelOf: LineLabel, copy: StudioCopy) {
  const lines = panels.flatMap(({ number, dialogues }, panelIndex) =>
    dialogues.map((line, index) => ({
      value: linkValue(panelIndex, index),
      label: labelOf(copy('Panel {0}', number), line, copy),
    })),
  )
  return [{ value: notLinked, label: copy('Not linked') }, ...lines]
}

const linkValue = (panelIndex: number, index: number) => `${panelIndex}:${index}`

export const linkOf = ({ sourcePanelIndex: panel, sourceDialogueIndex: line }: TextSettings): string =>
  typeof panel === 'number' && typeof line === 'number' ? linkValue(panel, line) : notLinked

/** What a text takes over from the line that somebody has chosen for it. Unlinked, it keeps its words. */
export function linkedText(
  value: string,
  panels: readonly DialoguePanel[],
  scriptRevisionId: string | undefined,
): TextSettings {
  const [panelIndex = -1, index = -1] = value.split(':').map(Number)
  const line = panels[panelIndex]?.dialogues[index]
  // Left out, they would be missing from what is stored, and the link could come back.
  if (!line) return { sourcePanelIndex: null, sourceDialogueIndex: null, sourceScriptRevisionId: null }
  return {
    text: line.kind === 'speech' ? `${line.character}:\n${line.text}` : line.text,
    sourcePanelIndex: panelIndex,
    sourceDialogueIndex: index,
    sourceScriptRevisionId: scriptRevisionId ?? null,
  }
}
