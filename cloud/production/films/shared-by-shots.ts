import { findFirst, plainText } from '@/cloud/artists/pictures/words/find-words'
import { type Hour, hours, type Weather, weathers } from '@/cloud/artists/pictures/words/light'
import { scriptForShots } from '@/cloud/films/scenes/scene-script'
import type { StoredRecord } from '@/cloud/records/store'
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
