/** How the frame gives a page its room. */
export type PageFrame =
  /** Fills the window, without the header. */
  | 'assistant'
  /** Fill the window and scroll their own panes. */
  | 'chapter-editor'
  | 'cut-editor'
  | 'workspace'
  /** The same, on a tab beside others that scroll as a whole. */
  | 'chat'
  /** Scroll their own panes once the window is wide enough for several. */
  | 'reading'
  | 'form'
  /** Scrolls as a whole. */
  | 'page'

/** Writes an address pattern in which `*` stands for one segment. */
const address = (pattern: string) => new RegExp(pattern.replaceAll('*', '[^/]+'))

const cutEditor = address('/studio/universes/*/movies/*/cuts/*')
const storyboard = address('/studio/universes/*/movies/*/scenes/*/storyboards(/|$)')
const chapterEditor = address('/studio/universes/*/books/*/(chapters|covers)/*$')
const character = address('/studio/universes/*/characters/(?!new$|edit$)*$')

const frames: [RegExp, PageFrame][] = [
  [/^\/studio\/agent(\/|$)/, 'assistant'],
  [cutEditor, 'cut-editor'],
  [storyboard, 'workspace'],
  [chapterEditor, 'chapter-editor'],
  [address('/studio/universes/*/(books/*/chapters|movies/*/scenes)/*/write$'), 'workspace'],
  [address('/studio/universes/*/books/*/chapters/*/script$'), 'workspace'],
  [address('/studio/universes/*/books/*/read$'), 'workspace'],
  [/^\/studio\/prompt-library(\/|$)/, 'workspace'],
  [/^\/studio\/(wiki(\/|$)|profile\/?$)/, 'reading'],
  [address('/studio/universes/(new|*/edit)$'), 'form'],
  [address('/studio/universes/*/(characters|items|places|movies|books)/(new|*/edit)$'), 'form'],
]

export function pageFrame(path: string, tab?: string | null): PageFrame {
  if (tab === 'chat' && character.test(path)) return 'chat'
  return frames.find(([pattern]) => pattern.test(path))?.[1] ?? 'page'
}

/** Editors keep the header until a person hides it: their panes scroll all the time. */
export function keepsHeader(path: string) {
  return [cutEditor, storyboard, chapterEditor].some((pattern) => pattern.test(path))
}

const wholeWindow = 'h-dvh overflow-clip'

/** The classes of the main area and of the page's place in it, beside the room for the header. */
export const frameClasses: Record<PageFrame, { main?: string; content: string }> = {
  assistant: { main: wholeWindow, content: 'min-h-0' },
  'chapter-editor': { main: wholeWindow, content: 'min-h-0 px-3 pb-2 sm:px-4' },
  'cut-editor': { main: wholeWindow, content: 'min-h-0 px-2 pb-2 md:pb-3' },
  workspace: { main: wholeWindow, content: 'min-h-0 px-3 pb-2 sm:px-4 md:pb-3' },
  chat: { main: wholeWindow, content: 'min-h-0 px-3 pb-2 sm:px-4 md:pb-3' },
  reading: { main: 'lg:h-dvh lg:overflow-clip', content: 'px-3 pb-3 sm:px-4 lg:min-h-0 lg:pb-2' },
  form: { main: 'xl:h-dvh xl:overflow-clip', content: 'px-3 pb-8 sm:px-4 xl:min-h-0 xl:pb-3' },
  page: { content: 'px-3 pb-6 sm:px-4 md:pb-8' },
}
