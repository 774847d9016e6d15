/*
 * Feeds `wishedSounds` prompts in several languages and compares the noises it names, joined by
 * spaces, with the expected ones.
 */
import { expect, test } from 'vitest'
import { wishedSounds } from './wished-sounds'

// Camera directions and quoted speech must add nothing: Anna's storm and dog stay unheard, so only
// “steps” is left.
test.each([
  ['Rain on a tin roof at night', 'rain'],
  ['Context — place:\nA market by the sea, where dogs bark.\n\nUser intent:\nA clock ticking', 'clock'],
  ['Wide shot. A knock on the door', 'knocking door'],
  ['A hundred people applaud', 'applause'],
  ['Church bells ringing', 'bell'],
  ['A glass of wine by the fireplace', 'fire'],
  ['Running water', 'water'],
  ['A cat meows, then a door creaks', 'cat door'],
  ['Anna says: "The storm took my dog." Footsteps in the snow', 'steps'],
  ['A forest at night', 'birds crickets'],
  ['Ein Hund bellt, ohne Musik', 'bark'],
  ['Das Meer rauscht und Möwen schreien', 'sea gull'],
  ['Pas de musique, juste le vent dans les arbres', 'wind'],
  ['Un caballo galopa bajo la lluvia', 'hooves rain'],
  ['Il treno arriva in stazione', 'train'],
  ['Crianças riem na praia, risos ao longe', 'laughter'],
  ['雨の中で鐘が鳴る', 'rain bell'],
  ['', ''],
])('“%s” is heard as %s', (prompt, heard) => {
  // Joining makes the order count too, and turns an empty list into ''.
  expect(wishedSounds(prompt).noises.join(' ')).toBe(heard)
})
