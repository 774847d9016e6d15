import { isRecord } from '@/frontend/lib/values/json-record'

/** The record in a model's answer, which may stand in a fenced block or among words. */
export function readJsonReply(answer: string): Record<string, unknown> | undefined {
  const fenced = /```(?:json)?\s*([\s\S]*?)```/i.exec(answer)?.[1]
  const braced = answer.slice(answer.indexOf('{'), answer.lastIndexOf('}') + 1)
  return [answer, fenced, braced].map(parsed).find(isRecord)
}

function parsed(json = ''): unknown {
  try {
    return JSON.parse(json)
  } catch {
    return undefined
  }
}
