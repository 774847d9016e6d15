/*
 * Gives each tab id its label and its icon. Both are looked up in one table, and both have a
 * fallback, so an id that isn't in it still gets a usable tab. The label may also depend on the
 * type of entity, while the icon never does.
 */
import {
  AudioLines,
  Box,
  FileText,
  Film,
  Image,
  LayoutGrid,
  Library,
  ListChecks,
  type LucideIcon,
  MessageCircle,
  MonitorPlay,
  PanelsTopLeft,
  ScrollText,
  Search,
  Shapes,
  Share2,
  UsersRound,
  Video,
} from 'lucide-react'
import type { ReactElement } from 'react'
import {
  BookIcon,
  CutIcon,
  ItemIcon,
  PlaceIcon,
  StageIcon,
  StoryboardIcon,
} from '@/frontend/components/entity-marks/entity-type-icon'
import { text } from '@/frontend/lib/language/text'

/**
 * Some ids share a label, such as `video` and `videos`, or `projects` and `movies`. The
 * `undefined` in the type makes each lookup allow for an unknown id.
 */
const tabs: Record<string, [label: string, icon: LucideIcon] | undefined> = {
  overview: [text('Overview'), LayoutGrid],
  description: [text('Description'), FileText],
  chat: [text('Chat'), MessageCircle],
  search: [text('Search'), Search],
  images: [text('Images'), Image],
  videos: [text('Videos'), Video],
  video: [text('Videos'), Video],
  audios: [text('Audios'), AudioLines],
  audio: [text('Audios'), AudioLines],
  threed: [text('3D'), Box],
  media: [text('Media'), Library],
  entities: [text('Assets'), Shapes],
  graph: [text('Graph'), Share2],
  storyboard: [text('Storyboards'), StoryboardIcon],
  stage: [text('Stage'), StageIcon],
  content: [text('Content'), FileText],
  scene: [text('Scene'), FileText],
  script: [text('Script'), ScrollText],
  scenes: [text('Scenes'), Film],
  production: [text('Production'), ListChecks],
  edition: [text('Cuts'), CutIcon],
  finalCuts: [text('Final Cuts'), MonitorPlay],
  chapters: [text('Chapters'), PanelsTopLeft],
  reader: [text('Books'), BookIcon],
  projects: [text('Movies'), Film],
  productions: [text('Books & Movies'), Film],
  movies: [text('Movies'), Film],
  books: [text('Books'), BookIcon],
  characters: [text('Characters'), UsersRound],
  places: [text('Places'), PlaceIcon],
  items: [text('Items'), ItemIcon],
}

/**
 * For these types `description` is called "Lore"; a `scene` or a `project` keeps "Description".
 */
const loreTypes = ['universe', 'character', 'place', 'item', 'movie', 'book']

/** In English. An unknown tab is called by its id. */
export function getEntityTabLabel(tab: string, entityType = ''): string {
  // The exceptions must come before the table, which has an entry for both ids and would answer
  // first. Left without an `entityType`, neither applies.
  if (tab === 'description' && loreTypes.includes(entityType)) return text('Lore')
  if (tab === 'chat' && entityType === 'character') return text('Conversations')
  return tabs[tab]?.[0] ?? tab
}

/**
 * The icon is hidden from screen readers, so the tab has to carry a name of its own. A given
 * `className` replaces the default size instead of adding to it.
 */
export function getEntityTabIcon(tab: string, className = 'size-3.5'): ReactElement {
  const Icon = tabs[tab]?.[1] ?? FileText
  return <Icon aria-hidden className={className} />
}
