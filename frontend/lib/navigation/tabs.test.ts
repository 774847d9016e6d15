/*
 * Checks how a name from an address settles on a tab: aliases are replaced, unknown or missing
 * names give the fallback.
 */
import { expect, test } from 'vitest'
import {
  normalizeEntityTab,
  normalizeProjectTab,
  normalizeSceneTab,
  normalizeSilentEntityTab,
  normalizeUniverseTab,
  projectTabForKind,
} from './tabs'

// The tabs are computed while the table is built, so a title shows the result, not the name put
// in.
test.each([
  [normalizeUniverseTab('character'), 'characters'],
  [normalizeUniverseTab('chat'), 'overview'],
  [normalizeProjectTab('audios'), 'audio'],
  [normalizeProjectTab('nothing', 'scenes'), 'scenes'],
  [normalizeEntityTab('productions'), 'movies'],
  [normalizeEntityTab(null), 'overview'],
  [normalizeSilentEntityTab('chat'), 'overview'],
  [normalizeSceneTab('', 'new-sequence'), 'storyboard'],
  [normalizeSceneTab('overview', 'stage'), 'script'],
  [normalizeSceneTab('constructor'), 'script'],
  [projectTabForKind('scenes', 'paper'), 'chapters'],
  [projectTabForKind('chapters'), 'scenes'],
])('the tab %s is the one expected', (tab, expected) => {
  expect(tab).toBe(expected)
})
