import { findFirst, plainText } from '@/cloud/artists/pictures/words/find-words'
import { type Hour, hours, type Weather, weathers } from '@/cloud/artists/pictures/words/light'
import { scriptForShots } from '@/cloud/films/scenes/scene-script'
import type { StoredRecord } from '@/cloud/records/store'
import { speaksOf } from '@/cloud/writing/speaks-of'
import { contextReferences, type SceneContext } from '@/frontend/lib/records/scene'
import { castOf, nameOf } from '../cast-of-part'
import type { Step } from '../step-maker'

/** In words that say the same to whoever draws. */
const hourWords: Record<Hour, string> = {
  dawn: 'Dawn',
  day: 'Daylight',
  sunset: 'Golden hour',
  dusk: 'Dusk',
  night: 'Night',
}
const weatherWords: Record<Weather, string> = {
  rain: 'rain',
  snow: 'snow',
  blizzard: 'snowfall',
  fog: 'fog',
  storm: 'storm',
  overcast: 'overcast',
  clear: 'clear sky',
}

/** Scenes that name no hour follow one another through the day. */
const dayOfFilm: readonly Hour[] = ['day', 'sunset', 'night', 'dawn', 'dusk']

/** The light of a scene, so that its Shots belong together, whichever of them speaks of it. */
export function lightOf(scene: StoredRecord, { store }: Pick<Step, 'store'>): string {
  const text = plainText(scriptForShots(scene, store).text)
  const hour = findFirst(hours, text) ?? dayOfFilm[scene.position % dayOfFilm.length] ?? 'day'
  const weather = findFirst(weathers, text)
  return [hourWords[hour], weather && weatherWords[weather]].filter(Boolean).join(', ')
}

/** Notes who a scene shows and where it plays, unless somebody has. Its frames then show them as they are known. */
export function noteCast(scene: StoredRecord, step: Step): void {
  const { universe, store } = step
  const noted = scene.fields.context as SceneContext
  if (Object.values(noted).some((list) => list.length > 0)) return
  const { text } = scriptForShots(scene, store)
  const spokenOf = (kind: string) =>
    store
      .children(kind, universe)
      .filter((record) => nameOf(record) && speaksOf(text, { kind, name: nameOf(record) }))
  const context = contextReferences({
    characters: references(spokenOf('character')),
    places: references([...spokenOf('place'), ...castOf(scene, step).places].slice(0, 1)),
    items: references(spokenOf('item')),
  })
  store.change(scene, { context })
}

const references = (records: readonly StoredRecord[]) =>
  records.map((record) => ({ id: record.id, name: nameOf(record) }))
