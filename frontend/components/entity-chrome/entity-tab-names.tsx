/*
 * Maps tab ids to an English label and an icon through one shared table. Labels may vary with the
 * entity type, icons do not.
 */
import {
  AudioLines,
  Box,
  FileText,
  Film,
  Image,
  LayoutGrid,
  Library,
  type LucideIcon,
  MessageCircle,
  MonitorPlay,
  Search,
  Shapes,
  Share2,
  UsersRound,
  Video,
} from 'lucide-react'
import type { ReactElement } from 'react'
import { BookIcon, CutIcon, ItemIcon, PlaceIcon, StoryboardIcon } from './entity-type-icon'

/**
 * Some ids come in two forms, such as `video` and `videos`, with the same entry for both. The
 * undefined in the type makes callers deal with unknown ids.
 */
const tabs: Record<string, [label: string, icon: LucideIcon] | undefined> = {
  overview: ['Overview', LayoutGrid],
  description: ['Description', FileText],
  chat: ['Chat', MessageCircle],
  search: ['Search', Search],
  images: ['Images', Image],
  videos: ['Videos', Video],
  video: ['Videos', Video],
  audios: ['Audios', AudioLines],
  audio: ['Audios', AudioLines],
  threed: ['3D', Box],
  media: ['Media', Library],
  entities: ['Assets', Shapes],
  graph: ['Graph', Share2],
  storyboard: ['Storyboard', StoryboardIcon],
  content: ['Content', FileText],
  scene: ['Scene', FileText],
  scenes: ['Scenes', Film],
  edition: ['Cuts', CutIcon],
  finalCuts: ['Final Cuts', MonitorPlay],
  projects: ['Movies', Film],
  productions: ['Books & Movies', Film],
  movies: ['Movies', Film],
  books: ['Books', BookIcon],
  characters: ['Characters', UsersRound],
  places: ['Places', PlaceIcon],
  items: ['Items', ItemIcon],
}

const loreTypes = ['universe', 'character', 'place', 'item']

/** In English. An unknown tab is called by its id. */
export function getEntityTabLabel(tab: string, entityType = ''): string {
  // These two cases must come before the table, which has entries for both ids. `description` is
  // `Lore` for a place but `Description` for a movie.
  if (tab === 'description' && loreTypes.includes(entityType)) return 'Lore'
  if (tab === 'chat' && entityType === 'character') return 'Conversations'
  return tabs[tab]?.[0] ?? tab
}

export function getEntityTabIcon(tab: string, className = 'size-3.5'): ReactElement {
  // An unknown tab gets the page icon. A tab called `Lore` keeps the icon of `description`.
  const Icon = tabs[tab]?.[1] ?? FileText
  return <Icon aria-hidden className={className} />
}
