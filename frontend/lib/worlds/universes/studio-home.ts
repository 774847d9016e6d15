import type { FocalPoint } from '@/frontend/lib/records/entity-records'

export interface HomeFeedCard {
  type: 'universe' | 'movie' | 'book' | 'scene' | 'chapter' | 'character' | 'place' | 'item' | 'project'
  id: string
  title: string
  /** The Studio page that the card opens. */
  href: string
  subtitle?: string | null
  description?: string | null
  imageUrl?: string | null
  videoUrl?: string | null
  focalPoint?: FocalPoint | null
  format?: string | null
  projectName?: string | null
  universeName?: string | null
  createdAt?: string | null
  updatedAt?: string | null
}

export interface QuickAction {
  id: string
  label: string
  description: string
  href: string
}

/** What the home page shows, as the service puts it together. */
export interface StudioHome {
  latestUniverses: HomeFeedCard[]
  /** Scenes and chapters. */
  inProgress: HomeFeedCard[]
  recentMovies: HomeFeedCard[]
  recentBooks: HomeFeedCard[]
  recentAssets: HomeFeedCard[]
  continueCreating: HomeFeedCard | null
  quickActions: QuickAction[]
  createEntityActions: Omit<QuickAction, 'description'>[]
  universes: { id: string; name: string }[]
  /** Parts that couldn't be put together. */
  errors: unknown[]
}
