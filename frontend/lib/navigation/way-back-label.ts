import { text } from '../language/text'
import { splitHref } from './back-links'
import { tabLabels } from './tabs'

const labels: typeof tabLabels = {
  ...tabLabels,
  studio: text('Home'),
  overview: text('Overview'),
  production: text('Production'),
}

/** Names the tab or the list behind a way back, in English. Other pages have no short name. */
export function wayBackLabel(address: string): string | undefined {
  const { path, query } = splitHref(address)
  const tab = new URLSearchParams(query).get('tab')
  const [, list = ''] = /^\/(?:studio\/)?([a-z]+)$/.exec(path) ?? []
  return labels[tab ?? list]
}
