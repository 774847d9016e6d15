import { createHash } from 'node:crypto'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { scriptVersionIds } from '@/cloud/writing/scripts'
import type {
  NarrativeAnchor,
  NarrativeAnchorSet,
  ScriptBlock,
} from '@/frontend/lib/films/shots/shot-details'
import { type PanelScriptPanel, parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'

/** A panel of a scene's script with the lines that a shot can be tied to. */
export interface Passage extends PanelScriptPanel {
  blocks: ScriptBlock[]
}

/** A text without panels is one passage as a whole. */
export function passagesOf(text: string): Passage[] {
  const written = parsePanelScript(text)
  const whole = { number: 1, headerTitle: '', body: text.trim() }
  const panels: PanelScriptPanel[] = written.length > 0 || !whole.body ? written : [whole]

  const timesSeen = new Map<string, number>()
  let position = 0
  const blockOf = (content: string): ScriptBlock => {
    const times = (timesSeen.get(content) ?? 0) + 1
    timesSeen.set(content, times)
    return { block_id: blockId(content, times), position: position++, type: 'action', content }
  }
  return panels.map((panel) => ({ ...panel, blocks: linesOf(panel.body || panel.headerTitle).map(blockOf) }))
}

/** From the text itself, so that a line keeps its id in later versions of the script. */
function blockId(content: string, times: number): string {
  return createHash('sha256').update(`${times} ${content}`).digest('hex').slice(0, 16)
}

const linesOf = (text: string) =>
  text
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean)

/** Each line begins and ends somewhere, and each titled panel is a moment of its own. */
export function anchorsOf(passages: readonly Passage[]): NarrativeAnchorSet {
  const anchors = passages.flatMap(({ headerTitle, blocks }): NarrativeAnchor[] => [
    ...blocks.slice(0, headerTitle ? 1 : 0).map(({ block_id }) => ({
      id: `${block_id}-moment`,
      kind: 'moment' as const,
      block_id,
      name: headerTitle,
    })),
    ...blocks.flatMap(({ block_id }) => [
      { id: `${block_id}-start`, kind: 'block_start' as const, block_id },
      { id: `${block_id}-end`, kind: 'block_end' as const, block_id },
    ]),
  ])
  return { blocks: passages.flatMap(({ blocks }) => blocks), anchors }
}

/** The approved version, which shots are judged against. */
export function approvedScript(scene: StoredRecord, store: Store): StoredRecord | undefined {
  const id = scriptVersionIds(scene, store).script_approved_revision_id
  return typeof id === 'string' ? store.find('scriptRevision', id) : undefined
}

/** What shots are made from: the approved version, else whatever is written of the scene. */
export function scriptForShots(scene: StoredRecord, store: Store): { text: string; version?: StoredRecord } {
  const { script_current_revision_id: newest } = scriptVersionIds(scene, store)
  const version =
    approvedScript(scene, store) ??
    (typeof newest === 'string' ? store.find('scriptRevision', newest) : undefined)
  const source = version ?? store.children('scriptDraft', scene).at(0) ?? scene
  return { text: source.fields.content as string, version }
}
