import { parsePanelScript } from './panel-script'
import { withoutEmphasis } from './without-emphasis'

/** What is said or told in a panel, as a page prints it; of one where nobody speaks, what it shows. */
export type DialogueLine =
  | { kind: 'speech'; character: string; text: string }
  | { kind: 'caption'; text: string }
  | { kind: 'panel'; text: string }

export interface DialoguePanel {
  /** As written in its header. */
  number: number
  dialogues: DialogueLine[]
}

/** "**JOSÉ (off):** Wait!" A name is written in any script, with the colon of that script. */
const labelled = /^\*\*(\p{L}[\p{L}\p{M}\p{N}_\s.,'’()（）・-]{0,60})[:：]\*\*\s*(.*)$/u

/**
 * "JOSÉ: Wait!", as most people write it. In capitals, since anything else may stand before a colon. Japanese has none, so
 * what tells of the camera there is known by its words.
 */
const inCapitals =
  /^(?=.*\p{L})(?![^:：]*(?:ショット|アングル|アップ|越し)[:：])([^\p{Ll}*:：(（]{2,40}(?:[(（][^)）]*[)）])?)\s*[:：]\s*(\S.*)$/u

const NON_DIALOGUE_LABELS: ReadonlySet<string> = new Set([
  'art',
  'sfx',
  'fx',
  'sound',
  'stage direction',
  'action',
])
const CAPTION_LABELS: ReadonlySet<string> = new Set(['caption', 'captions', 'narration', 'narrator'])

/** What the panels of a script say, panel by panel. */
export function buildDialoguePanels(script: string): DialoguePanel[] {
  return parsePanelScript(script).map(({ number, headerTitle, body }, index) => {
    const spoken = parseDialogueLines(body)
    const shown = withoutEmphasis(body.trim() || headerTitle.trim())
    const dialogues = spoken.length > 0 || !shown ? spoken : [{ kind: 'panel' as const, text: shown }]
    return { number: number || index + 1, dialogues }
  })
}

/** Writes names in capitals as labels, unless the panel has labels already. */
export function labelSpeakers(body: string): string {
  const lines = body.split('\n').map((line) => line.trim())
  if (lines.some((line) => labelled.test(line))) return body
  return lines.map((line) => line.replace(inCapitals, '**$1:** $2')).join('\n')
}

export function parseDialogueLines(body: string): DialogueLine[] {
  const lines = labelSpeakers(body)
    .split('\n')
    .map((line) => line.trim())
  return lines.flatMap((line, index): DialogueLine[] => {
    const [, label, said] = labelled.exec(line) ?? []
    if (!label) return []
    const kind = label.trim().toLowerCase()
    const text = withoutEmphasis(said?.trim() || paragraphAt(lines, index + 1))
    if (!text || NON_DIALOGUE_LABELS.has(kind)) return []
    if (CAPTION_LABELS.has(kind)) return [{ kind: 'caption', text }]
    const [name = ''] = label.split(/[,(（]/)
    return [{ kind: 'speech', character: name.trim(), text }]
  })
}

/** The words below a name that stands alone, up to a blank line or whoever speaks next. */
function paragraphAt(lines: readonly string[], start: number): string {
  const below = lines.slice(start)
  const end = below.findIndex((line) => !line || labelled.test(line))
  return below.slice(0, end < 0 ? undefined : end).join(' ')
}
