import type { Idea } from '../idea'
import { chanceFor } from '../kept-site'
import type { Landmark, Setting } from '../words/settings'
import { city } from './city'
import { beach, desert, sea } from './coast'
import { cave, space } from './deep-places'
import { forest } from './forest'
import { harbour } from './harbour'
import { isWhite } from './lighting'
import { meadow } from './meadow'
import { lake, mountains } from './mountains'
import { backdrop, library, room } from './rooms'
import { town } from './town'
import type { Scenery, World } from './world'

const sceneries: Record<Setting, Scenery> = {
  harbour,
  sea,
  beach,
  lake,
  town,
  city,
  forest,
  mountains,
  desert,
  meadow,
  room,
  library,
  space,
  cave,
}

/** Where a landmark stands when the words don't say it. */
const homes: Partial<Record<Landmark, Setting>> = {
  lighthouse: 'sea',
  castle: 'mountains',
  tower: 'mountains',
  windmill: 'meadow',
  church: 'meadow',
  ship: 'sea',
  boat: 'lake',
  cabin: 'mountains',
  ruin: 'meadow',
  bridge: 'lake',
  train: 'mountains',
  car: 'city',
  balloon: 'mountains',
  spaceship: 'space',
  greatTree: 'meadow',
  campfire: 'forest',
  tent: 'mountains',
  statue: 'town',
  bicycle: 'town',
  streetLamp: 'town',
  motorbike: 'town',
  plane: 'mountains',
  graves: 'meadow',
  fountain: 'town',
}

const anywhere: Setting[] = ['mountains', 'lake', 'meadow', 'forest', 'town', 'harbour', 'beach']

/** Where a picture is taken; nothing stands for a mere backdrop. */
export function settingOf(
  { settings, landmarks, moods, random, people, roles, animals, text, weather, touches, seat }: Idea,
  hasSubject: boolean,
): Setting | undefined {
  const home = landmarks[0] && homes[landmarks[0]]
  const setting = settings.find((name) => name === home) ?? settings[0]
  // A village by the water has a harbour.
  const waters = settings.some((name) => name === 'lake' || name === 'sea' || name === 'beach')
  if (waters && settings.includes('town')) return 'harbour'
  // "A street" lies in the city that is named.
  if (setting === 'town' && settings.includes('city')) return 'city'
  if (setting) return setting
  if (home) return home
  if (seat === 'bench') return 'meadow'
  // The fire of a dragon is no hearth.
  const isHearth = touches.includes('fire') && !animals.includes('dragon')
  const isAtHome = isHearth || touches.includes('table') || people[0]?.pose === 'sleeps'
  if (hasSubject && isAtHome) return 'room'
  if (moods.includes('neon')) return 'city'
  if (roles.some((role) => role === 'captain' || role === 'sailor')) return 'harbour'
  if (roles.includes('astronaut')) return 'space'
  // Rain and snow fall outside.
  if (weather !== 'clear' && roles.length > 0)
    return weather === 'rain' ? 'town' : isWhite({ weather, touches }) ? 'mountains' : 'forest'
  if (hasSubject && (roles.length > 0 || animals.length === 0)) return undefined
  if (animals.includes('whale') || animals.includes('fish')) return 'sea'
  if (animals.length > 0) return /wolf|fox|bear|deer|owl/.test(animals.join()) ? 'forest' : 'meadow'
  // Words that nobody here knows still give a place, always the same one.
  return text.trim() ? anywhere[Math.floor(random() * anywhere.length)] : 'meadow'
}

export const buildPlace = (idea: Idea, setting?: Setting): World =>
  setting ? sceneries[setting]({ ...idea, random: chanceFor(idea, setting) }) : backdrop(idea)
