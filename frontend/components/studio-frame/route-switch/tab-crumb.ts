/*
 * Works out the last breadcrumb of a page from its path and the tab asked for. The path gives the
 * kind of page, the kind picks a normaliser, and the normalised name yields both label and link,
 * so `character` on a universe links to `?tab=characters`.
 */
import { tabHref } from '@/frontend/lib/navigation/back-links'
import {
  normalizeEntityTab,
  normalizeProjectTab,
  normalizeSceneTab,
  normalizeSilentEntityTab,
  normalizeUniverseTab,
  tabLabels,
} from '@/frontend/lib/navigation/tabs'
import { studioPageKind, type StudioPageKind } from './page-kind'

type NormalizeTab = (tab: string | null | undefined, sceneHint: string | null | undefined) => string

/**
 * Typed over the whole union, so a new kind of page doesn't compile until it has an entry here.
 */
const normalizers: Record<StudioPageKind, NormalizeTab> = {
  universe: (tab) => normalizeUniverseTab(tab),
  project: (tab) => normalizeProjectTab(tab),
  'entity-character': (tab) => normalizeEntityTab(tab),
  'entity-place': normalizeSilentEntityTab,
  'entity-item': normalizeSilentEntityTab,
  scene: (tab, hint) => normalizeSceneTab(tab, hint),
}

/** The last breadcrumb of a page that shows one of its tabs; the tab it opens with has none. */
export function tabCrumb(path: string, tab?: string | null, sceneHint?: string | null) {
  const kind = studioPageKind(path)
  if (!kind) return undefined

  const shown = normalizers[kind](tab, sceneHint)
  // A scene's script is excluded by name; other tabs drop out below when they have no label.
  if (kind === 'scene' && shown === 'script') return undefined

  const label = tabLabels[shown]
  return label ? { label, href: tabHref(path, shown) } : undefined
}
