/*
 * Makes up to four pictures of a film's places and people. `make` has two ways through: as long as
 * no finished pictures are there, it begins them, and once they are, it records them for the
 * review. `approve` reads the same finished pictures and uses them as covers, tied to their
 * records by `target`.
 */
import { placeResults } from '@/cloud/making/generations/result-places'
import { sentText } from '@/cloud/records/sent-values'
import { castOf, nameOf } from '../cast-of-part'
import { beginPictures, finishedPictures, priceOfPictures, type WantedPicture } from '../pictures'
import type { Step, StepMaker } from '../step-maker'
import { pictureIn } from './asset-prep'

/** How a film is to look: its places, and its people in them. The pictures lie in its gallery. */
export const visualDevelopment: StepMaker = {
  // Without scenes the price is that of the full four pictures. With scenes it follows the wishes
  // that would really be made.
  price: (step) => priceOfPictures(step, step.parts.length > 0 ? wantedPictures(step).length : most),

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
        review: {
          title: 'The look of the film',
          preview: { kind: 'image', url: finished[0]?.url },
          previews: finished.map(({ url }) => ({ kind: 'image', url })),
        },
      }),
    }
  },

  /** From then on they stand for their places and people, where no picture does yet: the frames follow them. */
  approve(step) {
    for (const { target, url } of finishedPictures(step) ?? []) {
      // Only places and characters are looked up, so a picture made for the film as a whole, whose
      // target is the movie, becomes nobody's cover.
      const shown = step.store.find(['character', 'place'], target)
      if (shown && !pictureIn(shown)) placeResults({ galleries: [target], isCover: true }, [url], step.store)
    }
  },
}

const most = 4

function wantedPictures(step: Step): WantedPicture[] {
  const { universe, project: movie, task, parts } = step
  const casts = parts.map((scene) => castOf(scene, step))
  // A person in three scenes is one entry in the Map, at the place of the first appearance, and so
  // takes up only one picture.
  const shown = (list: 'places' | 'characters') => [
    ...new Map(casts.flatMap((cast) => cast[list]).map((record) => [record.id, record])).values(),
  ]
  // Places get at most three of the four pictures, so there is room for a person. Five places and
  // five people make three and one; one place leaves room for three people.
  const places = shown('places').slice(0, most - 1)
  const people = shown('characters').slice(0, most - places.length)
  // All people are shown at the first place. Without a place the wish is just "Tove, medium shot."
  const [stage] = places.map(nameOf)
  const wishes = [
    ...places.map((place) => ({ target: place.id, wish: `Wide shot: ${nameOf(place)}.` })),
    ...people.map((person) => ({
      target: person.id,
      wish: `${[nameOf(person), stage].filter(Boolean).join(', ')}, medium shot.`,
    })),
  ]
  const story = [nameOf(movie), sentText(movie.fields.description)].filter(Boolean).join('. ')
  // If the scenes give neither places nor people, a single picture is made from the film's name
  // and description.
  return (wishes.length > 0 ? wishes : [{ target: movie.id, wish: story }]).map(({ target, wish }) => ({
    target,
    prompt: [wish, 'Cinematic film still.', task.note].filter(Boolean).join('\n'),
    shape: '16:9',
    owner: { universeId: universe.id, projectId: movie.id, entityType: 'movie', entityId: movie.id },
    places: { galleries: [movie.id] },
  }))
}
