import { getEntityReferenceImageUrl } from '@/frontend/lib/generations/entity-references'
import type { StoredRecord } from '@/cloud/records/store'
import { castOf, nameOf } from '../cast-of-part'
import { beginPictures, finishedPictures, priceOfPictures, type WantedPicture } from '../pictures'
import type { Step, StepMaker } from '../step-maker'

/** A picture that stands for each character, place and item, so that they look alike in all that follows. */
export const assetPrep: StepMaker = {
  price: (step) => priceOfPictures(step, step.task.target_id ? wanted(step).length : 1),

  async make(step, work) {
    const finished = finishedPictures(step)
    const missing = finished ? [] : wanted(step)
    if (missing.length > 0) {
      return beginPictures(
        missing.map((entity) => pictureOf(entity, step)),
        step,
        work,
      )
    }
    return {
      record() {
        const entities = entitiesOf(step)
        const url = finished?.[0]?.url ?? entities.map(pictureIn).find(Boolean)
        return {
          made: (finished ?? []).map(({ url, target }) => ({
            kind: 'generated_image',
            url,
            entity_type: entities.find(({ id }) => id === target)?.kind ?? '',
            entity_id: target,
          })),
          review: { ...(url && { preview: { kind: 'image', url } }) },
          decisions: finished ? [] : [`“${step.task.name}” keeps the pictures that are there.`],
        }
      },
    }
  },
}

const pictureIn = ({ id, fields }: StoredRecord) =>
  getEntityReferenceImageUrl({ ...fields, id, name: nameOf({ fields }) })

/** The one that the task names, or all that take part in the run's scenes. */
function entitiesOf(step: Step): StoredRecord[] {
  const { task, parts, store } = step
  const own = store.find(['character', 'place', 'item'], task.target_id ?? '')
  if (own) return [own]
  const all = parts.flatMap((part) => Object.values(castOf(part, step)).flat())
  return [...new Map(all.map((entity) => [entity.id, entity])).values()]
}

const wanted = (step: Step): StoredRecord[] =>
  entitiesOf(step).filter((entity) => step.task.note || !pictureIn(entity))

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
