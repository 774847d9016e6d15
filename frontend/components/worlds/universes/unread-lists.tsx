import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { readingOf } from '@/frontend/lib/cache/reading'
import { universeLists, type UniverseOverview } from './universe-contents'

/** Says that some of what a universe holds is missing from the page. */
export function UnreadLists({ overview }: { overview: UniverseOverview }) {
  const query = readingOf(overview, ...universeLists)
  return query.error ? <UnreadNotice query={query} /> : null
}
