import { sentText } from '@/cloud/records/sent-values'
import { castOf, nameOf } from '../cast-of-part'
import { beginPictures, finishedPictures, priceOfPictures, type WantedPicture } from '../pictures'
import type { Step, StepMaker } from '../step-maker'

/** How a film is to look: its places, and its people in them. The pictures lie in its gallery. */
export const visualDevelopment: StepMaker = {
  price: (step) => priceOfPictures(step, step.parts.length > 0 ? wantedPictures(step).length : 3),

  async make(step, work) {
    const finished = finishedPictures(step)
    if (!finished) return beginPictures(wantedPictures(step), step, work)
    return {
      record: () => ({
        made: finished.map(({ url }) => ({
          kind: 'generated_image',
          url,
          entity_type: 'movie',
          entity_id: step.project.id,
        })),
        review: { title: 'The look of the film', preview: { kind: 'image', url: finished[0]?.url } },
      }),
    }
  },
}

const most = 4

function wantedPictures(step: Step): WantedPicture[] {
  const { universe, project: movie, task, parts } = step
  const casts = parts.map((scene) => castOf(scene, step))
  const places = [
    ...new Map(casts.flatMap(({ places }) => places).map((place) => [place.id, place])).values(),
  ]
  const [lead] = casts.flatMap(({ characters }) => characters)
  const wide = places.slice(0, most - 1).map((place) => `Wide shot: ${nameOf(place)}.`)
  const portrait = lead && `${nameOf(lead)}${places[0] ? `, ${nameOf(places[0])}` : ''}, medium shot.`
  const wishes = [...wide, ...(portrait ? [portrait] : [])]
  const story = [nameOf(movie), sentText(movie.fields.description)].filter(Boolean).join('. ')
  return (wishes.length > 0 ? wishes : [story]).map((wish) => ({
    target: movie.id,
    prompt: [wish, 'Cinematic film still.', task.note].filter(Boolean).join('\n'),
    shape: '16:9',
    owner: { universeId: universe.id, projectId: movie.id, entityType: 'movie', entityId: movie.id },
    places: { galleries: [movie.id] },
  }))
}
