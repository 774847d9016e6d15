import { wishOf } from '@/frontend/lib/making/generations/wish'
import { findAll, patternOf, plainText } from '../pictures/words/find-words'
import { noiseWords, surroundings } from './noise-words'
import type { NoiseName } from './noises'

/** At most so many sounds at once: more would be a din. */
const most = 4

/** Headings and rules that go with a clip's sound, and what somebody says in it. */
const directions =
  /^(?:AUDIO|Voice:|Music:|Spoken words:|SPOKEN SCRIPT|SPEECH RULE|PRODUCTION DIRECTIONS|Say only|No speech,).*$|["“„«][^"”“»]*["”“»]/gm

/** "A wide shot" is no shot. */
const photography =
  /(?:(?<![a-z-])[a-z-]+ )?shots? (?:of|on|from)|(?:wide|medium|close|full|long|low|high|tracking|establishing|over-the-shoulder)(?:[- ]angle)? shots?/g

const rooms = patternOf(
  'rooms?.|halls?.|caves?.|church|tunnel|cathedral|raum.|halle.|hohle|kirche|salle|grotte|eglise|cueva|iglesia|chiesa|igreja||部屋|洞窟|教会',
)

/** What somebody wants to hear, and whether it is heard inside. */
export function wishedSounds(prompt: string): { noises: NoiseName[]; isInside: boolean } {
  const wish = plainText(wishOf(prompt).replace(directions, ' ')).replace(photography, ' ')
  const heard = findAll(noiseWords, wish)
  const found = heard.length > 0 ? heard : findAll(surroundings, wish)
  return {
    noises: found.slice(0, most).map(({ meaning }) => meaning as NoiseName),
    isInside: rooms.test(wish),
  }
}
