import { text } from '@/frontend/lib/language/text'
import { isRecord } from '@/frontend/lib/values/json-record'
import type { AgentChatResult, AgentStreamEvent } from './agent-records'

/** Hands on what the service tells while it works, and gives its reply. */
export async function readChatStream(
  body: ReadableStream<Uint8Array>,
  onEvent: (event: AgentStreamEvent) => void,
): Promise<AgentChatResult> {
  let result: AgentChatResult | undefined
  for await (const event of streamEvents(body)) {
    onEvent(event)
    if (event.type === 'done') result = event.data as AgentChatResult
    if (event.type === 'error') throw new Error(failureIn(event.data))
  }
  if (!result) throw new Error(text('Stream ended without a final response'))
  return result
}

async function* streamEvents(body: ReadableStream<Uint8Array>): AsyncGenerator<AgentStreamEvent> {
  const decoder = new TextDecoder()
  const reader = body.getReader()
  let waiting = ''
  try {
    for (;;) {
      const { done, value } = await reader.read()
      if (done) return
      waiting += decoder.decode(value, { stream: true })
      const blocks = waiting.split('\n\n')
      // The last one may go on in the next chunk.
      waiting = blocks.pop() ?? ''
      for (const block of blocks) {
        const event = readBlock(block)
        if (event) yield event
      }
    }
  } finally {
    // After a failure nobody reads on.
    await reader.cancel().catch(() => undefined)
  }
}

/** Nothing for a block without data, such as the comments that keep the connection open. */
function readBlock(block: string): AgentStreamEvent | undefined {
  const lines = block.split('\n')
  const valuesOf = (field: string) =>
    lines.filter((line) => line.startsWith(field)).map((line) => line.slice(field.length))
  try {
    const data: unknown = JSON.parse(valuesOf('data: ').join('\n'))
    return { type: valuesOf('event: ').at(-1)?.trim() ?? 'message', data }
  } catch {
    return undefined
  }
}

function failureIn(data: unknown) {
  const said = isRecord(data) && data.message
  return typeof said === 'string' && said ? said : text('Agent stream failed')
}
