/*
 * Answers three questions about the open character: how they speak, what they want and hold back,
 * and how their look could change. The answers are put together from the character's own fields,
 * from lines in the scripts and from ties to others. Where the fields are empty, the first two say
 * which one to fill in, and the last falls back on a general idea.
 */
import { sentencesOf } from '@/cloud/artists/talk/sentences'
import type { WorldRecord } from '@/cloud/writing/read-world'
import { shortName } from '@/cloud/writing/speaks-of'
import { spokenLines } from '@/cloud/writing/spoken-lines'
import { ofKind, otherEnd, tiesOf } from '@/cloud/writing/story-facts'
import { linkTo } from '@/cloud/writing/studio-address'
import { toldOf } from '@/cloud/writing/told-of-world'
import { listIn, recordIn, textIn } from '@/frontend/lib/values/stored-values'
import { inLines } from '../world/tell-about'
import { type Asked, prompt, promptsAbout } from './studio-prompt'

export const characterPrompts = promptsAbout(
  ['character'],
  [
    prompt('Describe how this character speaks', 'told', howTheySpeak),
    prompt('What does this character want and never say?', 'told', whatTheyWant),
    prompt('Suggest a change of look for the next story', 'drafted', newLook),
  ],
)

/**
 * A missing field and one with only spaces both become an empty string, which the callers treat as
 * nothing written.
 */
const detail = ({ fields }: WorldRecord, field: string) => (textIn(fields[field]) ?? '').trim()

function howTheySpeak({ about, world, store }: Asked) {
  const profile = recordIn(about.fields.ai_profile)
  const manner = [about.fields.speech_style, profile.voice, profile.speaking_rules].flatMap(sentencesOf)
  // A speaker needs only to begin with the short name, in any case, so “MILO (whispering)” counts
  // as Milo. So does a longer name that starts with the same letters.
  const lines = ofKind(world, 'scene', 'chapter').flatMap((work) =>
    spokenLines(work.script)
      .filter(({ speaker }) => speaker.toLowerCase().startsWith(shortName(about).toLowerCase()))
      .map(({ text }) => `“${text}” (${linkTo(work, store)})`),
  )
  // The three longest lines, on the view that they show more of a manner than a short “Yes.”
  // would.
  const examples = lines.toSorted((one, other) => other.length - one.length).slice(0, 3)
  if (manner.length + examples.length === 0) {
    return {
      content: `Nothing says yet how ${linkTo(about, store)} speaks. Write it under “Speech style” in their details; their lines in scripts will show it, too.`,
    }
  }
  const heard = examples.length > 0 && `In your scripts, ${shortName(about)} says:\n\n${inLines(examples)}`
  return { content: [manner.join(' '), heard].filter(Boolean).join('\n\n') }
}

/**
 * Words that mark a sentence as telling of something unsaid or wished for. Both kinds of
 * apostrophe are accepted.
 */
const kept =
  /\b(?:never (?:told?|says?|said|speaks?|spoken|shown?|shows|asks?|asked|admits?|reveals?)|secret(?:ly)?|hid(?:es|den)|will not|won['’]t|doesn['’]t (?:say|tell)|told no one|would like|wants?|wishes)\b/i

function whatTheyWant({ about, store }: Asked) {
  const [want, fear] = [detail(about, 'motivation'), detail(about, 'fear')]
  // The script is emptied so that only what the record itself tells is searched. Sentences that
  // open with a label, such as “Fear: the dark”, are dropped, which keeps fields from being
  // repeated as hints.
  const hints = toldOf({ ...about, script: '' })
    .map(({ text }) => text)
    .filter((text) => kept.test(text) && !/^[\w ]+: /.test(text))
  const lines = [
    want && `**Wants:** ${want}`,
    fear && `**Fears:** ${fear}`,
    ...hints.slice(0, 3).map((hint) => `**Keeps back:** ${hint}`),
  ].filter((line): line is string => Boolean(line))
  return {
    content:
      lines.length > 0
        ? `${linkTo(about, store)}:\n\n${inLines(lines)}`
        : `Nothing says yet what ${linkTo(about, store)} wants. One sentence under “Motivation” would change every scene with them.`,
  }
}

/** Something that belongs to somebody else tells a story by itself. */
function newLook({ about, world, store }: Asked) {
  const looks = recordIn(about.fields.visual_identity)
  // Only the first piece of clothing is used: “Grey coat, boots and a scarf” gives “Grey coat”.
  const wears = textIn(looks.clothing)
    ?.split(/,| and /)[0]
    ?.trim()
  const others = tiesOf(world, about).map((tie) => otherEnd(tie, about))
  // The first person or thing tied to the character that has an accessory. Its first accessory is
  // the one that is lent.
  const lender = others.find((other) => listIn(recordIn(other.fields.visual_identity).accessories).length > 0)
  const borrowed = lender && listIn(recordIn(lender.fields.visual_identity).accessories)[0]
  const name = shortName(about)
  if (lender && borrowed) {
    const piece = `${shortName(lender)}’s ${borrowed}`
    return {
      content: `Let ${linkTo(about, store)} wear the ${borrowed} of ${linkTo(lender, store)}${wears ? ` with the ${lowered(wears)}` : ''}. Nobody has to say that something happened between them.\n\nSay “Draw ${name} wearing ${piece}” to see it.`,
    }
  }
  const hair = textIn(looks.hair)
  // Without anything to borrow, the change works against what is there: long or loose hair is cut,
  // else the first garment is torn. The large coat needs no details at all, so there is always
  // something to suggest.
  const change =
    hair && /long|loose/i.test(hair)
      ? 'short hair, cut in a hurry'
      : wears
        ? `a torn ${lowered(wears)}`
        : 'a coat that is too large'
  return {
    content: `Begin the next story with ${linkTo(about, store)} in ${change}, and tell only later how it came to that.\n\nSay “Draw ${name} in ${change}” to see it.`,
  }
}

/**
 * Only the first letter changes, so names further on keep their capitals. An empty string stays
 * empty.
 */
const lowered = (words: string) => words.charAt(0).toLowerCase() + words.slice(1)
