/*
 * Gives each kind of launcher entry an icon and a text colour class, and finds icons for the
 * headings of command groups.
 */
import {
  ArrowRight,
  BookOpen,
  Clapperboard,
  Clock,
  Film,
  Globe,
  type LucideIcon,
  MapPin,
  Package,
  Play,
  Plus,
  Scissors,
  ScrollText,
  Search,
  SlidersHorizontal,
  User,
} from 'lucide-react'
import type { LauncherKind } from './launcher-index'

/**
 * A full record rather than a partial one, so a kind added to LauncherKind doesn't compile until
 * it has an icon here. The tones below work the same way.
 */
export const kindIcons: Record<LauncherKind, LucideIcon> = {
  universe: Globe,
  character: User,
  place: MapPin,
  item: Package,
  movie: Clapperboard,
  book: BookOpen,
  comic: BookOpen,
  manga: BookOpen,
  scene: Clapperboard,
  chapter: ScrollText,
  cut: Scissors,
  finalCut: Film,
}

export const kindTones: Record<LauncherKind, string> = {
  universe: 'text-entity-universe',
  character: 'text-entity-character',
  place: 'text-entity-place',
  item: 'text-entity-item',
  movie: 'text-entity-movie',
  book: 'text-entity-book',
  comic: 'text-entity-book',
  manga: 'text-entity-book',
  scene: 'text-entity-scene',
  chapter: 'text-entity-book',
  cut: 'text-channel-video',
  finalCut: 'text-channel-video',
}

/**
 * Looked up by the exact text, so 'Go to' needs its capital and its space.
 */
const sectionIcons = new Map([
  ['Run', Play],
  ['Change', SlidersHorizontal],
  ['Create', Plus],
  ['Go to', ArrowRight],
  ['Find', Search],
  ['Recent', Clock],
])

/** For the groups of what can be done, in place of what can be opened. */
export function sectionIcon(section: string): LucideIcon {
  // An unlisted section gets Play, the same icon as 'Run'.
  return sectionIcons.get(section) ?? Play
}
