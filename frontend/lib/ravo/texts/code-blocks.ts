const fence = /^\s*```/
/** Steps that the assistant describes for itself. They are removed from what it says. */
const describedSteps = /^```json|\{\s*"actions?"\s*:/i

interface WithoutCode {
  /** Each block of code is a single word in it. */
  prose: string
  putBack: (prose: string) => string
}

/** Takes blocks of code out of a text, so that rules for sentences leave them as they are: somebody may copy them. */
export function takeCodeOut(text: string): WithoutCode {
  const blocks: string[] = []
  const lines: string[] = []
  let block: string[] | undefined
  for (const line of text.split('\n')) {
    if (!block && !fence.test(line)) lines.push(line)
    else if (!block) block = [line]
    else {
      block.push(line)
      if (!fence.test(line)) continue
      const code = block.join('\n').trimStart()
      const indent = /^\s*/.exec(block[0] ?? '')?.[0] ?? ''
      lines.push(
        ...(describedSteps.test(code) ? block : [`${indent}TEMBRELCODEBLOCK${blocks.push(code) - 1}X`]),
      )
      block = undefined
    }
  }
  return {
    prose: [...lines, ...(block ?? [])].join('\n'),
    putBack: (prose) =>
      prose.replace(/TEMBRELCODEBLOCK(\d+)X/g, (_word, index: string) => blocks[Number(index)] ?? ''),
  }
}
