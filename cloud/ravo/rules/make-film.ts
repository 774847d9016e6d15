/*
 * Answers a wish for a whole film with directions, and starts nothing itself. The wording depends
 * on whether the user is an administrator and whether a movie is open. Without an open movie, an
 * administrator gets a link to “New movie” if the universe is found.
 */
import { linkTo, studioAddress } from '@/cloud/writing/studio-address'
import type { Rule } from '../rule'
import { politely } from '../wishes/read-wishes'

/**
 * “Make me a short animated film” fits. A full stop, colon or semicolon before the article ends
 * the search, so a film that is only part of a told story doesn't count.
 */
const whole =
  /^(?:make|produce|shoot|film)\b[^.:;]*?\b(?:an?|my) (?:[\w-]+,? ){0,4}(?:film|movie)\b(?! (?:poster|title|name))/i

/** A whole film is made step by step, with a budget and approvals: this says where. */
export const makeFilm: Rule = ({ text, universe, shown }, { call: { store, user } }) => {
  if (!whole.test(text.replace(politely, ''))) return undefined
  const holder = store.find('universe', universe?.id ?? '')
  const open = shown?.kind === 'movie' ? shown : undefined
  if (!user.isAdmin) {
    return {
      content: `A film is made scene by scene. ${open ? `Add them to ${linkTo(open, store)}` : 'Begin with “New movie”'}, and I write them with you.`,
    }
  }

  const steps =
    'There you set the scenes and the budget, and approve the script, the frames, the clips and the edit on the way.'
  if (open) {
    return {
      content: `The [production factory](${studioAddress(open, store)}/production) makes a whole film. ${steps}`,
    }
  }
  const start = holder ? `[New movie](${studioAddress(holder, store)}/movies/new)` : '“New movie”'
  return {
    content: `The production factory makes a whole film. Tell its story in a ${start}, then choose “Open production factory” in the menu on its page. ${steps}`,
  }
}
