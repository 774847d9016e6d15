/*
 * Answers an assignment by trying the forms a text can take in turn: numbered ideas, names, a
 * panel script, an outline of a world, an edit of the text at hand, and last new prose. The first
 * form that fits returns, so the order of the branches decides how a wish is understood. The wish
 * is read once at the top and shared by what follows, together with the known world and the source
 * of randomness. What can't be done ends in a thrown refusal, which callers have to expect.
 */
import { languageOf } from '../talk/languages'
import { namesOf } from '../talk/names'
import { amountOf, lengthOfList } from './amounts'
import { nameOrder, namesFor } from './asked-names'
import { type Assignment, kindNamedIn } from './assignment'
import { castOf, withPartner, type WorldCast } from './cast'
import { described, recordNamed } from './description'
import { editIn, moodIn } from './edits'
import { genderIn, kindGuessed } from './guessed-kind'
import { headingsIn, underHeadings } from './headings'
import { readWish, type Wish } from './instruction'
import { type KnownWorld, mentionedIn } from './known-world'
import { narrated, poemOf, talkBetween } from './narration'
import { outline } from './outline'
import { phrasebooks } from './phrases/all-phrasebooks'
import { cannot, cannotWrite, edited } from './rewording'
import { writtenSceneScript } from './scene-script'
import { inSentences, joined } from './sentences'
import { shortened } from './shortening'
import { tellerOf } from './teller'
import type { TextTask } from './text-task'

/** Writes what somebody asks for, or changes the text that they have. */
export function newText(assignment: Assignment, task: TextTask): string {
  const { text, rules, isSelection } = assignment
  const { kind, world, random, request } = task
  const wish = withTopic(readWish(assignment.wish, languageOf(assignment.wish, text)), world)
  // Here the text is taken as part of the wish. It is passed on empty, so this condition can't
  // hold a second time and the recursion ends after one step.
  if (assignment.isLoose && text && !wish.isRequest && !editIn(assignment.wish)) {
    return newText({ ...assignment, wish: `${assignment.wish}\n${text}`, text: '' }, task)
  }
  const isName = kind === 'name' || kind === 'title' || /return only the (?:name|title)/i.test(request)
  const count = amountOf(`${assignment.task}\n${assignment.wish}`, 'name') ?? lengthOfList(assignment.wish)
  if (count && ideas.test(assignment.wish)) {
    const cast = withPartner(
      castOf({ texts: [assignment.wish, text], world, language: wish.language, random }),
    )
    const book = phrasebooks[wish.language]
    const [person] = mentionedIn(assignment.wish, world.people, true)
    // What the world is about goes first; otherwise a person named in the wish makes the ideas
    // about a character. With neither, all ideas are things that may happen.
    const about = world.about?.kind ?? (person && 'character')
    const teller = tellerOf(cast, random, text)
    const own = about ? teller.tell(book[about], count) : []
    // Fills up to the count: if five were asked for and three lines came from the book of the
    // kind, two more are asked of the present ones.
    const told = [...own, ...teller.tell(book.present, count - own.length)]
    return told.map((idea, index) => `${index + 1}. ${idea}`).join('\n')
  }
  // A count of one makes no list of names unless a name or title was wanted, and a name without a
  // count means a single one.
  if (isName || (count && count > 1))
    return namesFor(assignment, wish, isName && !count ? 1 : (count ?? 1), task)

  const isForText = text !== '' && editIn(assignment.wish) !== undefined
  // Has to stand before the branches below, which would tell a story to somebody who wanted
  // something else. An edit of a text that exists is let through.
  if (!task.isTold && !isForText && asksForOther(wish, assignment)) throw cannotWrite()
  const cast = castOf({
    texts: [assignment.wish, text, assignment.context ?? ''],
    world,
    language: wish.language,
    random,
  })
  if (/# Panel N/.test(request)) {
    // A wish without events or a topic takes the sentences of the text as its events, so that the
    // panels show what was already told.
    const events =
      wish.events.length > 0 || wish.topic
        ? wish
        : { ...wish, events: inSentences(text.replace(/\s+/g, ' ')) }
    return writtenSceneScript({
      request,
      wish: events,
      mood: moodIn(assignment.wish),
      cast,
      written: '',
      hasDurations: /Duration:/.test(request),
      random,
    })
  }
  // Gives undefined when the request has no headings with points, and then the work goes on below.
  const worldly = outline(request, { ...nameOrder(assignment, wish, task), world })
  if (worldly) return worldly

  // The rules of the Studio's own templates speak of parts of the answer.
  const said = [assignment.wish, ...(assignment.context === undefined ? [] : rules)].join('\n')
  const length = {
    sentences: amountOf(said, 'sentence'),
    words: amountOf(said, 'word'),
  }
  const edit = text ? editIn(assignment.wish) : undefined
  // Only "continue" falls through, since it needs new prose behind the text rather than a change
  // within it.
  if (edit && edit.change !== 'continue') {
    const language = languageOf(text, assignment.wish)
    const hero = world.about ?? world.people.find(({ name }) => name === cast.people[0])
    return edited(text, edit, { language, teller: tellerOf(cast, random, text), hero, length })
  }
  // From here on an edit can only be "continue". Without a text nothing is refused, as there is
  // nothing to spoil.
  const isUnderstood = wish.isRequest || wish.events.length > 0 || rules.length > 0 || edit
  if (text && !isUnderstood) throw cannot()

  const added = addition(assignment, wish, task, cast)
  const sentences = inSentences(added.replace(/\s+/g, ' '))
  // A number of sentences goes before a number of words. Cutting by sentences also joins all
  // paragraphs into one, because the line breaks were made blanks above.
  const fitting = length.sentences
    ? joined(sentences.slice(0, length.sentences))
    : length.words
      ? shortened(added, length)
      : added
  // A selection grows in place: one sentence for an addition and two otherwise, unless a number
  // was asked for.
  if (isSelection) return joined([text, ...sentences.slice(0, length.sentences ?? (wish.isAddition ? 1 : 2))])
  // Under headings the text has been told anew.
  return [headingsIn(rules).length > 0 ? '' : text, fitting].filter(Boolean).join('\n\n')
}

