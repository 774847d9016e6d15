/*
 * Keeps the storyboards of a scene and fills new ones with shots, either from the script or from
 * another storyboard. The family handles the plain requests, and its hooks add the seeding after a
 * storyboard was created. Both ways write shot records below the storyboard, and shownStoryboard
 * puts them together for the answer.
 */
import type { Store, StoredRecord } from '@/cloud/records/store'
import { type Call, type Family, shownRecord } from '@/cloud/requests/family'
import type { StoryboardSummary } from '@/frontend/lib/films/shots/shot'
import { getPanelDuration } from '@/frontend/lib/writing/texts/panel-script'
import { noteCast } from '../scenes/scene-cast'
import { passagesOf, scriptForShots } from '../scenes/scene-script'
import { coverageOfPassage } from '../shots/shot-coverage'
import { type SourcePanel, sceneOfStoryboard, shotDefaults, shownStoryboard } from '../shots/stored-shots'

const movie = '/universes/:universe/movies/:movie'

/** The sequences of shots that tell a scene. */
export const storyboards: Family<StoryboardSummary> = {
  kind: 'storyboard',
  path: `${movie}/scenes/:scene/storyboards`,
  recordPath: `${movie}/storyboards/:storyboard`,
  answer: 'envelope',
  listMember: 'items',
  orderField: 'order',
  defaults: { name: '', description: '' },
  before: { create: ({ seed_from_scene_script: _seed, ...fields }) => fields },
  after: {
    create(storyboard, { store, record: scene, body }) {
      // The flag was taken out of the stored fields before creation, so it is read from the
      // request. Only a literal true counts.
      if (body.seed_from_scene_script !== true) return
      noteCast(scene, store)
      addScriptedShots(store, storyboard, scene)
    },
  },
  show: (storyboard, { store }) => shownStoryboard(storyboard, store),
  showInList: shownRecord,
  routes: [
    {
      method: 'POST',
      path: `${movie}/storyboards/:storyboard/duplicate`,
      answer: 'envelope',
      run: duplicate,
    },
  ],
}

/** A shot for each panel of the script, tied to its lines. */
function addScriptedShots(store: Store, storyboard: StoredRecord, scene: StoredRecord): void {
  // Without a version there is nothing to bind lines to, so the shots then start with no coverage.
  const { text, version } = scriptForShots(scene, store)
  for (const passage of passagesOf(text)) {
    const { headerTitle: title, number, body, durationSeconds } = passage
    const panel: SourcePanel = { title, number, body, durationSeconds }
    const fields = {
      ...shotDefaults,
      label: title,
      notes: body,
      duration: getPanelDuration(passage),
      script_panel: panel,
      coverage: version ? coverageOfPassage(passage, version.id) : [],
    }
    store.create('shot', fields, { parent: storyboard })
  }
}

function duplicate({ store, record: original, body, reply }: Call) {
  const scene = sceneOfStoryboard(original, store)
  const name = typeof body.name === 'string' ? body.name : original.fields.name
  const copy = store.create('storyboard', { ...original.fields, name }, { parent: scene })
  for (const shot of store.children('shot', original)) {
    // The version comes after the spread, so the copy starts at 1 even if the original was at 4.
    const copiedShot = store.create('shot', { ...shot.fields, semantic_version: 1 }, { parent: copy })
    // Takes are copied unless the request says false: leaving copy_media out copies them. The new
    // records name the same assets.
    const takes = body.copy_media === false ? [] : store.children('take', shot)
    for (const take of takes) store.create('take', take.fields, { parent: copiedShot })
  }
  reply.code(201)
  return shownStoryboard(copy, store)
}
