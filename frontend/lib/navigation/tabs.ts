/*
 * Turns the tab named in an address into one that the page really has. Universes, projects,
 * entities and scenes each have a set of valid names and a map of aliases, and validTab tries the
 * alias first, then the set, then the fallback. Further functions carry a project's tab over
 * between book and movie, and sort the finer media tabs into the section that holds them.
 */
import { text } from '../language/text'

type Tab = string | null | undefined

const universeTabs = new Set([
  'overview',
  'description',
  'media',
  'entities',
  'movies',
  'books',
  'graph',
  'search',
  'images',
  'videos',
  'audios',
  'characters',
  'places',
  'items',
])
const projectTabs = new Set([
  'overview',
  'description',
  'media',
  'images',
  'videos',
  'audio',
  'script',
  'scenes',
  'chapters',
  'edition',
  'production',
  'finalCuts',
  'reader',
])
const entityTabs = new Set([
  'overview',
  'description',
  'media',
  'images',
  'videos',
  'audios',
  'threed',
  'chat',
  'movies',
  'books',
])
const sceneTabs = new Set(['script', 'storyboard', 'stage', 'media', 'gallery', 'video', 'audio'])

// Other names under which a tab may stand in an address.
const universeAliases = new Map([
  ['audio', 'audios'],
  ['character', 'characters'],
  ['place', 'places'],
  ['item', 'items'],
])
/**
 * The other way round than for universes and entities, which say 'audios' where a project says
 * 'audio'.
 */
const projectAliases = new Map([['audios', 'audio']])
const entityAliases = new Map([
  ['audio', 'audios'],
  ['projects', 'movies'],
  ['productions', 'movies'],
])
const sceneAliases = new Map([['overview', 'script']])

/** The names that breadcrumbs show; the overview has none. */
export const tabLabels: Readonly<Record<string, string | undefined>> = {
  description: text('Lore'),
  media: text('Media'),
  entities: text('Entities'),
  movies: text('Movies'),
  books: text('Books'),
  graph: text('Graph'),
  characters: text('Characters'),
  places: text('Places'),
  items: text('Items'),
  images: text('Images'),
  videos: text('Videos'),
  audios: text('Audios'),
  audio: text('Audios'),
  search: text('Search'),
  script: text('Script'),
  scenes: text('Scenes'),
  chapters: text('Chapters'),
  edition: text('Cuts'),
  finalCuts: text('Final Cuts'),
  reader: text('Reader'),
  chat: text('Conversations'),
  threed: text('3D'),
  storyboard: text('Storyboards'),
  stage: text('Stage'),
  gallery: text('Images'),
  video: text('Videos'),
}

export function normalizeUniverseTab(tab: Tab) {
  return validTab(tab, universeTabs, universeAliases, 'overview')
}

export function normalizeProjectTab(tab: Tab, fallback = 'overview') {
  return validTab(tab, projectTabs, projectAliases, fallback)
}

export function normalizeEntityTab(tab: Tab, fallback = 'overview') {
  return validTab(tab, entityTabs, entityAliases, fallback)
}

/** `hint` is what brought the person here; it decides when the address names no tab. */
export function normalizeSceneTab(tab: Tab, hint?: string | null, fallback = 'script') {
  // A hint counts only if no tab is named at all. 'overview' with the hint 'stage' gives 'script',
  // and an unknown name gives the fallback, not the hint.
  if (!tab && hint === 'stage') return 'stage'
  if (!tab && hint === 'new-sequence') return 'storyboard'
  return validTab(tab, sceneTabs, sceneAliases, fallback)
}

/** Only characters talk. */
export const normalizeSilentEntityTab = (tab: Tab) => (tab === 'chat' ? 'overview' : normalizeEntityTab(tab))

/**
 * Not the reverse of the movie's map: 'edition' becomes 'chapters' for a book, and 'chapters'
 * becomes 'scenes' for a movie, so going there and back can end on another tab.
 */
const bookTabs = new Map([
  ['scenes', 'chapters'],
  ['edition', 'chapters'],
  ['finalCuts', 'reader'],
])
const movieTabs = new Map([
  ['chapters', 'scenes'],
  ['reader', 'finalCuts'],
])

/** The tab's place on the page of a book ("paper") or a movie. */
export function projectTabForKind(tab: string, kind: 'paper' | 'movie' = 'movie') {
  // Holds for both kinds, before their maps are asked. The alias 'audios' is not known here, so
  // the tab has to be normalized first.
  if (tab === 'images' || tab === 'videos' || tab === 'audio') return 'media'
  return (kind === 'paper' ? bookTabs : movieTabs).get(tab) ?? tab
}

/**
 * Tells which part of the media section is open; 'media' itself, like a missing tab, opens the
 * images.
 */
export function projectMediaTab(tab: Tab) {
  return tab === 'videos' || tab === 'audio' ? tab : 'images'
}

/** The section of a scene's page in which a tab stands. */
export function sceneTabSection(tab: string) {
  return tab === 'gallery' || tab === 'video' || tab === 'audio' ? 'media' : tab
}

export function sceneMediaTab(tab: Tab) {
  return tab === 'video' || tab === 'audio' ? tab : 'gallery'
}

/**
 * The fallback is given back as it is, without a look into the set, so callers must pass a name
 * that their page has. An alias is followed once, and its target must stand in the set.
 */
function validTab(tab: Tab, tabs: Set<string>, aliases: Map<string, string>, fallback: string) {
  const named = aliases.get(tab ?? '') ?? tab ?? ''
  return tabs.has(named) ? named : fallback
}
