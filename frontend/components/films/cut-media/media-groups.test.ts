/*
 * Checks grouping, naming, searching and the initially open groups on one small list of five
 * media, whose groups are built once and shared by the checks.
 */
import { expect, test } from 'vitest'
import type { TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { findMedia, groupMedia, openFromTheStart } from './media-groups'

const media = (id: string, type: TimelineMedia['type'], sourceType?: string, sourceName?: string) => ({
  id,
  type,
  url: `/${id}`,
  sourceType,
  sourceName,
})

test('media are listed by where they come from, and found by name, source and kind', () => {
  const groups = groupMedia([
    media('a', 'video', 'dream', 'Fog'),
    media('b', 'video', undefined, ' '),
    media('c', 'audio', 'universe', 'Bell'),
    media('d', 'image', 'scene'),
    media('e', 'video', 'universe'),
  ])
  // The image d is named Video 1, since only audio is named otherwise. The nameless e is second in
  // its group, so it becomes Video 2. The source dream has no listed place and goes last.
  expect(groups.map(({ source, entries }) => [source, entries.map(({ name }) => name)])).toEqual([
    ['scene', ['Video 1']],
    ['universe', ['Bell', 'Video 2']],
    ['unknown', ['Video 1']],
    ['dream', ['Fog']],
  ])
  const found = (query: string) =>
    findMedia(groups, 'video', query).flatMap(({ entries }) => entries.map(({ media }) => media.id))
  expect(['', ' VIDEO ', 'dream', 'bell'].map(found)).toEqual([['e', 'b', 'a'], ['e', 'b', 'a'], ['a'], []])
  expect([...openFromTheStart(groups, 'video')]).toEqual(['scene', 'universe'])
})
