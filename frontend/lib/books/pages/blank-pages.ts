import type { ChapterPage } from '@/frontend/lib/records/page'

/** The pages with which a chapter begins. More than these are somebody's work, even without pictures. */
const mostStarters = 8

/** Whether all that a chapter has are the empty pages with which it began, so that they may be replaced. */
export function chapterHasOnlyBlankPages({ pages }: { pages: readonly ChapterPage[] }): boolean {
  return pages.length <= mostStarters && pages.every(isBlank)
}

function isBlank({ templateId, layers }: ChapterPage): boolean {
  return (
    templateId !== 'custom' &&
    layers.every(
      ({ type, settings }) => type === 'placeholder' && !settings.imageUrl && !settings.panelScript,
    )
  )
}
