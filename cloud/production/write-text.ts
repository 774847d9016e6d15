import { countTokens } from '@/frontend/lib/making/pricing/request-prices'
import { estimateTextPrice } from '@/frontend/lib/making/pricing/text-price'
import { makeText, type TextOrder } from '../artists/make-text'
import { languageOf } from '../artists/talk/languages'
import { isDoneByOthers } from '../artists/talk/verbs'
import { amountOf } from '../artists/texts/amounts'
import { editIn, moodIn } from '../artists/texts/edits'
import { addsMoment, readWish } from '../artists/texts/instruction'
import { asStory, isDeedOfOne } from '../artists/texts/wished-deeds'
import { worldOfText } from '../making/text/text-world'
import { sentText } from '../records/sent-values'
import type { Step, StepOutcome } from './step-maker'
import { wishedLength } from './wished-length'

const modelOf = ({ config }: Step) =>
  config.generation_strategy === 'quality' ? 'gpt-6.1-terra' : 'gpt-6-luna'

/** The most that a step pays for so many texts. */
export const priceOfTexts = (step: Step, texts = 1): number =>
  estimateTextPrice(step.prices, {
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
    /** @param order With a note of what somebody wants done differently. */
    write: ({
      note = '',
      ...order
    }: Pick<TextOrder, 'kind' | 'context' | 'systemPrompt'> & { note?: string }): string => {
      // It comes first; behind a text, it would count as a part of it.
      const context = [noteAsStory(note), order.context].filter(Boolean).join(' ')
      const text = makeText({
        ...order,
        isTold: true,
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
      cost: estimateTextPrice(step.prices, { model, ...tokens }),
    }),
  }
}

/** Whether a writer can do what a part of a note says: "Make it sadder", "Add a storm", "Pim should watch the fog". */
export function isForWriter(words: string): boolean {
  const wish = readWish(words, languageOf(words))
  const [, verb = ''] = words.split(' ')
  const edit = editIn(words)
  // "Shorter and funnier" asks for more than one change.
  const isOneChange = edit && (edit.from || edit.change === 'mood' || !moodIn(words))
  return (
    (isOneChange && !isDoneByOthers(verb)) ||
    amountOf(words, 'panel') !== undefined ||
    wishedLength(words) !== undefined ||
    (someThing.test(wish.topic ?? '') && addsMoment(words, wish)) ||
    (asStory(words) !== words && !/ should have /.test(words)) ||
    isDeedOfOne(words)
  )
}

const someThing = /^(?:an?|some|eine?[nrs]?|une?|un[oa]?|uma?) /i

/** "Pim should watch the fog" becomes a sentence of the story: "Pim watches the fog." */
export const noteAsStory = (note: string): string =>
  asStory(note)
    .trim()
    .replace(/([^.!?。！？])$/u, '$1.')
