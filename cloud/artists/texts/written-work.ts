/** A scene or chapter that somebody writes, as its page tells of it. */
export interface WrittenWork {
  isScene: boolean
  /** What the person wants to happen. */
  wish: string
  characters: string[]
  places: string[]
  /** What is written already. */
  text: string
}

const heading = /Universe: .*?\. (Scene|Chapter): ".*?"\. ?/
/** Nothing that people write ends it, only what the Studio and its templates put behind. */
const written =
  /Current \w+ script \(refine or extend as appropriate\):\n([\s\S]*?)(?=\n\n(?:SCENE|CHAPTER) RELATIONSHIPS:\n- |\n\nWrite a complete scene of |$)/

export function readWork(request: string): WrittenWork | undefined {
  const found = heading.exec(request)
  if (!found) return undefined
  const told = request.slice(found.index + found[0].length)
  const [intro = ''] = told.split('\n')
  const namesAfter = (label: string) =>
    (new RegExp(`${label}: (.*?)\\.(?= (?:Places|Props/items|Current)|\\s*$)`).exec(intro)?.[1] ?? '')
      .split(', ')
      .filter(Boolean)
  return {
    isScene: found[1] === 'Scene',
    wish: request.slice(0, found.index).trim(),
    characters: namesAfter('Characters'),
    places: namesAfter('Places'),
    text: (written.exec(told)?.[1] ?? '').trim(),
  }
}
