import { sentText } from '@/cloud/records/sent-values'
import type { RouteGroup } from '@/cloud/requests/family'
import { checkPrompt } from './unsafe-words'

/** Warns people before a model refuses what they wrote. */
export const promptSafety: RouteGroup = {
  routes: [{ method: 'POST', path: '/nsfw/check', run: ({ body }) => checkPrompt(sentText(body.text)) }],
}
