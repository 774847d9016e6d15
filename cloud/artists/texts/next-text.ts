/*
 * Writes on a scene or chapter, or changes it. Commands for single panels are carried out first,
 * and whatever they leave unread goes through the same function again as a new wish for the
 * changed text. After that, scripts and prose part ways: a script is edited panel by panel or
 * handed to the scene writer, while prose is edited as a whole or gets new paragraphs behind it.
 * Wishes that could damage a script are refused by throwing.
 */
import { parsePanelScript, withPanels } from '@/frontend/lib/writing/texts/panel-script'
import { isOfKnownShots } from '../directing/shot-verbs'
import { languageOf } from '../talk/languages'
import { sentencesOf } from '../talk/sentences'
import { amountOf } from './amounts'
import { readAssignment } from './assignment'
import { castOf, withPartner } from './cast'
import { changePanels } from './change-panels'
import { type Change, editIn, moodIn } from './edits'
import { addsMoment, readWish } from './instruction'
import { mentionedIn } from './known-world'
import { narrated, talkBetween } from './narration'
import { cannot, cannotWrite, edited } from './rewording'
import { writtenSceneScript } from './scene-script'
import { inSentences } from './sentences'
import { shortened } from './shortening'
import { tellerOf } from './teller'
import type { TextTask } from './text-task'
import { tellsHow } from './wished-deeds'
import type { WrittenWork } from './written-work'

/** Writes on a scene or a chapter, or changes it. */
export function nextText(work: WrittenWork, task: TextTask): string {
  const { world, random, isTold } = task
  const { text, isScene, characters, places } = work
  const { wish: typed, text: told } = readAssignment(work.wish)
  // Panel headings and durations are written in English whatever the story's language is, so they
  // are left out before the language is judged.
  const language = languageOf(typed, text.replace(/^(?:#|Duration:).*$/gm, ''), told)
  const read = readWish(typed, language)
  // Who writes in several paragraphs tells what happens in all of them.
  const wish = { ...read, events: [...read.events, ...inSentences(told.replace(/\s+/g, ' '))] }
  const own = castOf({ texts: [typed, told, text], world, language: wish.language, random })
  const wished = mentionedIn(`${typed}\n${told}`, world.people, true).map(({ name }) => name)
  // People named in the wish come first and nobody twice: Milo wished for, with Tove and Milo in
  // the work, gives Milo, then Tove. The order matters, as the first one is the hero of an edit
  // below.
  const people = [...new Set([...wished, ...characters])]
  const cast = { ...own, ...(people.length > 0 && { people }), place: places[0] ?? own.place }
  const edit = text ? editIn(typed) : undefined
  if (read.isBeyond && !isTold && !edit) throw cannotWrite()
  const isUnderstood =
    read.isRequest || wish.events.length > 0 || edit || amountOf(typed, 'panel') || !typed.trim()
  const isScript = isScene || /^# Panel \d+:/m.test(text)
  const changed = isScript ? changePanels(text, typed) : undefined
  if (changed) {
    const rest = [...changed.unread, told].filter(Boolean).join('\n')
    return rest ? nextText({ ...work, wish: rest, text: changed.content }, task) : changed.content
  }
  // Stands behind the panel commands, so that a wish made up of nothing else isn't refused here.
  if (text && !isUnderstood) throw cannot()

  if (isScript) {
    const isForPanels = (sentence: string) => isOfKnownShots(sentence) || (!isTold && tellsHow(sentence))
    const isVague = read.isAddition && read.topic && !read.isTalk && !addsMoment(typed, read)
    const isUnsure = edit && (edit.part || addingLines.has(edit.change))
    if (text && (isUnsure || isVague || sentencesOf(typed).some(isForPanels))) throw cannot()
    // Continuing, lengthening and shortening go to the scene writer along with the edit; the other
    // changes only touch the bodies of the panels.
    const isOnlyEdit =
      edit && edit.change !== 'continue' && edit.change !== 'longer' && edit.change !== 'shorter'
    const teller = tellerOf(cast, random, text)
    if (isOnlyEdit) return byPanel(text, (body) => edited(body, edit, { language, teller }))
    return writtenSceneScript({
      request: work.wish,
      wish,
      mood: text ? undefined : moodIn(typed),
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
  // Without a number of paragraphs, a text gets one more and an empty chapter starts with three.
  const next = wish.isTalk
    ? talkBetween({ wish, cast: withPartner(cast), random }, true)
    : narrated({ wish, cast, text, paragraphs: amountOf(typed, 'paragraph') ?? (text ? 1 : 3), random })
  // The amount holds for the new part only: with 100 words asked for, the text before it stays
  // whole.
  const words = amountOf(typed, 'word')
  return [text, words ? shortened(next, { words }) : next].filter(Boolean).join('\n\n')
}

/** In a script, each line that nobody has asked for would be drawn or spoken. */
const addingLines = new Set<Change>(['mood', 'better', 'list'])

/** Notes, headings and durations stay as they are. */
function byPanel(script: string, change: (body: string) => string): string {
  // A script in which no panel can be read is changed as one text, and an empty body is left
  // empty.
  const panels = parsePanelScript(script)
  if (panels.length === 0) return change(script)
  return withPanels(
    script,
    panels.map((panel) => ({ ...panel, body: panel.body && change(panel.body) })),
  )
}
