/*
 * Keeps the questions offered for each kind of open thing in one table. One export looks up a
 * single kind and falls back to an empty list, the other joins the whole table into one list
 * without repeats. Kinds that share a list point to the same array, so a change to that array
 * shows under both.
 */
import { text } from '@/frontend/lib/language/text'

const ofEdits = [
  text('Tighten the rhythm of this edit'),
  text('Suggest where a cut would help'),
  text('Which clips are not used yet?'),
]

const ofProse = [
  text('Suggest what happens next'),
  text('Where does this chapter lose momentum?'),
  text('Tighten this without changing its voice'),
]

/**
 * Comic and Manga both use this list, so its wording has to suit either.
 */
const ofComics = [
  text('Which panel carries the most weight here?'),
  text('How could the page turn land harder?'),
  text('Write dialogue for the selected panel'),
]

/**
 * The keys are matched exactly, capital letter included: 'Scene' finds its three questions,
 * 'scene' finds none.
 */
const suggestions: Record<string, readonly string[]> = {
  Universe: [
    text('Suggest a character this world is missing'),
    text('What are the loose ends across this universe?'),
    text('Write a short history of this universe'),
  ],
  Character: [
    text('Describe how this character speaks'),
    text('What does this character want and never say?'),
    text('Suggest a change of look for the next story'),
  ],
  Place: [
    text('Describe this place at night'),
    text('Who would live or work here?'),
    text('What happened here before the story began?'),
  ],
  Item: [
    text('Who has owned this before?'),
    text('What does this item cost its owner?'),
    text('Describe it in one vivid sentence'),
  ],
  Movie: [
    text('Suggest the next scene'),
    text('Where does this movie lose momentum?'),
    text('Draft a one-paragraph logline'),
  ],
  Scene: [
    text('Shape this scene into shots'),
    text('What is missing from this scene?'),
    text('Suggest a stronger opening shot'),
  ],
  Sequence: [
    text('Plan the sequence from the script'),
    text('Where is the pacing off?'),
    text('Which shots are missing coverage?'),
  ],
  Direct: [
    text('What would make this shot stronger?'),
    text('Suggest a camera move for this shot'),
    text('Does this shot match the ones around it?'),
  ],
  Composition: ofEdits,
  Cut: ofEdits,
  Factory: [
    text('Where is the production blocked?'),
    text('What needs my approval?'),
    text('Summarise what has been made so far'),
  ],
  Book: ofProse,
  Chapter: ofProse,
  Comic: ofComics,
  Manga: ofComics,
}

/** Questions to begin with, by the kind of what is open. */
export const ravoContextSuggestions = (kind: string): readonly string[] => suggestions[kind] ?? []

/**
 * Flattening yields the shared lists twice, once for Composition and again for Cut, for instance;
 * the Set keeps the first of each text and so the order of the table.
 */
export const ravoSuggestions = (): string[] => [...new Set(Object.values(suggestions).flat())]
