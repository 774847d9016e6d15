import { askForUniverse } from '../ask-back'
import type { Rule } from '../rule'
import { onlyNames } from '../world/only-names'
import { tellAbout } from '../world/tell-about'
import { whoIsMeant } from '../world/who-is-meant'

const asking =
  /\?\s*$|^(?:who|whom|whose|what|where|when|why|how|which|is|are|was|were|did|does|do|has|have|tell|describe|explain|summari[sz]e|compare|remind)\b/i
/** Questions about the Studio, of which no universe tells. */
const aboutStudio =
  /\b(?:(?:how|where|when) (?:do|can|could|should) i|can (?:you|u|i)|are you|do i have|credits|how does (?:this|it) work|(?:pictures?|images?|clips?|videos?) cost|kannst du|können (?:wir|sie)|(?:peux|pouvez)[ -](?:tu|vous)|puedes|sai fare|puoi|você pode)\b/i

/** Whether a message asks about a story. */
export const asksOfWorld = (text: string) => asking.test(text) && !aboutStudio.test(text)

const named = ['character', 'place', 'item', 'movie', 'book', 'scene', 'chapter']

/** Tells what stands in the universe about a question, and where. A name alone asks who that is. */
export const nearestSentences: Rule = (question, { call: { store } }) => {
  const { text } = question
  if (!asksOfWorld(text) && !onlyNames(text, whoIsMeant(text, question, store, named))) return undefined
  if (!question.universe && store.all('universe').length > 0) throw askForUniverse()
  return tellAbout(question.text, question, store)
}
