/*
 * Runs `newerRelease` on well-formed and broken feeds against a running 1.9.2, and expects a
 * release, null or a failure.
 */
import { expect, test } from 'vitest'
import { newerRelease } from './release-feed'

const url = 'https://updates.example/studio.zip'
/**
 * The older release and the null stand before the wanted entry, so the search has to get past
 * both.
 */
const feed = (version: string, updateTo: unknown = { version, url }) => ({
  currentRelease: version,
  releases: [{ version: '1.0.0', updateTo: { version: '1.0.0', url } }, null, { version, updateTo }],
})
const failure = 'a failure'

// 1.10.0 is newer only when its parts are compared as numbers; as text, `1.1` sorts before `1.9`.
test.each([
  ['a newer release', feed('1.10.0'), { version: '1.10.0', address: url }],
  ['the running one', feed('1.9.2'), null],
  ['an older one', feed('1.2.0'), null],
  ['a newer one that leads to an older', feed('2.0.0', { version: '1.0.0', url }), failure],
  ['a release without a place', { currentRelease: '2.0.0' }, failure],
  [
    'a place that anybody could change',
    feed('2.0.0', { version: '2.0.0', url: 'http://a.example/' }),
    failure,
  ],
  ['a version that is a path', feed('../../2.0.0'), failure],
  ['nonsense', [null], failure],
  ['nothing', null, failure],
])('the feed offers %s', (_, offered, expected) => {
  const read = () => {
    try {
      return newerRelease(offered, '1.9.2')
    } catch {
      return failure
    }
  }
  expect(read()).toEqual(expected)
})
