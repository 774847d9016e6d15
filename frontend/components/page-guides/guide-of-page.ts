import type { PageGuide } from '@/frontend/lib/guides/page-guide'
import { resolvePageGuide } from '@/frontend/lib/guides/page-guides'
import { withWikiGuideLinks } from './wiki-guide-tips'

/** The guide of the page at an address. Only who shows a guide needs its texts, so this loads on demand. */
export function guideOfPage(path: string, query: Pick<URLSearchParams, 'get'>): PageGuide {
  return withWikiGuideLinks(resolvePageGuide(path), path, query.get('tab'), query.get('focus'))
}
