import { notFound } from '@/cloud/records/refusal'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import { expectSeen } from '@/cloud/requests/expect-seen'
import { type Call, shownRecord } from '@/cloud/requests/family'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { PanelScriptPanel } from '@/frontend/lib/writing/texts/panel-script'
import { type Passage, passagesOf, scriptForShots } from '../scenes/scene-script'
import { shownReferences } from './shot-references'

/** What a shot starts with. */
export const shotDefaults: Partial<Shot> = {
  label: '',
  notes: '',
  favorite: false,
  /** In seconds. */
  duration: 3,
  continuity_mode: 'independent',
  objectives: [],
  performance_intents: [],
  normalized_directing_fields: [],
  coverage: [],
  semantic_version: 1,
}

/** The records of the same kind and parent, in their order; the record too, unless it was removed. */
export function siblingsOf(record: StoredRecord, store: Store): StoredRecord[] {
  return store.children(record.kind, { id: record.parentId ?? '' })
}

export const versionOf = (shot: StoredRecord) => shot.fields.semantic_version as number

/** Changes what is wanted of a shot, which makes a new version of it. */
export function directShot(store: Store, shot: StoredRecord, changes: Fields): StoredRecord {
  return store.change(shot, { ...changes, semantic_version: versionOf(shot) + 1 })
}

/** For what is changed in ways of its own. */
export function expectSeenShot(call: Call): void {
  expectSeen(call, () => shownShot(call.store.find('shot', call.record.id) ?? call.record, call.store))
}

/** Gives shots the places in which they stand here, without gaps. */
export function arrangeShots(store: Store, shots: readonly StoredRecord[]): void {
  for (const [place, shot] of shots.entries()) {
    if (shot.position !== place) store.change(shot, {}, place)
  }
}

export function shownStoryboard(storyboard: StoredRecord, store: Store): Fields {
  const scene = sceneOfStoryboard(storyboard, store)
  const passages = passagesOf(scriptForShots(scene, store).text)
  const shots = store.children('shot', storyboard)
  return {
    ...shownRecord(storyboard),
    order: storyboard.position,
    shots: shots.map((shot) => showShot(shot, scene, passages, store)),
  }
}

export function shownShot(shot: StoredRecord, store: Store): Fields {
  const scene = sceneOfShot(shot, store)
  return showShot(shot, scene, passagesOf(scriptForShots(scene, store).text), store)
}

export function sceneOfStoryboard(storyboard: StoredRecord, store: Store): StoredRecord {
  return parentOf(storyboard, 'scene', store)
}

export function sceneOfShot(shot: StoredRecord, store: Store): StoredRecord {
  return sceneOfStoryboard(parentOf(shot, 'storyboard', store), store)
}

function parentOf(record: StoredRecord, kind: string, store: Store): StoredRecord {
  const parent = store.find(kind, record.parentId ?? '')
  if (!parent) throw notFound(kind)
  return parent
}

function showShot(
  shot: StoredRecord,
  scene: StoredRecord,
  passages: readonly Passage[],
  store: Store,
): Fields {
  const { script_panel: panel, references, ...fields } = shownRecord(shot)
  return {
    ...fields,
    ...(Array.isArray(references) && { references: shownReferences(references, store) }),
    scene_id: scene.id,
    position: shot.position,
    scene_script_panel: scriptOfPanel(panel as SourcePanel | undefined, passages),
    media: store.children('take', shot).map(shownTake),
  }
}

export function shownTake(take: StoredRecord): Fields {
  return { ...shownRecord(take), display_order: take.position }
}

/** The panel that a shot was made from, with what the script said then. */
export interface SourcePanel extends Partial<Pick<PanelScriptPanel, 'body' | 'durationSeconds'>> {
  title: string
  number: number
}

/** What the script now says of it. Panels keep their titles when others come between them. */
function scriptOfPanel(panel: SourcePanel | undefined, passages: readonly Passage[]) {
  const titled = passages.filter(({ headerTitle }) => headerTitle === panel?.title)
  const passage = titled.find(({ number }) => number === panel?.number) ?? (panel?.title && titled[0])
  return passage ? { script: passage.body } : null
}
