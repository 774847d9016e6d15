/*
 * Checks which frame an address gets and whether the header is kept there, largely with addresses
 * that look alike but must be told apart.
 */
import { expect, test } from 'vitest'
import { keepsHeader, pageFrame } from './page-frame'

// Near misses guard the ends of the patterns: /studio/agents is not /studio/agent, and a scene's
// /edit stays a plain page although a place's /edit is a form.
test.each([
  ['/studio/agent/x', 'assistant', false],
  ['/studio/agents', 'page', false],
  ['/studio/universes/u/movies/m/cuts/c', 'cut-editor', true],
  ['/studio/universes/u/movies/m/scenes/s/storyboards/q', 'workspace', true],
  ['/studio/universes/u/movies/m/scenes/s', 'page', false],
  ['/studio/universes/u/movies/m/scenes/s/write', 'workspace', false],
  ['/studio/universes/u/books/b/chapters/c', 'chapter-editor', true],
  ['/studio/universes/u/books/b/covers/front_cover', 'chapter-editor', true],
  ['/studio/universes/u/books/b/chapters/c/write', 'workspace', false],
  ['/studio/universes/u/books/b/chapters/c/script', 'workspace', false],
  ['/studio/wiki', 'reading', false],
  ['/studio/profile/x', 'page', false],
  ['/studio/universes/new', 'form', false],
  ['/studio/universes/u/places/p/edit', 'form', false],
  ['/studio/universes/u/movies/m/scenes/s/edit', 'page', false],
] as const)('%s has the frame "%s"', (path, frame, keeps) => {
  expect([pageFrame(path), keepsHeader(path)]).toEqual([frame, keeps])
})

test('only a character’s conversation fills the window', () => {
  expect(pageFrame('/studio/universes/u/characters/c', 'chat')).toBe('chat')
  expect(pageFrame('/studio/universes/u/characters/c', 'media')).toBe('page')
  // The character pattern excludes `new` as an id, so even with the chat tab this address falls
  // through to the form.
  expect(pageFrame('/studio/universes/u/characters/new', 'chat')).toBe('form')
})
