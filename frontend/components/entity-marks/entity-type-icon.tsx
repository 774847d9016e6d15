/*
 * Ties each listed kind of record to one lucide icon and draws it on request. The icons exported
 * under names of their own are the ones the map uses, so changing such an alias changes both the
 * direct uses and EntityTypeIcon.
 */
import {
  BookOpen,
  Clapperboard,
  Film,
  GalleryHorizontalEnd,
  Globe,
  Inbox,
  type LucideIcon,
  MapPin,
  MonitorPlay,
  Scissors,
  ScrollText,
  Swords,
  Theater,
  User,
} from 'lucide-react'
import { cn } from '@/frontend/lib/styling/cn'

export const PlaceIcon = MapPin
export const ItemIcon = Swords
export const BookIcon = BookOpen
export const StoryboardIcon = GalleryHorizontalEnd
export const StageIcon = Theater
export const CutIcon = Scissors

/**
 * Checked with satisfies instead of a type annotation, so the exact keys stay known and a misspelt
 * one fails to compile.
 */
export const entityTypeIcons = {
  universe: Globe,
  character: User,
  user: User,
  place: PlaceIcon,
  item: ItemIcon,
  project: ScrollText,
  chapter: ScrollText,
  movie: Clapperboard,
  book: BookIcon,
  stage: StageIcon,
  scene: Film,
  storyboard: StoryboardIcon,
  cut: CutIcon,
  finalCut: MonitorPlay,
  inbox: Inbox,
} satisfies Record<string, LucideIcon>

/** The sign of a kind of record. Unknown kinds have none. */
export function EntityTypeIcon({ type, className }: { type: string | undefined; className?: string }) {
  // Widened to look up any string; Partial brings back the undefined that the next line tests for.
  const Icon = (entityTypeIcons as Partial<Record<string, LucideIcon>>)[type ?? '']
  return Icon ? <Icon aria-hidden className={cn('size-4', className)} /> : null
}
