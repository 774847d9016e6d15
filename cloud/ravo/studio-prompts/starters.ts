/*
 * Answers the openings that the assistant's page offers, in two lists. Those for an open universe
 * look at its films and characters and pass the work on to nextSteps or missingCharacter. Those
 * from before there is a world have no records to read, so they are fixed texts, each ending in a
 * sentence that the reader can say next.
 */
import { ofKind } from '@/cloud/writing/story-facts'
import { linkTo } from '@/cloud/writing/studio-address'
import { AskBack } from '../ask-back'
import { inWords } from '../in-words'
import { nextSteps } from './next-steps'
import { missingCharacter } from './of-universe'
import { type Asked, prompt, type StudioPrompt } from './studio-prompt'

/** What the assistant's page offers to begin with. */
export const starterPrompts: StudioPrompt[] = [
  prompt(
    /^Help me plan the next scene in .+\. First check the existing projects/,
    'asked back',
    whichProject,
  ),
  prompt(/^Help me develop a character for .+\. Start by reviewing/, 'drafted', (asked) => {
    const cast = ofKind(asked.world, 'character')
    const known = cast.slice(0, 8).map((person) => linkTo(person, asked.store))
    // The offer has to be passed on along with the text. The text ends by asking for a “yes”,
    // which would have nothing to stand for without it.
    const { content, offers } = missingCharacter(asked)
    // The cast, eight people at most, is put in front of the suggestion. In a universe without
    // characters the suggestion stands alone.
    return { content: known.length > 0 ? `You have ${inWords(known)}. ${content}` : content, offers }
  }),
]

/** Those that come before there is any world. */
export const firstPrompts: StudioPrompt[] = [
  prompt(/^Help me shape an original world\./, 'asked back', () => ({
    content: `What is the one thing that is different there? Who has to live with it? And should it feel warm, dark or funny?\n\nTell me in one sentence, as in “Create a universe called Saltmere, a coast where the tide brings letters from people who aren’t born yet”.`,
  })),
  prompt(/^Help me plan a short film\./, 'asked back', () => ({
    content: `Who wants what, and what is in the way? How many minutes do you have, and what should the first picture be?\n\nBegin in an open universe with “Create a movie called The Last Ferry, about two sisters who share one ticket”. Then add “Create a scene called …” for each moment.`,
  })),
  prompt(/^Help me develop an original manga\./, 'asked back', () => ({
    content: `Who is it about, where do they live, and what happens on the first page that has never happened before?\n\nBegin in an open universe with “Create a manga called Night Bus”, and then “Create a character called Ren, a driver who never sleeps”.`,
  })),
]

function whichProject(asked: Asked) {
  const movies = ofKind(asked.world, 'movie')
  const [movie] = movies
  if (!movie) {
    return {
      content:
        'There is no film in this universe yet. Say “Create a movie called …”, and its first scene is next.',
    }
  }
  // With a single film there is nothing to ask. It takes the place of what the page was about, so
  // that the next steps are those of the film.
  if (movies.length === 1) return nextSteps({ ...asked, about: movie })
  // With several films the choice is the reader's, so this asks back with a link to each, joined
  // by “or”.
  throw new AskBack(
    `For which film: ${inWords(
      movies.map((one) => linkTo(one, asked.store)),
      'or',
    )}?`,
    'record',
  )
}
