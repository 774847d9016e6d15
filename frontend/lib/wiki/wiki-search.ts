import type { WikiArticleEntry } from './wiki-article-table'

/** What else people type who look for an article. */
const wikiSearchKeywords: Record<string, string | undefined> = {
  conversations: 'pin rename archive trash restore chat history right click',
  'ravo-overview': 'assistant microphone waveform voice tools preferences full screen chat',
  chapters: 'manga comic speech bubbles panel layers snapping zoom reading order pdf',
  'scene-workspace': 'room set object move rotate scale recolor style draft refined cameras',
  'camera-path-video': 'bookmarks camera movement mp4 recording saved views',
  'ai-generations-history': 'stuck failed pending refund charge billing waiting recovery',
  'guides-and-recovery': 'help tutorial walkthrough page guide missing broken retry',
  'mac-studio': 'apple desktop macos dmg install download version update',
}

/** Accents don't count on Latin letters. In Japanese, the same marks make another letter. */
export const normalizeWikiSearchText = (text: string) =>
  text
    .trim()
    .toLowerCase()
    .normalize('NFD')
    .replace(/(?<=\p{Script=Latin})\p{Diacritic}+/gu, '')
    .normalize('NFC')

export const wikiSearchText = ({ slug, title, description, section, tags }: WikiArticleEntry) =>
  normalizeWikiSearchText(
    [title, description, section, wikiSearchKeywords[slug], ...tags].filter(Boolean).join(' '),
  )

/** The articles that have every word somewhere, in their own order. */
export function searchWikiArticles(articles: readonly WikiArticleEntry[], query: string) {
  const words = normalizeWikiSearchText(query).split(/\s+/).filter(Boolean)
  return articles.filter((article) => {
    const text = words.length > 0 ? wikiSearchText(article) : ''
    return words.every((word) => text.includes(word))
  })
}
