import type { Random } from '../random'
import { languageOf } from '../talk/languages'
import { amountOf } from './amounts'
import { readAssignment } from './assignment'
import { castOf, withPartner } from './cast'
import { editIn, moodIn } from './edits'
import { readWish } from './instruction'
import { type KnownWorld, mentionedIn } from './known-world'
import { narrated, talkBetween } from './narration'
import { edited } from './rewording'
import { writtenSceneScript } from './scene-script'
import { inSentences } from './sentences'
import { shortened } from './shortening'
import { tellerOf } from './teller'
import type { WrittenWork } from './written-work'

/** Writes on a scene or a chapter, or changes it. */
export function nextText(work: WrittenWork, world: KnownWorld, random: Random): string {
  const { text, isScene, characters, places } = work
  const { wish: typed, text: told } = readAssignment(work.wish)
  const language = languageOf(typed, text.replace(/^(?:#|Duration:).*$/gm, ''), told)
  const read = readWish(typed, language)
  // Who writes in several paragraphs tells what happens in all of them.
  const wish = { ...read, events: [...read.events, ...inSentences(told.replace(/\s+/g, ' '))] }
  const own = castOf({ texts: [typed, told, text], world, language: wish.language, random })
  const wished = mentionedIn(`${typed}\n${told}`, world.people, true).map(({ name }) => name)
  const people = [...new Set([...wished, ...characters])]
  const cast = { ...own, ...(people.length > 0 && { people }), place: places[0] ?? own.place }
  const edit = text ? editIn(typed) : undefined

  if (isScene || /^# Panel \d+:/m.test(text)) {
    const isOnlyEdit =
      edit && edit.change !== 'continue' && edit.change !== 'longer' && edit.change !== 'shorter'
    const teller = tellerOf(cast, random, text)
    if (isOnlyEdit) return byPanel(text, (body) => edited(body, edit, { language, teller }))
    return writtenSceneScript({
      request: work.wish,
      wish,
      mood: moodIn(typed),
      cast,
      written: text,
      edit,
      hasDurations: isScene,
      random,
    })
  }
  if (edit && edit.change !== 'continue') {
    return edited(text, edit, {
      language,
      teller: tellerOf(cast, random, text),
      hero: { name: cast.people[0] ?? '' },
    })
  }
  const next = wish.isTalk
    ? talkBetween({ wish, cast: withPartner(cast), random }, true)
    : narrated({ wish, cast, text, paragraphs: amountOf(typed, 'paragraph') ?? (text ? 1 : 3), random })
  const words = amountOf(typed, 'word')
  return [text, words ? shortened(next, { words }) : next].filter(Boolean).join('\n\n')
}

/** Headings and durations stay as they are. */
const byPanel = (script: string, change: (body: string) => string) =>
  script
    .split(/(^#.*\n(?:Duration:.*\n)?)/m)
    .map((part) => (part.startsWith('#') || !part.trim() ? part : `${change(part.trim())}\n\n`))
    .join('')
    .trim()
