import { findAll, plainText } from '../pictures/words/find-words'
import { moods } from '../pictures/words/light'
import { lightIn } from './filmed-as'
import { moodNames } from './words'

interface Told {
  /** What the person has written already. It comes first. */
  direction: string
  script: string
  genre: string
  aesthetic: string
  eraVisuals: string
  palette: readonly string[]
}

/** The look that all shots of a scene can share, as far as script and universe tell one. */
export function lookOfScene({ direction, script, genre, aesthetic, eraVisuals, palette }: Told): string {
  const said = plainText(script)
  const mood = findAll(moods, said)
    .slice(0, 2)
    .map(({ meaning }) => moodNames[meaning].toLowerCase())
  const isNew = (text: string) => text !== '' && !direction.toLowerCase().includes(text.toLowerCase())
  return [
    direction,
    genre && `Genre: ${genre}`,
    aesthetic,
    eraVisuals,
    palette.length > 0 ? `Palette: ${palette.join(', ')}` : '',
    lightIn(said),
    mood.length > 0 ? `Mood: ${mood.join(' and ')}` : '',
  ]
    .filter((text, index) => (index === 0 ? text !== '' : isNew(text)))
    .map((text) => text.replace(/[\s.]+$/, ''))
    .map((text) => `${text[0]?.toUpperCase()}${text.slice(1)}.`)
    .join(' ')
}
