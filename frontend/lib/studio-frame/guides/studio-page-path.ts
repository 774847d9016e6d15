import { matchPath } from 'react-router'

/** A Studio path as the tables of pages spell it. */
export function normalizeStudioPath(path: string) {
  if (path === '') return '/studio'
  return path.length > 1 && path.endsWith('/') ? path.slice(0, -1) : path
}

/** `/:name` stands for one segment, `/:name?` for one or none, a closing `/*` for anything below or nothing. */
export function isStudioPage(pattern: string, path: string) {
  return matchPath({ path: pattern, caseSensitive: true }, path) !== null
}
