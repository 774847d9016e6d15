import { text } from '@/frontend/lib/language/text'
import {
  suggestedForComposition,
  suggestedForProposal,
  suggestedForSequence,
} from '@/frontend/lib/ravo/chat/proposal-suggestions'
import { Refusal } from '../records/refusal'
import { sentText } from '../records/sent-values'
import { createEnglishForm } from './english-form'
import type { Route } from './family'

const englishForm = createEnglishForm([
  ...suggestedForSequence,
  ...suggestedForComposition,
  ...suggestedForProposal,
])

/** Rules go through a request many times. */
const longestRequest = 2000

/** What the page says of the selected Shot stands before the request. */
const parts = /^(Selected proposed [\s\S]*?Creator request: )?([\s\S]*)$/

/** A route that reads an `instruction` in English, and understands the Studio's suggestions in all its languages. */
export function inAnyLanguage(route: Route): Route {
  return {
    ...route,
    run: undefined,
    async runAsync(call) {
      const [, context = '', request = ''] = parts.exec(sentText(call.body.instruction)) ?? []
      if (request.length > longestRequest) {
        const message = text('This is too long for one request. Say it in fewer words.')
        throw new Refusal(422, message, { error: 'invalid_proposal' })
      }
      call.body.instruction = context + (await englishForm(request))
      return call.database.transaction(() => route.run?.(call))
    },
  }
}
