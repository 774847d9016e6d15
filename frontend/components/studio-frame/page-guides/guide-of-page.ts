/*
 * Finds the guide by the path alone, then has the wiki links added with the query's tab and focus,
 * either of which may be null.
 */
import type { PageGuide } from '@/frontend/lib/studio-frame/guides/page-guide'
import { resolvePageGuide } from '@/frontend/lib/studio-frame/guides/page-guides'
import { withWikiGuideLinks } from './wiki-guide-tips'

/** The guide of the page at an address. */
export function guideOfPage(path: string, query: Pick<URLSearchParams, 'get'>): PageGuide {
  return withWikiGuideLinks(resolvePageGuide(path), path, query.get('tab'), query.get('focus'))
}
