import { countTokens } from '@/frontend/lib/making/pricing/request-prices'
import { estimateTextPrice } from '@/frontend/lib/making/pricing/text-price'
import { makeText, type TextOrder } from '../artists/make-text'
import { isDoing, verbOfOthers } from '../artists/talk/verbs'
import { priceCatalog } from '../making/pricing/prices'
import { worldOfText } from '../making/text/text-world'
import { sentText } from '../records/sent-values'
import type { Step, StepOutcome } from './step-maker'

const modelOf = ({ config }: Step) =>
  config.generation_strategy === 'quality' ? 'gpt-6.1-terra' : 'gpt-6-luna'

/** The most that a step pays for so many texts. */
export const priceOfTexts = (step: Step, texts = 1): number =>
  estimateTextPrice(priceCatalog(step.store.database), {
    model: modelOf(step),
    inputTokens: 1000 * texts,
    outputTokens: 2000 * texts,
  })

/** Writes the texts of a step from what its world holds, and keeps the bill. */
export function textWriter(step: Step) {
  const { universe, task, store } = step
  const model = modelOf(step)
  const tokens = { inputTokens: 0, outputTokens: 0 }
  return {
    write: (order: Pick<TextOrder, 'kind' | 'context' | 'systemPrompt'>): string => {
      // What somebody wants done differently comes first; behind a text, it would count as a part of it.
      const context = [noteAsStory(task.note), order.context].filter(Boolean).join(' ')
      const text = makeText({
        ...order,
        context,
        genre: sentText(universe.fields.genre),
        world: worldOfText({ universeId: universe.id, entityId: '' }, context, store),
        // Another attempt gives another wording; the same one, begun anew, gives the same.
        seed: task.attempt_count,
      })
      tokens.inputTokens += countTokens(context)
      tokens.outputTokens += countTokens(text)
      return text
    },
    bill: (): Pick<StepOutcome, 'cost' | 'model'> => ({
      model,
      cost: estimateTextPrice(priceCatalog(store.database), { model, ...tokens }),
    }),
  }
}

/** "Pim should watch the fog" becomes a sentence of the story: "Pim watches the fog." */
export function noteAsStory(note: string): string {
  const told = note.replace(wishForOne, (wish, who: string, verb: string) =>
    isDoing(verb) && verb !== 'be' ? `${who} ${verbOfOthers(verb)}` : wish,
  )
  return told.trim().replace(/([^.!?。！？])$/u, '$1.')
}

const wishForOne =
  /(?<=^|[.!?]\s+)(?!(?:They|We|You|I|All|Both) )(\p{Lu}[\p{L}’'-]*(?: \p{Lu}[\p{L}’'-]*)?) should (\p{Ll}+)/gu
