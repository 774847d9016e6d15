import { checkPrompt } from './unsafe-words'
import type { RouteGroup } from '../requests/family'
import { sentText } from '../records/sent-values'

/** Warns people before a model refuses what they wrote. */
export const promptSafety: RouteGroup = {
  routes: [{ method: 'POST', path: '/nsfw/check', run: ({ body }) => checkPrompt(sentText(body.text)) }],
}
