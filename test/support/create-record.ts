import type { Page } from 'playwright-core'

/** Creates a record as the signed-in person, without a form. Gives its id. */
export function createRecord(page: Page, path: string, fields: Record<string, unknown>): Promise<string> {
  return page.evaluate(
    async ([path, body]) => {
      const headers = { 'content-type': 'application/json' }
      const answer = await fetch(`/api${path}`, { method: 'POST', headers, body })
      return ((await answer.json()) as { id: string }).id
    },
    [path, JSON.stringify(fields)] as const,
  )
}
