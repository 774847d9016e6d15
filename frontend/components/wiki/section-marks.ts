/*
 * Gives wiki sections their icons and the colours of their bars. Both come from tables with a
 * fallback, so an unknown name still yields something to draw: a folder icon or a transparent
 * colour.
 */
import {
  BookOpen,
  Boxes,
  Clapperboard,
  CreditCard,
  Film,
  Folder,
  Globe,
  House,
  Inbox,
  Library,
  ListTree,
  type LucideIcon,
  Bot,
  Shield,
  Sparkles,
  UsersRound,
} from 'lucide-react'
import { createElement } from 'react'

/**
 * The undefined in the type makes the compiler ask for a fallback, as an id can be any string.
 */
const wikiSectionIcons: Record<string, LucideIcon | undefined> = {
  'getting-started': House,
  'universes-lore': Globe,
  entities: UsersRound,
  'projects-scenes': BookOpen,
  storyboard: Clapperboard,
  stage: Boxes,
  media: Film,
  'inbox-collections': Inbox,
  'video-production': Film,
  'ai-generation': Sparkles,
  'ravo-agent': Bot,
  libraries: Library,
  'billing-social': CreditCard,
  admin: Shield,
  reference: ListTree,
}

/**
 * The icon is hidden from screen readers, so the section's name has to be given as text beside it.
 */
export function SectionIcon({ id }: { id: string }) {
  return createElement(wikiSectionIcons[id] ?? Folder, {
    'aria-hidden': true,
    className: 'size-4 shrink-0',
  })
}

/** The colours that sections name. The Studio's own have a meaning, so these are here only. */
const accents: Record<string, string | undefined> = {
  'amber-500': '#f59e0b',
  'blue-500': '#3b82f6',
  'blue-600': '#2563eb',
  'cyan-500': '#06b6d4',
  'cyan-600': '#0891b2',
  'emerald-500': '#10b981',
  'emerald-600': '#059669',
  'fuchsia-500': '#d946ef',
  'indigo-500': '#6366f1',
  'indigo-600': '#4f46e5',
  'lime-500': '#84cc16',
  'orange-600': '#ea580c',
  'pink-600': '#db2777',
  'purple-500': '#a855f7',
  'purple-600': '#9333ea',
  'red-500': '#ef4444',
  'rose-500': '#f43f5e',
  'sky-500': '#0ea5e9',
  'slate-500': '#64748b',
  'teal-500': '#14b8a6',
  'teal-600': '#0d9488',
  'violet-500': '#8b5cf6',
  'violet-600': '#7c3aed',
  'zinc-700': '#3f3f46',
}

/** From an accent such as “from-sky-500 to-cyan-600”. */
export function accentGradient(accent: string) {
  // “from-sky-500 to-cyan-600” loses its prefixes, and the table turns the rest into
  // “linear-gradient(to right, #0ea5e9, #0891b2)”. The colours keep the order in which they are
  // written, whatever their prefixes say.
  const colours = accent.split(' ').map((stop) => accents[stop.replace(/^(from|to)-/, '')] ?? 'transparent')
  return `linear-gradient(to right, ${colours.join(', ')})`
}
