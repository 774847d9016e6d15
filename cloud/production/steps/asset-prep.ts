import type { StoredRecord } from '@/cloud/records/store'
import { getEntityReferenceImageUrl } from '@/frontend/lib/making/generations/entity-references'
import { castOf, nameOf } from '../cast-of-part'
import { makePictures, priceOfPictures, type WantedPicture } from '../pictures'
import type { Step, StepMaker } from '../step-maker'

/** A picture that stands for each character, place and item, so that they look alike in all that follows. */
export const assetPrep: StepMaker = {
  price: (step) =>
    priceOfPictures(step, step.task.target_id || step.parts.length > 0 ? wantedEntities(step).length : 1),

  make: makePictures({
    findWanted: wantedPictures,
    findShown: (step) => entitiesOf(step).map(pictureIn).find(Boolean),
    listAs: ({ target }, step) => ({
      kind: 'generated_image',
      entity_type: step.store.find(['character', 'place', 'item'], target)?.kind ?? '',
      entity_id: target,
    }),
  }),
}

/** What stands for somebody or something in frames and panels. */
export const pictureIn = ({ id, fields }: StoredRecord) =>
  getEntityReferenceImageUrl({ ...fields, id, name: nameOf({ fields }) })

/** The one that the task names, or all that take part in the run's scenes. */
function entitiesOf(step: Step): StoredRecord[] {
  const { task, parts, store } = step
  const own = store.find(['character', 'place', 'item'], task.target_id ?? '')
  if (own) return [own]
  const all = parts.flatMap((part) => Object.values(castOf(part, step)).flat())
  return [...new Map(all.map((entity) => [entity.id, entity])).values()]
}

const wantedEntities = (step: Step): StoredRecord[] =>
  entitiesOf(step).filter((entity) => step.task.note || !pictureIn(entity))

function wantedPictures(step: Step): WantedPicture[] {
  return wantedEntities(step).map((entity) => pictureOf(entity, step))
}

function pictureOf(entity: StoredRecord, { universe, project, task }: Step): WantedPicture {
  const shape = entity.kind === 'character' ? '3:4' : entity.kind === 'place' ? '16:9' : '1:1'
  return {
    target: entity.id,
    prompt: [nameOf(entity), task.note].filter(Boolean).join('\n'),
    shape,
    owner: {
      universeId: universe.id,
      projectId: project.id,
      entityType: entity.kind,
      entityId: entity.id,
    },
    places: { galleries: [entity.id], ...(!pictureIn(entity) && { isCover: true }) },
  }
}
