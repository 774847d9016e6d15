import { isRecord } from '../values/json-record'
import { postBatchRequest } from './batch-client'

const largestBatch = 50

let asked = new Set<string>()
let answers: Promise<Record<string, unknown>> | undefined

/**
 * Reads that are asked for in the same moment go out as one request. Gives nothing where that fails, or when there is
 * only one: then the record is asked for directly.
 */
export async function readTogether(path: string): Promise<unknown> {
  asked.add(path)
  answers ??= Promise.resolve().then(send)
  const answer = (await answers)[path]
  const hasFailed = isRecord(answer) && 'error' in answer && 'status' in answer
  return hasFailed ? undefined : answer
}

async function send(): Promise<Record<string, unknown>> {
  const paths = [...asked]
  asked = new Set()
  answers = undefined
  if (paths.length < 2) return {}
  const batches = Array.from({ length: Math.ceil(paths.length / largestBatch) }, (_, index) =>
    paths.slice(index * largestBatch, (index + 1) * largestBatch),
  )
  const read = batches.map((batch) =>
    postBatchRequest(Object.fromEntries(batch.map((path) => [path, { path, method: 'GET' }])), 1).catch(
      () => ({}),
    ),
  )
  return Object.assign({}, ...(await Promise.all(read))) as Record<string, unknown>
}
