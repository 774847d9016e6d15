/*
 * Answers three questions about an item of the world. For its owners and its cost it gathers
 * sentences already told, keeps those that match a list of telling words or a name, and quotes up
 * to four. Where nothing matches, it says so and suggests what to write. Only the vivid sentence
 * is newly drafted.
 */
import { draftText } from '@/cloud/writing/draft-text'
import { speaksOf } from '@/cloud/writing/speaks-of'
import { ofKind, otherEnd, tiesOf } from '@/cloud/writing/story-facts'
import { linkTo } from '@/cloud/writing/studio-address'
import { tieInWords } from '@/cloud/writing/tie-in-words'
import { type Told, toldOf } from '@/cloud/writing/told-of-world'
import { quoted } from '../world/tell-about'
import { type Asked, prompt, promptsAbout } from './studio-prompt'

export const itemPrompts = promptsAbout(
  ['item'],
  [
    prompt('Who has owned this before?', 'told', owners),
    prompt('What does this item cost its owner?', 'told', cost),
    prompt('Describe it in one vivid sentence', 'drafted', vividSentence),
  ],
)

function owners({ about, world, store }: Asked) {
  // Ties to characters are put into words and dressed as told sentences, so that `quoted` can
  // treat them like the lore.
  const tied = tiesOf(world, about)
    .filter((tie) => otherEnd(tie, about).kind === 'character')
    .map(({ source, target, type, note }): Told => ({
      text: [tieInWords(source.name, type, target.name), note].filter(Boolean).join(' '),
      record: source,
      of: 'self',
    }))
  const people = ofKind(world, 'character')
  // A sentence counts if it has a word of owning, making or passing on, or if it speaks of any
  // character of the world.
  const told = toldOf(about).filter(
    ({ text }) =>
      /\b(?:own(?:s|ed|er)|belong(?:s|ed)|made by|knitted|forged|inherited|stole|gave|mother|father|died)\b/i.test(
        text,
      ) || people.some((person) => speaksOf(text, person)),
  )
  // Ties stand first, so the limit of four cuts sentences from the lore before it cuts a tie.
  const found = [...tied, ...told].slice(0, 4)
  return {
    content:
      found.length > 0
        ? quoted(found, store)
        : `Nobody is known to have owned ${linkTo(about, store)}. An owner who wants it back would be a story.`,
  }
}

/**
 * Words that hint at a price or a limit. Both the straight and the curly apostrophe are accepted,
 * so “can't” matches however it was typed.
 */
const price =
  /\b(?:costs?|price|pays?|loses?|lost|takes?|forgets?|as long as|burns?|never|only|cannot|can['’]t|danger(?:ous)?|heav(?:y|ier)|harm|sleep|life|memor(?:y|ies)|wasn['’]t|didn['’]t)\b/i

function cost({ about, world, store }: Asked) {
  // The universe's rules seldom use an item's full name, so its last word is enough: “The Brass
  // Key” is looked for as “key”. Text and name are both lowered to make case irrelevant, and the
  // spread makes a copy, so the record keeps its name.
  const rules = toldOf(world.universe).filter(({ text }) =>
    speaksOf(text.toLowerCase(), { ...about, name: lastWord(about.name) }),
  )
  const own = toldOf(about).filter(({ text }) => price.test(text))
  // What is told of the item itself comes first; rules of the universe fill the places that
  // remain, and they too must mention a price.
  const found = [...own, ...rules.filter(({ text }) => price.test(text))].slice(0, 4)
  return {
    content:
      found.length > 0
        ? quoted(found, store)
        : `Nothing says yet what ${linkTo(about, store)} costs. What does its owner have to give up each time?`,
  }
}

const lastWord = (name: string) => name.toLowerCase().split(/\s+/).at(-1) ?? name

function vividSentence({ about, world, store }: Asked) {
  const order = { kind: 'description' as const, universe: world.universe, about }
  return { content: draftText(`Describe ${about.name} in one vivid sentence`, order, store) }
}
