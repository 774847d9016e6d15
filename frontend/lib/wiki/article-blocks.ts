import { type WikiScreenshot, screenshotsForArticle } from './screenshots'

export type WikiArticleBlock =
  | { kind: 'markdown'; content: string }
  | { kind: 'screenshot'; screenshot: WikiScreenshot; number: number }

const marker = /^<!-- screenshot: ([a-z0-9-]+) -->\s*$/

/** Splits a text at the lines that place a figure. Each figure comes once, and only in its own article. */
export function splitArticleScreenshots(slug: string, body: string): WikiArticleBlock[] {
  const known = new Map(screenshotsForArticle(slug).map((screenshot) => [screenshot.id, screenshot]))
  const blocks: WikiArticleBlock[] = []
  let number = 0
  let lines: string[] = []
  const flush = () => {
    const content = lines.join('\n').trim()
    if (content) blocks.push({ kind: 'markdown', content })
    lines = []
  }
  for (const { line, isCode } of readArticleLines(body)) {
    const id = isCode ? undefined : marker.exec(line)?.[1]
    const screenshot = id && known.get(id)
    if (screenshot) {
      flush()
      known.delete(id)
      number += 1
      blocks.push({ kind: 'screenshot', screenshot, number })
    } else if (!id) lines.push(line)
  }
  flush()
  return blocks
}

/** The lines of a text, and which of them belong to fenced code, the fences among them. */
export function readArticleLines(body: string): { line: string; isCode: boolean }[] {
  let fence = ''
  return body.split(/\r?\n/).map((line) => {
    const [, run = '', rest = ''] = /^ {0,3}(`{3,}|~{3,})(.*)$/.exec(line) ?? []
    const isCode = fence !== '' || run !== ''
    if (!fence) fence = run
    else if (run.startsWith(fence) && !rest.trim()) fence = ''
    return { line, isCode }
  })
}