/** "What is the capital of France?" tells of nothing that could happen, nor does "Make it shorter" without a text. */
function asksForOther(
  { isBeyond, isRequest, topic, events }: Wish,
  { wish, text }: Pick<Assignment, 'wish' | 'text'>,
): boolean {
  // An empty wish counts as told and passes. So does a bare amount such as "three paragraphs", by
  // the line below, but nothing passes that is beyond the service.
  const isTold = isRequest || topic || events.length > 0 || text || !wish.trim()
  return isBeyond || !(isTold || lengths.some((unit) => amountOf(wish, unit)))
}
const lengths = ['panel', 'sentence', 'paragraph', 'word'] as const

/** They are told in a sentence each, while names and things are called by their names. */
const ideas =
  /(?<!\p{L})(?:ideas?|ideen|idées?|idee|rumou?rs?|facts?|secrets?|reasons?|gerüchte|fakten|geheimnisse|gründe|rumores|secretos|razones|rumeurs|raisons|segreti|motivi|segredos)(?!\p{L})|アイデア|案|噂|秘密|理由/iu

/** A name alone asks for whoever bears it. */
function withTopic(wish: Wish, { people, places, items }: KnownWorld): Wish {
  // Only a single event without a topic is looked at. "Tove." loses its full stop, and if somebody
  // or something in the world bears that name, it becomes the topic and the event is dropped.
  const [only = ''] = wish.topic || wish.events.length > 1 ? [] : wish.events
  const words = only.replace(/[.。]$/, '')
  const isName = [...people, ...places, ...items].some(({ name }) => namesOf(name).includes(words))
  return isName ? { ...wish, events: [], topic: words } : wish
}

/**
 * Chooses the kind of new prose. Talk and poems go by the wish alone and come first; headings in
 * the rules go before a description, and narration takes whatever is left.
 */
function addition(
  { wish: typed, text, task, rules }: Assignment,
  wish: Wish,
  { kind, world, random }: TextTask,
  cast: WorldCast,
): string {
  if (wish.isTalk) return talkBetween({ wish, cast: withPartner(cast), random })
  if (poems.test(typed)) return poemOf({ wish, cast, random })
  const about =
    kindNamedIn(task) ??
    recordNamed(wish.topic, world)?.kind ??
    world.about?.kind ??
    (kind === 'description' ? kindGuessed(typed, world) : undefined)
  const headings = headingsIn(rules)
  if (headings.length > 0) {
    const teller = tellerOf(cast, random, text)
    const lines = phrasebooks[wish.language].present
    return underHeadings(headings, text, () => teller.tell(lines))
  }
  if (about) return described({ wish, kind: about, world, cast, text, gender: genderIn(typed), random })
  return narrated({ wish, cast, text, paragraphs: amountOf(typed, 'paragraph') ?? (text ? 1 : 2), random })
}

/**
 * Letters on either side rule out a match, so "songbird" asks for no song. The Japanese words
 * match anywhere, as no blanks part words there.
 */
const poems =
  /(?<!\p{L})(?:poem|haiku|song|gedicht|lied|poema|poème|poesia|canción|chanson|canzone|canção)(?!\p{L})|詩|俳句/iu
